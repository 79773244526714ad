/*
 * Thanks users for answering a survey with a fee coupon, at most one in 24 hours. The switch
 * belongs to the world and the time of the last reward to the user.
 */
import { ok, perUser, perWorld, refuse, type World } from '../frame/index.ts'
import { grantCoupon } from '../rewards/coupons.ts'

const day = 24 * 60 * 60_000

const settings = perWorld(() => ({ isOn: true }))
/**
 * Minus infinity lets the first answer earn its coupon whatever the clock says.
 */
const lastReward = perUser(() => ({ at: -Infinity }))

/** Why a user withdraws, asked before the PIN. There is one reward a day. */
export function operations(world: World): void {
  world.operation('getQuestionnaireSwitchStatus', () => ok({ questionnaireEnabled: settings(world).isOn }))

  world.operation('questionnaireSubmit', ({ user, body, say }) => {
    if (!Array.isArray(body.reasonKeys) || body.reasonKeys.length === 0) {
      return refuse(400, say('Choose at least one reason', '请至少选择一项原因'))
    }
    const now = world.clock.now()
    // Counts from the last reward, not from midnight. A further answer is still accepted, but with
    // an empty coupon id.
    if (now - lastReward(user).at < day) return ok({ couponId: '' })
    lastReward(user).at = now
    const name: [string, string] = ['Thank you', '感谢反馈']
    const { id, activeTime, limitTime } = grantCoupon(world, user, { type: 'FEE', name, worth: { feeAmount: 5 } })
    const times = { activeTime: Number(activeTime), limitTime: Number(limitTime) }
    return ok({ couponId: id, couponName: say(...name), couponValue: '5', couponType: 3, ...times })
  })

  // Anything but a literal true switches it off.
  world.control('survey', ({ isOn }) => (settings(world).isOn = isOn === true))
}
