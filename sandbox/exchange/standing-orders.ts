/*
 * Runs purchases that go on by themselves: recurring ones that fall due by the calendar, and
 * orders that wait for a price. Both kinds share one list per world, with new ones at the front,
 * and a check each second of the world's clock goes through it. A recurring order catches up on
 * the rounds that fell due since the last look, at the prices of those times; a target order is
 * tried at the present price and leaves the list once filled. The user's operations change the
 * same list, so a pause or a removal counts from the next check on.
 */
import Big from 'big.js'
import type { RepeatTask } from '../../src/features/exchange/tab/records.ts'
import type { Frequency } from '../../src/money/quotes/records.ts'
import type { DemoPeople } from '../demo.ts'
import { type Coin, findCoin } from '../frame/coins.ts'
import { ok, pageOf, perWorld, refuse, textOf, type User, type World } from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { rate } from '../markets/prices.ts'
import { notify } from '../notices/notices.ts'
import { refuseTrading } from '../verification/verification.ts'
import { amountsAt, exchange, type Fill, isWithinLimits, pairOf, pairsOf, readWish } from './quotes.ts'

type Repetition = Exclude<Frequency, 'no'>

/** What is paid each time, and for what. */
interface Purchase {
  account: Account
  pay: Coin
  receive: Coin
  paid: Big
}

interface StandingOrder extends Purchase {
  id: string
  /**
   * Compared by identity when an order is looked up, so this has to be the world's own user object
   * and not a copy.
   */
  user: User
  isPaused: boolean
  /** Everything that it has paid so far. */
  spent: Big
}

interface RecurringOrder extends StandingOrder {
  frequency: Repetition
  /**
   * Stays fixed for good, because each due date is worked out from it. The count of rounds alone
   * moves the order on.
   */
  begunAt: number
  /** How many purchases were due so far, the first one included. */
  rounds: number
}

interface TargetOrder extends StandingOrder {
  /** The one that the order prices. */
  base: Coin
  /** What one of it shall cost: as little to buy it, as much to sell it. */
  target: Big
}

const ordersOf = perWorld((): (RecurringOrder | TargetOrder)[] => [])

const day = 24 * 60 * 60_000
/**
 * A month is left out because it has no fixed length; `dueAt` goes by the calendar for it.
 */
const lengths = { '1D': day, '1W': 7 * day, '2W': 14 * day }

/**
 * Gives undefined for 'no' and for anything unknown, which callers take as no repetition.
 */
export const readFrequency = (value: unknown): Repetition | undefined =>
  (['1D', '1W', '2W', '1M'] as const).find(frequency => frequency === value)

/** When the purchase after so many rounds is due. One of the 31st comes on the last day of a shorter month. */
export function dueAt(begunAt: number, frequency: Repetition, rounds: number): number {
  if (frequency !== '1M') return begunAt + rounds * lengths[frequency]
  const date = new Date(begunAt)
  const wanted = date.getUTCDate()
  // Day 0 of a month is the last day of the month before it. From 31 January and one round this
  // asks for day 0 of March, which is 28 February. Moving only the month would keep the 31st and
  // spill over into March.
  date.setUTCMonth(date.getUTCMonth() + rounds + 1, 0)
  // The smaller of the two days wins: 28 out of 31 and 28 in February, 31 again in March.
  return date.setUTCDate(Math.min(wanted, date.getUTCDate()))
}

/** Pays at the price of a time; nothing happens when there isn't enough money. */
function buy(world: World, order: StandingOrder, time = world.clock.now()): Fill | undefined {
  const { user, account, pay, receive, paid } = order
  // Checked before anything changes, so a purchase without enough money leaves both the ledger and
  // `spent` as they were. Pausing or removing the order is left to the caller.
  if (world.ledger.available({ uid: user.uid, account, coin: pay.name }).lt(paid)) return undefined
  // The price belongs to the time passed in, so a round that is caught up late still gets the rate
  // of its due date, though the balance is the present one.
  const price = new Big(rate(pay.name, receive.name, time))
  const { received } = amountsAt(price, { pay, receive, amount: paid, isReverse: false })
  order.spent = order.spent.plus(paid)
  return exchange(world, user, { account, pay, receive, paid, received, time })
}

