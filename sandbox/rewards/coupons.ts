/*
 * Creates coupons and keeps each user's list of them. Every grant, whether from a box, the control
 * or Lin's history, goes through grantCoupon, which fills in what its kind leaves unsaid. The
 * coupon itself carries English text, while both languages are kept beside it, and inWords picks
 * one when the coupon is sent. What a coupon is worth travels as JSON text in extraInfo, so
 * readers have to parse it.
 */
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { DemoPeople } from '../demo.ts'
import { type Call, perUser, textOf, type User, type World } from '../frame/index.ts'
import { priceAt } from '../markets/prices.ts'

const minute = 60_000
const day = 24 * 60 * minute

/** The newest first. */
export const coupons = perUser((): UserCoupon[] => [])

/**
 * Times in here, such as maxHoldTime and period, count minutes, while the clock counts
 * milliseconds: 7 * 24 * 60 is a week.
 */
type Worth = Record<string, unknown>

/** What a coupon of each kind is worth unless it is said, and what it says of itself. */
const kinds: Record<string, { worth: Worth; info: Words }> = {
  TRIAL: {
    worth: { amount: 50, maxHoldTime: 120 },
    info: ['Pays for one order, or a part of it', '抵扣一笔订单的部分或全部金额'],
  },
  COMPENSATE: {
    worth: { amount: 30, compensateType: 2, percent: 50 },
    info: ['Gives money back after a loss', '亏损后按比例赔付'],
  },
  STOCK: {
    worth: { amount: 1, market: 'US', symbol: 'KO', maxHoldTime: 7 * 24 * 60 },
    info: ['Shares for your portfolio', '赠送股票'],
  },
  GOODS: { worth: { count: 1 }, info: ['Comes by post', '邮寄到家'] },
  FEE: {
    worth: { feeRate: 20, period: 24 * 60, feeAmount: 10 },
    info: ['Gives back part of your trading fees', '返还部分交易手续费'],
  },
  CASH: { worth: { amount: 5, asset: 'USDT' }, info: ['Goes to your Funding Account', '存入资金账户'] },
  BLINDBOX: { worth: {}, info: ['Open it and see', '打开看看'] },
}

/**
 * The order matters, because the pair is spread into say, which takes English first.
 */
type Words = [english: string, chinese: string]

/**
 * Found by the identity of the coupon, so a copy has no entry. An entry doesn't keep its coupon in
 * memory.
 */
const words = new WeakMap<UserCoupon, { name: Words; info: Words }>()

/**
 * Any field of a coupon can be set here except extraInfo, which is built from worth alone.
 */
export interface Grant extends Partial<Omit<UserCoupon, 'name' | 'info' | 'extraInfo'>> {
  type: string
  name: string | Words
  info?: Words
  /** What it is worth, where that differs from others of its kind. */
  worth?: Worth
}

/** Gives a user a coupon that can be used at once, for the next 30 days, unless its fields say otherwise. */
export function grantCoupon(world: World, user: User, { name, info, worth, ...fields }: Grant): UserCoupon {
  const now = world.clock.now()
  // A plain string serves for both languages. The info comes from the grant, then from the kind,
  // and is empty for a kind not in the table.
  const text: { name: Words; info: Words } = {
    name: typeof name === 'string' ? [name, name] : name,
    info: info ?? kinds[fields.type]?.info ?? ['', ''],
  }
  // Free shares remember the price at the moment of the grant, for KO when no symbol is given. For
  // other types this is false, and spreading false adds nothing.
  const price = fields.type === 'STOCK' && { price: priceAt(textOf(worth?.symbol) || 'KO', now) }
  // Later entries win. A STOCK grant with {amount: 2} keeps US, KO and 10080 minutes from its
  // kind, and a price in worth beats the one just read. The fields come last and replace any
  // default above them. A limit makes the coupon start locked. marketType 2 stands for shares; a
  // fee rebate with 0 counts contracts and shares alike.
  const coupon: UserCoupon = {
    id: world.newId(),
    status: 0,
    name: text.name[0],
    info: text.info[0],
    marketType: fields.type === 'STOCK' ? 2 : 0,
    isUnlock: !fields.limit,
    activeTime: now,
    limitTime: now + 30 * day,
    extraInfo: JSON.stringify({ ...kinds[fields.type]?.worth, ...price, ...worth }),
    ...fields,
  }
  // Needs the very object that goes on the list, or the translations would never be found.
  words.set(coupon, text)
  coupons(user).unshift(coupon)
  return coupon
}

