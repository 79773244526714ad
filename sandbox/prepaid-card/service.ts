/*
 * Sells prepaid cards over plain HTTP routes and keeps orders and cards in one state per world. An
 * order starts as waiting, is marked paid through the control, and then takes an email address,
 * which creates the card and sends its number and CVV by mail two seconds later. Lookups read the
 * same map of cards, so a new card can be looked up with the two values from that mail. Refusals
 * travel as a code inside the JSON body.
 */
import type { Hono } from 'hono'
import { cors } from 'hono/cors'
import { randomBytes, randomInt } from 'node:crypto'
import { chainAddress } from '../funds/chain-addresses.ts'
import { isEmail } from '../frame/codes.ts'
import { type Answer, numberOf, ok, perWorld, refuse, textOf, type World } from '../frame/index.ts'
import { lately } from '../frame/repeats.ts'

interface Order {
  orderNo: string
  faceValue: number
  status: 'waiting' | 'paid' | 'email_submitted' | 'card_sent' | 'expired'
}

interface Card {
  cvv: string
  provider: string
  status: string
  balance: number
  movements: { merchantName: string; merchantCountry: string; amount: number; status: string; day: number }[]
}

const day = 24 * 60 * 60_000
const shops = ['Northwind Cloud', 'Paper Lantern', 'Blue Harbour', 'Quiet Studio']

/** Lin's card with a past, and one of the issuer whose cards can't be looked up yet. */
function firstCards(): Map<string, Card> {
  // Index 0 is the newest, and each step goes two days further back, so the last one lies 78 days
  // ago. Spending is positive and money coming in is negative: index 39 puts 500 on the card.
  const movements = Array.from({ length: 40 }, (_, index) => ({
    merchantName: shops[index % shops.length] ?? '',
    merchantCountry: 'US',
    amount: index === 39 ? -500 : 4 + (index % 9),
    status: index === 3 ? 'fail' : index === 8 ? 'monthly_fee' : index === 0 ? 'pending' : 'success',
    day: index * 2,
  }))
  return new Map([
    ['4111111111111111', { cvv: '123', provider: 'zelvora', status: 'ACTIVE', balance: 182.4, movements }],
    ['5555555555554444', { cvv: '321', provider: 'airwallex', status: 'ACTIVE', balance: 0, movements: [] }],
  ])
}

const state = perWorld(() => ({ orders: new Map<string, Order>(), cards: firstCards() }))

function createOrder(world: World, body: Record<string, unknown>): Answer {
  const faceValue = numberOf(body.faceValue)
  // 0.01 is the one sum under 100 that passes. It makes a test order, which is charged without
  // fees.
  if (faceValue < 100 && faceValue !== 0.01) return refuse(400, 'Minimum is $100')
  // Whoever knows the number of a paid order gets its card.
  const orderNo = `ZC${randomBytes(8).toString('hex').toUpperCase()}`
  // A Map keeps the order of insertion, and the control relies on that to find the newest order.
  state(world).orders.set(orderNo, { orderNo, faceValue, status: 'waiting' })
  const isTest = faceValue === 0.01
  // A face value of 100 costs 1.03 * 110 = 113.30. WeChat multiplies by 1.03 once more, which
  // gives 116.70. Rounding happens only when the total is turned into text.
  const sum = isTest ? 0.01 : 1.03 * (faceValue + 10)
  if (body.paymentMethod === 'wechat') {
    // Nobody can be paid by WeChat here: support takes over.
    return ok({ orderNo, wechatManualFallback: true, totalAmount: (sum * 1.03).toFixed(2) })
  }
  const coin = body.coin === 'USDC' ? 'USDC' : 'USDT'
  // BEP-20 is given for USDT alone. A wish for USDC on BEP-20 ends up on ERC-20, and so does an
  // unknown chain, so the caller has to read the coin and chain in the answer instead of trusting
  // what it asked for.
  const chain = body.chain === 'BEP-20' && coin === 'USDT' ? 'BEP-20' : 'ERC-20'
  const payAddress = chainAddress(chain.replace('-', ''), orderNo)
  return ok({ orderNo, payAddress, totalAmount: sum.toFixed(2), coin, chain })
}

