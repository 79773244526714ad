/*
 * Lets users open blind boxes and shows what they won. A box is itself a coupon of type BLINDBOX,
 * and a prize becomes another coupon of the same user. Opening marks the box as used, draws by
 * chance, grants the coupon and puts it on the user's list of draws, from which the records are
 * read. Prizes are put into words only when they are sent, so old draws follow the language of the
 * reader.
 */
import type { BoxDrawRecord } from '../../src/features/rewards/blind-box/records.ts'
import type { UserCoupon } from '../../src/money/coupons/records.ts'
import type { DemoPeople } from '../demo.ts'
import { type Call, numberOf, ok, pageOf, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { type Grant, grantCoupon, inWords } from './coupons.ts'
import { type Chance, drawPrize } from './prizes.ts'
import { currentCoupons } from './unlocking.ts'

/** A prize without a type is none. */
type Prize = Chance & Partial<Pick<Grant, 'type' | 'worth' | 'marketType'>>

/** The kinds of boxes, by their ids. */
const boxes: Record<string, Prize[]> = {
  1: [
    { name: ['5 USDT in cash', '5 USDT 现金券'], share: 10, type: 'CASH', worth: { amount: 5 } },
    { name: ['0.1 KO share', '0.1 股 KO'], share: 15, type: 'STOCK', worth: { amount: 0.1 } },
    { name: ['50 USD of trial funds', '50 USD 体验金券'], share: 20, type: 'TRIAL', marketType: 1 },
    { name: ['20% fee rebate', '20% 手续费返现券'], share: 20, type: 'FEE' },
    { name: ['Zelvora cap', 'Zelvora 棒球帽'], share: 5, type: 'GOODS' },
    { name: ['Nothing', '未中奖'], share: 30 },
  ],
}

/**
 * Holds the coupon object itself. A copy would lose its translations, because those are found by
 * the identity of the object.
 */
interface Draw {
  coupon: UserCoupon
  drawTime: number
}

/** The newest first. */
const draws = perUser((): Draw[] => [])

function prizeOf(coupon: UserCoupon, call: Pick<Call, 'say'>) {
  const { id, type, marketType, name, info, limitTime, extraInfo } = inWords(coupon, call)
  const worth = JSON.parse(String(extraInfo)) as { amount?: number; asset?: string; maxHoldTime?: number }
  // JSON leaves out undefined values: cash gives {"amount":5,"unit":"USDT"}, while trial funds
  // without an asset give just {"amount":50}.
  const prizeValue = JSON.stringify({ amount: worth.amount, unit: worth.asset })
  const told = { prizeType: type, marketType, prizeName: name, prizeDesc: info, prizeValue, limitTime }
  return { ...told, maxHoldTime: worth.maxHoldTime, extraInfo: JSON.stringify(worth), userCouponId: id }
}

/** Opens a box: what is in it becomes a coupon of the user's. */
function open(world: World, user: User, box: UserCoupon): UserCoupon | undefined {
  const drawTime = world.clock.now()
  const { name, type, worth, marketType } = drawPrize(user, boxes[textOf(box.boxId)] ?? [])
  // Done before the prize is looked at, so a box with nothing in it is used up as well.
  Object.assign(box, { status: 2, useTime: drawTime, useInfo: JSON.stringify({ openTime: drawTime }) })
  // An empty box leaves no record among the draws.
  if (!type) return undefined
  // marketType is passed only when the prize has one. grantCoupon spreads its fields over the
  // defaults, so an undefined value would wipe out the default.
  const coupon = grantCoupon(world, user, { type, name, worth, ...(marketType === undefined ? {} : { marketType }) })
  draws(user).unshift({ coupon, drawTime })
  return coupon
}

export function operations(world: World): void {
  const boxesOf = (user: User) => currentCoupons(world, user).filter(({ type }) => type === 'BLINDBOX')

  world.operation('getUserBoxList', call => {
    // Without a status the unopened boxes are listed. Opened ones have 2 and expired ones 10.
    const status = numberOf(call.body.status, 0)
    const rows = boxesOf(call.user)
      .filter(box => box.status === status)
      .map(box => {
        const { id, boxId = '', limitTime, name } = inWords(box, call)
        return { id, boxId, limitTime, status, boxName: name }
      })
    return ok(pageOf(rows, call.body))
  })

  world.operation('getBoxProbability', ({ body, say }) => {
    const prizes = boxes[textOf(body.boxId)]
    if (!prizes) return refuse(404, say('There is no such box', '盲盒不存在'))
    // The share is shown as a percentage without any conversion, so the shares of a box have to
    // add up to 100, as 10 + 15 + 20 + 20 + 5 + 30 do.
    const probabilityList = prizes.map(({ name, share }) => ({ prizeName: say(...name), probShowPercent: `${share}%` }))
    return ok({ probabilityList })
  })

  world.operation('drawBox', call => {
    const { user, body, say } = call
    // The search covers the caller's own boxes only, so the box of somebody else is answered like
    // one that doesn't exist.
    const box = boxesOf(user).find(({ id }) => String(id) === textOf(body.userBoxId))
    if (!box) return refuse(404, say('You have no such box', '您没有该盲盒'))
    // Has to come before the next check, which would otherwise report an expired box as opened.
    if (box.status === 10) return refuse(400, say('This box has expired', '该盲盒已过期'))
    if (box.status !== 0) return refuse(400, say('This box was already opened', '该盲盒已开启'))
    // Nothing is awaited between the checks and this call, so two requests at once can't open the
    // same box twice.
    const coupon = open(world, user, box)
    return ok(coupon ? prizeOf(coupon, call) : { isEmptyPrize: true as const })
  })

  world.operation('getUserBoxDrawRecordList', call => {
    const rows = draws(call.user).map(({ coupon, drawTime }): BoxDrawRecord => ({ ...prizeOf(coupon, call), drawTime }))
    return ok(pageOf(rows, call.body))
  })
}

/** Lin has opened a box before, and claimed what was in it. */
export function history(world: World, { lin }: DemoPeople): void {
  const drawTime = world.clock.now() - 20 * 24 * 60 * 60_000
  const name: Grant['name'] = ['1 USDT in cash', '1 USDT 现金券']
  // These replace the defaults of grantCoupon, which would start the coupon now. It ran out ten
  // days ago, but was used on the day of the draw.
  const times = { activeTime: drawTime, limitTime: drawTime + 10 * 24 * 60 * 60_000, useTime: drawTime }
  const coupon = grantCoupon(world, lin, { type: 'CASH', name, worth: { amount: 1 }, status: 2, ...times })
  // Goes to the old end of the list, since later draws are put in front.
  draws(lin).push({ coupon, drawTime })
}