type Words = [english: string, chinese: string]

/**
 * The words in `then` are used only when there was no fill; they say what becomes of the order.
 */
function tell(world: World, { user, pay, receive, paid }: StandingOrder, fill: Fill | undefined, then: Words): void {
  if (!fill) {
    const subTitle: Words = [
      `There is not enough ${pay.name} in your account. ${then[0]}`,
      `您的 ${pay.name} 余额不足。${then[1]}`,
    ]
    return notify(world, user, { type: 1, title: ['Your order was not filled', '您的订单未成交'], subTitle })
  }
  const [gave, got] = [`${paid.toFixed()} ${pay.name}`, `${fill.received.toFixed()} ${receive.name}`]
  const subTitle: Words = [`You paid ${gave} and received ${got}.`, `您支付了 ${gave}，收到 ${got}。`]
  notify(world, user, { type: 1, title: ['Your order was filled', '您的订单已成交'], subTitle })
}

/** The times since the last look at which a purchase was due. */
function* takeRounds(world: World, order: RecurringOrder): Generator<number> {
  for (;;) {
    const due = dueAt(order.begunAt, order.frequency, order.rounds)
    if (due > world.clock.now()) return
    // Counted before it is handed out, so a round is used up whether it is bought, left out while
    // paused or short of money, and none comes twice.
    order.rounds++
    yield due
  }
}

/** While it is paused, purchases are left out and not made up for later. */
function buyWhenDue(world: World, order: RecurringOrder): void {
  for (const due of takeRounds(world, order)) {
    // Goes on instead of returning, so that the remaining rounds are used up too. Otherwise they
    // would all be bought at once when the order is resumed.
    if (order.isPaused) continue
    tell(world, order, buy(world, order, due), ['This purchase was left out.', '本次购买已跳过。'])
  }
}

/** Without enough money it pauses, so that a later deposit isn't spent by surprise. */
function buyAtTarget(world: World, order: TargetOrder): void {
  const { pay, receive, base, target, isPaused } = order
  const price = new Big(rate(base.name, (pay === base ? receive : pay).name, world.clock.now()))
  // A sale at 200 waits at 199 and fills at 250; a purchase at 150 waits at 151 and fills at 120.
  // A price equal to the target is enough for both.
  const isThere = pay === base ? price.gte(target) : price.lte(target)
  if (isPaused || !isThere) return
  const fill = buy(world, order)
  // The order goes for good here, which is why it can fill only once.
  if (fill) ordersOf(world).splice(ordersOf(world).indexOf(order), 1)
  else order.isPaused = true
  tell(world, order, fill, ['The order is paused.', '订单已暂停。'])
}

function describe(world: World, order: RecurringOrder | TargetOrder): RepeatTask {
  const { pay, receive } = order
  // A target order brings its own base, while a recurring one has to ask the pair of its two
  // coins.
  const { base } = 'base' in order ? order : pairOf(world, pay, receive)
  const common = {
    taskId: order.id,
    side: pay === base ? 'sell' : 'buy',
    baseCoin: base.name,
    targetCoin: (pay === base ? receive : pay).name,
    amount: order.paid.toFixed(),
    enabled: order.isPaused ? 1 : 0,
    executedAmount: order.spent.toFixed(),
  } as const
  return 'target' in order
    ? { ...common, type: 'fixprice', rept: 'no', price: order.target.toFixed() }
    : { ...common, type: 'recurring', rept: order.frequency }
}

/** Goes on with a purchase that was just made. */
export function repeat(world: World, user: User, purchase: Purchase, frequency: Repetition): void {
  // The first purchase is already paid, so it counts as spent and as round one. The next one is
  // due a full period from now.
  const common = { ...purchase, id: world.newId(), user, isPaused: false, spent: purchase.paid }
  ordersOf(world).unshift({ ...common, frequency, begunAt: world.clock.now(), rounds: 1 })
}

