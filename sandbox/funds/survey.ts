import { ok, perUser, perWorld, refuse, type World } from '../frame/index.ts'

const day = 24 * 60 * 60_000

const settings = perWorld(() => ({ isOn: true }))

/** What users got for their answers; it belongs to their coupons. */
export const surveyCoupons = perUser(
  (): { couponId: string; couponName: string; couponValue: string; couponType: number; activeTime: number }[] => [],
)

/** Why a user withdraws, asked before the PIN. There is one reward a day. */
export function operations(world: World): void {
  world.operation('getQuestionnaireSwitchStatus', () => ok({ questionnaireEnabled: settings(world).isOn }))

  world.operation('questionnaireSubmit', ({ user, body, say }) => {
    if (!Array.isArray(body.reasonKeys) || body.reasonKeys.length === 0) {
      return refuse(400, say('Choose at least one reason', '请至少选择一项原因'))
    }
    const now = world.clock.now()
    const coupons = surveyCoupons(user)
    if (coupons.some(({ activeTime }) => now - activeTime < day)) return ok({ couponId: '' })
    const coupon = {
      couponId: world.newId(),
      couponName: say('Thank you', '感谢反馈'),
      couponValue: '5',
      couponType: 3,
      activeTime: now,
    }
    coupons.push(coupon)
    return ok({ ...coupon, limitTime: now + 30 * day })
  })

  world.control('survey', ({ isOn }) => (settings(world).isOn = isOn === true))
}
