import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { DemoPeople } from '../demo.ts'
import { numberOf, ok, pageOf, perUser, textOf, type World } from '../frame/index.ts'

const day = 24 * 60 * 60_000

/** The newest first. */
export const coupons = perUser((): UserCoupon[] => [])

type Worth = Record<string, unknown>

const worthOf: Record<string, Worth> = {
  TRIAL: { amount: 50, maxHoldTime: 120 },
  COMPENSATE: { amount: 30, compensateType: 2, percent: 50 },
}

const infos: Record<string, string> = {
  TRIAL: 'Pays the margin of one order',
  COMPENSATE: 'Gives money back after a loss',
}

/** A coupon that can be used at once, for the next 30 days; `worth` says what it is worth. */
function newCoupon(world: World, type: string, name: string, worth: Worth = {}): UserCoupon {
  const now = world.clock.now()
  return {
    id: world.newId(),
    type,
    status: 0,
    name,
    info: infos[type] ?? '',
    marketType: 0,
    isUnlock: true,
    activeTime: now,
    limitTime: now + 30 * day,
    extraInfo: JSON.stringify({ ...worthOf[type], ...worth }),
  }
}

export function operations(world: World): void {
  world.operation('userCouponList', ({ user, body }) => {
    const status = body.status === undefined ? undefined : numberOf(body.status)
    const market = numberOf(body.marketType, 0)
    const rows = coupons(user).filter(
      one =>
        (status === undefined || one.status === status) &&
        (!market || !one.marketType || one.marketType === market) &&
        (body.isUnlock !== true || one.isUnlock === true),
    )
    return ok(pageOf(rows, body))
  })

  world.control('coupon', ({ user: wanted, name, type, ...worth }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    const coupon = newCoupon(world, textOf(type) || 'TRIAL', textOf(name), worth)
    coupons(user).unshift(coupon)
    return { id: coupon.id }
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  coupons(lin).push(newCoupon(world, 'TRIAL', 'Welcome'), newCoupon(world, 'COMPENSATE', 'Safety net'))
}
