/*
 * Gives a verified person two trial coupons, one for stocks and one for contracts. welcome keeps
 * two marks, one on the account and one that leads from the person's identity to the account that
 * took the gift, and sets them only after all checks have passed. Its answer tells which check
 * stopped it. Both receiving operations send that answer as a JSON file. The question whether a
 * user is new is separate and is answered from the ledger.
 */
import { ok, perUser, perWorld, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { hasPassed, identityOf } from '../verification/verification.ts'
import { grantCoupon } from './coupons.ts'

const welcomed = perUser(() => ({ isDone: false }))
/** Each person gets it once, whatever accounts they have. */
const people = perWorld(() => new Map<string, string>())

/**
 * Keeps the first character and everything from the @ on. There are always three stars, so the
 * length of the name doesn't show.
 */
const masked = (email: string) => email.replace(/^(.).*(@.*)$/, '$1***$2')

function welcome(world: World, { user, say }: UserCall) {
  // Without an ID number the account stands for the person, and the prefix keeps such keys apart
  // from real numbers.
  const person = textOf(identityOf(user).fields.idNumber) || `user ${user.uid}`
  const other = people(world).get(person)
  if (!hasPassed(user, 'primary')) return { success: false, isAuthenticated: false }
  // Has to come before the check for another account: after the gift, the person's entry names
  // this very account and would be taken for somebody else's.
  if (welcomed(user).isDone) return { success: false, isAuthenticated: true, hasReceivedReward: true }
  if (other)
    return { success: false, isAuthenticated: true, authInfoUsedByOther: true, accountInfo: { email: masked(other) } }
  people(world).set(person, user.email)
  welcomed(user).isDone = true
  const given = [
    grantCoupon(world, user, {
      type: 'TRIAL',
      name: ['Trial funds for stocks', '股票体验金'],
      marketType: 2,
      worth: { amount: 20 },
    }),
    grantCoupon(world, user, {
      type: 'TRIAL',
      name: ['Trial funds for contracts', '合约体验金'],
      marketType: 1,
      worth: { amount: 20 },
    }),
  ]
  // The texts and "20 USD" are written out here, so they must be changed together with the grants
  // above.
  return {
    success: true,
    couponList: given.map(({ id, name, marketType, activeTime, limitTime }) => ({
      couponId: id,
      couponType: '体验金券',
      couponName: marketType === 2 ? '股票体验金' : '合约体验金',
      title: name,
      amount: '20 USD',
      applicableRange: say('For new orders', '适用于新订单'),
      startTime: activeTime,
      endTime: limitTime,
    })),
  }
}

/** Nothing has happened yet on the account, or there is none. */
export const isFreshman = (world: World, user: User | null): boolean =>
  !user || !world.ledger.records(user.uid, ({ kind }) => kind !== 'seed').length

export function operations(world: World): void {
  // These answer with the record alone.
  for (const name of ['receiveReward', 'receiveReward1'] as const) {
    world.operation(name, (call: UserCall) => ({
      file: { content: JSON.stringify(welcome(world, call)), type: 'application/json' },
    }))
  }
  world.operation('checkUserIsFreshman', ({ user }) => ok({ beFreshman: isFreshman(world, user) }), { open: true })
}
