import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { DemoPeople } from '../demo.ts'
import { ok, pageOf, perUser, textOf, type World } from '../frame/index.ts'

/** The newest first. */
export const coupons = perUser((): UserCoupon[] => [])

export function operations(world: World): void {
  world.operation('userCouponList', ({ user, body }) => {
    const wanted = body.status === undefined ? undefined : Number(body.status)
    return ok(
      pageOf(
        coupons(user).filter(({ status }) => wanted === undefined || status === wanted),
        body,
      ),
    )
  })

  world.control('coupon', ({ user: wanted, name, type }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    coupons(user).unshift({ id: world.newId(), type: textOf(type) || 'TRIAL', status: 0, name: textOf(name) })
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  coupons(lin).push({ id: world.newId(), type: 'TRIAL', status: 0, name: 'Welcome' })
}