/** Says something else of a coupon from now on. */
export function reword(coupon: UserCoupon, info: Words): void {
  // Only the stored pair changes. The coupon's own info keeps its first text, so the new one is
  // seen through inWords alone.
  const text = words.get(coupon)
  if (text) text.info = info
}

/** As the user reads it. */
export function inWords(coupon: UserCoupon, { say }: Pick<Call, 'say'>): UserCoupon {
  const text = words.get(coupon)
  // The result is a copy when there are translations, so a change of status has to be made on the
  // coupon from the list.
  return text ? { ...coupon, name: say(...text.name), info: say(...text.info) } : coupon
}

export function operations(world: World): void {
  world.control('coupon', ({ user: wanted, name, type, limit, marketType, ...worth }) => {
    const user = world.people.find(textOf(wanted))
    if (!user) throw new Error('name a user by e-mail or id in "user"')
    // marketType is left out when it isn't given, because an undefined value would replace the
    // default in grantCoupon. Everything not named in the parameters counts as worth.
    const fields = {
      ...(limit ? { limit } : {}),
      ...(type === 'BLINDBOX' ? { boxId: '1' } : {}),
      ...(marketType === undefined ? {} : { marketType: Number(marketType) }),
    }
    return { id: grantCoupon(world, user, { type: textOf(type) || 'TRIAL', name: textOf(name), worth, ...fields }).id }
  })
}

export function history(world: World, { lin }: DemoPeople): void {
  const now = world.clock.now()
  const ago = (days: number) => now - days * day
  // Thirty days long, like the default, and over for twenty.
  const over = { activeTime: ago(50), limitTime: ago(20) }
  const grants: Grant[] = [
    { type: 'TRIAL', name: ['Spring', '春季体验金'], status: 10, ...over },
    { type: 'CASH', name: ['Birthday', '生日礼金'], worth: { amount: 2 }, status: 2, useTime: ago(30), ...over },
    {
      type: 'GOODS',
      name: ['Zelvora mug', 'Zelvora 马克杯'],
      status: 1,
      useTime: ago(3),
      useInfo: JSON.stringify({ address: '12 Main Road, Singapore', expressCode: 'ZV20260114SG' }),
    },
    {
      type: 'TRIAL',
      name: ['For active traders', '活跃交易奖励'],
      worth: { amount: 200 },
      limit: {
        unlockType: 1,
        contractAmount: 20_000,
        stockAmount: 5000,
        limitTimeStart: ago(10),
        limitTimeEnd: now + 12 * day,
      },
    },
    {
      type: 'FEE',
      name: ['Bring a friend', '邀请好友'],
      limit: {
        unlockType: 3,
        invited: 2,
        inviteCondition: '1,2',
        inviteConditionType: 0,
        limitTimeStart: ago(10),
        limitTimeEnd: now + 20 * day,
      },
    },
    { type: 'GOODS', name: ['Zelvora cap', 'Zelvora 棒球帽'] },
    { type: 'BLINDBOX', name: ['New Year box', '新年盲盒'], boxId: '1' },
    { type: 'FEE', name: ['Trade for less', '交易返现'] },
    { type: 'STOCK', name: ['A share for you', '赠股一份'] },
    { type: 'CASH', name: ['Thank you', '感谢礼金'] },
    { type: 'COMPENSATE', name: ['Safety net', '安心交易'] },
    { type: 'TRIAL', name: ['Welcome', '新人体验金'] },
  ]
  // Each grant goes to the front, so the last in the array, Welcome, is the first that Lin sees.
  for (const grant of grants) grantCoupon(world, lin, grant)
}