export function operations(world: World): void {
  world.clock.every(1000, () => {
    // Goes through a copy, because a filled order is taken out of the list during the loop and the
    // one after it would otherwise be passed over.
    for (const order of ordersOf(world).slice()) {
      if ('target' in order) buyAtTarget(world, order)
      else buyWhenDue(world, order)
    }
  })

  world.operation('addSubscription', call => {
    const { user, body, say } = call
    const wish = readWish(call)
    // `readWish` gives either a wish or a finished refusal, and only the refusal has a `code`.
    if ('code' in wish) return wish
    const { pay, receive, base } = wish
    const text = textOf(body.triggerPrice)
    // Without a pair of the two, the order says itself which of them it prices.
    const pair = pairsOf(world, pay, receive).find(({ target }) => target === pay || target === receive)
    // The pattern keeps out signs, exponents and empty text, and the last test keeps out zero, by
    // which the price of a purchase would be divided below.
    if ((pair && pair.base !== base) || !/^\d+(\.\d*)?$/.test(text) || Number(text) <= 0) {
      return refuse(400, say('Enter a target price', '请输入目标价格'))
    }
    const target = new Big(text)
    // `amountsAt` wants the price of one paid coin in received ones. A sale has that in its
    // target; a purchase needs the inverse, so 1000 USD at 150 come to about 6.67 SOL.
    const { paid, received } = amountsAt(pay === base ? target : new Big(1).div(target), wish)
    if (!isWithinLimits(pay === base ? paid : received, base, world.clock.now())) {
      return refuse(400, say('The amount is outside the limits of this pair', '金额超出该币对的限额'))
    }
    const held = refuseTrading(user, call)
    if (held) return held
    const place = { uid: user.uid, account: 'FUNDS', coin: pay.name } as const
    // Nothing is set aside here. The money stays free to spend, so `buy` has to look again when
    // the price is there.
    if (world.ledger.available(place).lt(paid)) return refuse(7777, say('Insufficient balance', '余额不足'))
    const id = world.newId()
    const order = {
      id,
      user,
      account: place.account,
      pay,
      receive,
      paid,
      base,
      target,
      isPaused: false,
      spent: new Big(0),
    }
    ordersOf(world).unshift(order)
    return ok({ taskId: id })
  })

  world.operation('getRepeatTask', ({ user, body }) =>
    ok(
      pageOf(
        ordersOf(world)
          .filter(order => order.user === user)
          .map(order => describe(world, order)),
        body,
      ),
    ),
  )

  // The three operations share this lookup. Owner and id must both match, so another user's order
  // is answered like one that is gone.
  function change(
    name: 'enableRepeatTask' | 'disableRepeatTask' | 'deleteRepeatTask',
    act: (order: StandingOrder) => void,
  ) {
    world.operation(name, ({ user, body, say }) => {
      const order = ordersOf(world).find(({ id, user: owner }) => owner === user && id === textOf(body.taskId))
      if (!order)
        return refuse(
          404,
          say('This order is no longer there. It may have been filled.', '该订单已不存在，可能已成交。'),
        )
      act(order)
      return ok()
    })
  }
  change('enableRepeatTask', order => (order.isPaused = false))
  change('disableRepeatTask', order => (order.isPaused = true))
  // The lookup in `change` has just found this order in the list, so the index can't be -1, which
  // would remove the last order instead.
  change('deleteRepeatTask', order =>
    ordersOf(world).splice(
      ordersOf(world).findIndex(({ id }) => id === order.id),
      1,
    ),
  )
}

/** Lin buys some ETH every month, and more SOL once that is cheap. */
export function history(world: World, { lin }: DemoPeople): void {
  const now = world.clock.now()
  const order = (code: string, amount: number) => ({
    id: world.newId(),
    user: lin,
    account: 'FUNDS' as const,
    pay: findCoin('USD')!,
    receive: findCoin(code)!,
    paid: new Big(amount),
    isPaused: false,
    spent: new Big(0),
  })
  // Starting 40 days back with no rounds counted makes two purchases due: the one on the first day
  // and the one a month later.
  const savings: RecurringOrder = { ...order('ETH', 100), frequency: '1M', begunAt: now - 40 * day, rounds: 0 }
  for (const due of takeRounds(world, savings)) buy(world, savings, due)
  // A fifth below the present price, rounded to two digits: 160 gives 128 and so a target of 130.
  const target = new Big((rate('SOL', 'USD', now) * 0.8).toPrecision(2))
  ordersOf(world).push({ ...order('SOL', 500), base: findCoin('SOL')!, target }, savings)
}