function submitEmail(world: World, body: Record<string, unknown>): Answer {
  const order = state(world).orders.get(textOf(body.orderNo))
  const to = textOf(body.email)
  // The status is checked before the address, and a bad address leaves the order paid, so the user
  // can try again with another one.
  if (!order || order.status !== 'paid') return refuse(400, 'This order is not paid')
  if (!isEmail(to)) return refuse(11_000, 'This email address is not valid')
  // This closes the order for further submissions: a second one finds it no longer paid. No await
  // stands between the check and this line, so one payment can't yield two cards.
  order.status = 'email_submitted'
  const number = `4${Array.from({ length: 15 }, () => randomInt(10)).join('')}`
  // The upper bound is exclusive, so this gives 100 to 999: three digits, without a leading zero.
  const cvv = String(randomInt(100, 1000))
  // The card holds the face value alone. The fees that createOrder added to the total don't reach
  // it.
  const card = { cvv, provider: 'zelvora', status: 'ACTIVE', balance: order.faceValue, movements: [] }
  state(world).cards.set(number, card)
  // The card is in the map already, so it can be looked up before the mail arrives. The order says
  // card_sent only when the mail goes out, by the clock of the world.
  world.clock.after(2000, () => {
    order.status = 'card_sent'
    world.inbox.deliver({ to, subject: 'Your Zelvo Card', text: `Card number ${number}, CVV ${cvv}` })
  })
  return ok()
}

/** What failed cost nothing; shops abroad cost a little. */
const feeOf = ({ amount, status }: Card['movements'][number]) => (status === 'success' && amount > 10 ? 0.3 : 0)

/** The newest movement stands first, so what came after it is added back. */
const balanceAfter = ({ balance, movements }: Card, index: number) =>
  movements
    .slice(0, index)
    .reduce((left, movement) => left + (movement.status === 'fail' ? 0 : movement.amount + feeOf(movement)), balance)

function lookUp(world: World, path: string, query: Record<string, unknown>): Answer {
  const number = textOf(query.cardNumber)
  const card = state(world).cards.get(number)
  // Wrong looks are counted by card number, whether or not such a card exists.
  const wrong = lately(world, `wrong look at card ${number}`, 60 * 60_000)
  // This stands before the comparison of the CVV. Otherwise a guess that happens to be right would
  // still succeed after five wrong ones.
  if (wrong.count >= 5) return refuse(400, 'Too many tries. Try again in an hour')
  // An unknown number and a wrong CVV get the same answer, so the reply doesn't tell whether the
  // card exists.
  if (!card || card.cvv !== textOf(query.cvv)) {
    wrong.add()
    return refuse(400, '')
  }
  const now = world.clock.now()
  if (path === 'lookupCard') return ok({ provider: card.provider, last4: number.slice(-4), status: card.status })
  if (path === 'balance') return ok({ availableAmount: card.balance.toFixed(2), updatedAt: now })
  // Pages count from zero: page 2 with size 15 takes the slice from 30 to 45, which holds the last
  // 10 of Lin's 40 movements. Any path other than the two above ends up here.
  const [page, size] = [numberOf(query.page), numberOf(query.size, 15)]
  // The index starts again on every page, so page * size is added to get the place in the whole
  // list; ids and balances depend on it. For Lin's card the newest row shows 182.40, and the next
  // one 186.40, because the pending 4 is added back.
  const items = card.movements.slice(page * size, (page + 1) * size).map((movement, index) => ({
    ...movement,
    txId: `${number}-${page * size + index}`,
    transactionTime: now - movement.day * day,
    feeAmount: feeOf(movement),
    balanceAfter: balanceAfter(card, page * size + index).toFixed(2),
  }))
  return ok({ items, total: card.movements.length })
}

/** The service that sells prepaid cards. It is none of the platform's operations: nobody signs in, nothing is signed. */
export function serveCards(app: Hono, world: () => World): void {
  const service = '/zelvora/appApi/zelvocard'
  // Hono runs handlers in the order of their registration, so this has to come before the routes
  // for their answers to carry the CORS headers.
  app.use(`${service}/*`, cors())
  app.post(`${service}/createOrder`, async context => context.json(createOrder(world(), await context.req.json())))
  app.get(`${service}/status/:order`, context => {
    const order = state(world()).orders.get(context.req.param('order'))
    return context.json(order ? ok({ status: order.status }) : refuse(404, ''))
  })
  app.post(`${service}/submitEmail`, async context => context.json(submitEmail(world(), await context.req.json())))
  // GET brings its fields in the query string and POST in a JSON body. Both end in the same lookup
  // and share its count of wrong tries.
  app.on(['GET', 'POST'], `${service}/public/:path`, async context => {
    const query = context.req.method === 'POST' ? await context.req.json() : context.req.query()
    return context.json(lookUp(world(), context.req.param('path'), query))
  })
}

export function operations(world: World): void {
  /** {order, status}: what became of an order for a card; paid when nothing is said. */
  world.control('prepaid-card', ({ order: number, status = 'paid' }) => {
    const { orders } = state(world)
    // Without a number, or with one that no order has, the newest order is taken.
    const order = orders.get(textOf(number)) ?? [...orders.values()].at(-1)
    if (!order) throw new Error('there is no such order')
    // Only the status changes. Setting card_sent here makes no card and sends no mail; that
    // happens in submitEmail, which needs paid first.
    order.status = status as Order['status']
    return order
  })
}
