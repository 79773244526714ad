/*
 * Checks the rules of a stock order from entry to request: how much can be ordered, what is wrong
 * with an entry, what it will cost, how the slider turns into an amount, and which order is sent
 * in the end. Most tests are tables whose rows name only what differs from a common entry and from
 * the terms of a US stock. Around these stand tests of limits from the order book, of notices, and
 * of the ways to top up.
 */
import { expect, test } from 'vitest'
import { pickLevel } from './best-price'
import { buyable, type Entry, estimate, findProblem, leavesUnsellable, sellable, type Terms } from './checks'
import { judgePrice } from '@/trading/stocks/ordering'
import { createOrder, findMissing, splitNotice } from './placing'
import { amountAt, placeOf } from './slider'
import { findWays } from './top-up'

/**
 * Without changes this is a purchase at the market price, counted in shares, with nothing entered
 * yet.
 */
const entry = (changes: Partial<Entry> = {}): Entry => ({
  side: 'BUY',
  isLimit: false,
  price: '',
  byAmount: false,
  amount: '',
  ...changes,
})
/**
 * The figures are easy to follow: 1000 in cash pays for 4 shares at 250, and the 2 that are held
 * are worth 500.
 */
const inUs = { market: 'US', lot: '1', decimals: 2, last: '250', cash: '1000', held: '2', bound: '0' }
const inHk = { market: 'HK', lot: '100', decimals: 2, last: '10', cash: '100000', held: '250', bound: '0' }

// 3.8 shares at 250 cost 950 of 1000, and the rest is kept for fees. In Hong Kong 10000 would pay
// for 800 shares at 12.5, but what is left after fees only fills 7 lots of 100. A limit of 1000
// taken as HKD would allow one lot at 10, so the 700 shows that it is counted in US dollars. In
// the last row 1000 / 250 is 4, and 3 leaves room for a moving price.
test.each<[string, Partial<Terms>, Partial<Entry>, string | undefined]>([
  ['a part of the money is left for fees', inUs, {}, '3.8'],
  ['less than a share is nothing', { ...inUs, cash: '100' }, {}, '0'],
  ['whole trading units in Hong Kong', { ...inHk, cash: '10000' }, { isLimit: true, price: '12.5' }, '700'],
  ['no more than the platform takes at once, counted in US dollars', { ...inHk, mostBought: 1000 }, {}, '700'],
  ['a limit that is unknown holds nobody back', { ...inUs, mostBought: undefined }, {}, '3.8'],
  ['nothing is said without the money', { ...inUs, cash: undefined }, {}, undefined],
  ['nor without a price', inUs, { isLimit: true, price: '' }, undefined],
  ['all that is held, to its last digit', { ...inUs, held: '1.234567' }, { side: 'SELL' }, '1.234567'],
  ['a remainder in Hong Kong stays', inHk, { side: 'SELL' }, '200'],
  ['room for the price below what is sold at once', { ...inUs, held: '9', mostSold: 1000 }, { side: 'SELL' }, '3'],
])('what can be ordered: %s', (_, terms, changes, shares) => {
  const wanted = entry(changes)
  // A row's terms are laid over inUs, so it can name a single field; inHk replaces them all.
  expect((wanted.side === 'BUY' ? buyable : sellable)(wanted, { ...inUs, ...terms })).toBe(shares)
})

const limits = { mostBought: 1000, mostSold: 1000 }
// Refusing is looser than proposing. Selling 4 shares at 250 makes exactly 1000 and passes, while
// 5 are refused with 3 as the proposed most. Likewise 3.8 shares still pass when the price rises
// from 250 to 251, as 953.80 is within the cash of 1000.
test.each<[string, Partial<Terms>, Partial<Entry>, string | undefined, Record<string, string>?]>([
  ['less than a share', inUs, { amount: '0.5' }, 'stockOrder.fewestShares', { lot: '1 pr.share' }],
  ['parts of a trading unit', { ...inHk, lot: '500' }, { amount: '750' }, 'ct.minTradeUnit', { lot: '500' }],
  ['whole trading units', { ...inHk, lot: '500' }, { amount: '1000' }, undefined],
  [
    'above the limit',
    { ...inHk, ...limits },
    { amount: '800' },
    'ct.exceedsSingleBuyLimitShares',
    { maxOrder: '700 pr.shares' },
  ],
  ['all that can be bought, and the price has risen', { ...inUs, last: '251' }, { amount: '3.8' }, undefined],
  [
    'more than is held',
    inUs,
    { side: 'SELL', amount: '3' },
    'ct.sellQuantityExceedsHolding',
    { holdNum: '2 pr.shares' },
  ],
  [
    'what open orders offer',
    { ...inUs, bound: 1 },
    { side: 'SELL', amount: '3' },
    'ct.sellQuantityExceedsAvailable',
    undefined,
  ],
  [
    'more than is sold at once',
    { ...inUs, held: '9', ...limits },
    { side: 'SELL', amount: '5' },
    'ct.exceedsSingleSellLimitShares',
    { maxOrder: '3 pr.shares' },
  ],
  ['what the limit itself allows', { ...inUs, held: '9', ...limits }, { side: 'SELL', amount: '4' }, undefined],
  [
    'money for a share without its fees',
    inUs,
    { byAmount: true, amount: '250' },
    'amountTooLowWarning',
    { side: '买入', minAmount: '254.51', symbol: 'USD' },
  ],
  ['too much money', { ...inUs, ...limits }, { byAmount: true, amount: '1001' }, 'ct.exceedsSingleBuyLimitAmount'],
  ['more than the balance, which the platform decides', inUs, { byAmount: true, amount: '1001' }, undefined],
  ['more than the shares are worth', inUs, { side: 'SELL', byAmount: true, amount: '600' }, 'ct.maxSellableAmount'],
])('%s', (_, terms, changes, key, params) => {
  const problem = findProblem(entry(changes), { ...inUs, ...terms })
  expect(problem?.key).toBe(key)
  // Parameters are compared only in rows that give them; the others check just the key.
  if (params) expect(problem?.params).toEqual(params)
})

// For a last price of 10 the bounds are 11.5 and 8.5, and a price right on a bound is still usual.
// Without a last price there is nothing to judge by.
test.each([
  ['BUY', '11.6', '10', 'ct.buyPriceExceeds115Percent'],
  ['BUY', '11.5', '10', undefined],
  ['SELL', '8.4', '10', 'ct.sellPriceBelow85Percent'],
  ['SELL', '8.5', '10', undefined],
  ['BUY', '11.6', undefined, undefined],
] as const)('to %s at %s is unusual or not, at %s', (side, price, last, key) => {
  expect(judgePrice({ side, price }, last)).toBe(key)
})

const ko = { last: '62.5' }
/**
 * A lot of 100 costs 2012 here, so amounts around 4000 fall close to the edge between one lot and
 * two.
 */
const geely = { ...inHk, last: '20.12', cash: '100000', held: '300' }
const money = { byAmount: true }
// The total adds the fees to a purchase, 20 + 2 = 22, and takes them from a sale, 62.5 - 2 = 60.5.
// The fees told in the terms count for the purchase and not for the sale. Money becomes whole
// lots: 3999 / 20.12 is about 198.8 and buys 100. Selling for 4020 gives about 199.8, which still
// counts as 200. Selling for 126 would take 2.016 shares at 62.5, so it stops at the 2 held.
test.each<
  [string, Partial<Entry>, Partial<Terms>, [shares: string, worth: string, fees: string, total: string] | undefined]
>([
  ['two shares at a limit', { isLimit: true, price: '10', amount: '2' }, {}, ['2', '20', '2', '22']],
  ['fees as the platform tells them', { amount: '1' }, { ...ko, fees: '1.5' }, ['1', '62.5', '1.5', '64']],
  ['a sale pays other fees', { side: 'SELL', amount: '1' }, { ...ko, fees: '1.5' }, ['1', '62.5', '2', '60.5']],
  ['money for whole lots', { ...money, amount: '3999' }, geely, ['100', '2012', '28.17', '2040.17']],
  [
    'money that reaches for nothing but all of it',
    { ...money, amount: '4100' },
    { ...geely, cash: '4100' },
    ['100', '2012', '28.17', '2040.17'],
  ],
  ['a sale of whole lots', { ...money, side: 'SELL', amount: '3000' }, geely, ['100', '2012', '28.17', '1983.83']],
  [
    'lots whose price has just risen',
    { ...money, side: 'SELL', amount: '4020' },
    geely,
    ['200', '4024', '30.37', '3993.63'],
  ],
  ['parts of shares', { ...money, side: 'SELL', amount: '100' }, ko, ['1.6', '100', '2', '98']],
  ['never more than is held', { ...money, side: 'SELL', amount: '126' }, ko, ['2', '125', '2.01', '122.99']],
  ['trial funds pay it all', { ...money, amount: '40' }, { last: '10', gift: '50' }, ['3.8', '38', '2', '0']],
  ['nothing while nothing is entered', {}, {}, undefined],
])('an estimate: %s', (_, changes, terms, parts) => {
  const { shares, worth, fees, total } = estimate(entry(changes), { ...inUs, ...terms }) ?? {}
  // Without an estimate all four parts are undefined, which is what the filled array stands for.
  expect([shares, worth, fees, total]).toEqual(parts ?? Array(4).fill(undefined))
})

// Goes round in a circle: 0.01 is too little for any of these, the problem names a least amount,
// and entering that amount must leave no problem.
test.each<[string, Partial<Entry>, Partial<Terms>]>([
  ['a purchase', {}, inUs],
  ['a purchase of cheap shares', {}, { ...inUs, last: '1.2' }],
  ['a purchase of a lot', {}, inHk],
  ['a sale', { side: 'SELL' }, inUs],
])('the least amount that %s is told to need suffices', (_, changes, terms) => {
  const known = { ...inUs, ...terms }
  const wanted = entry({ ...changes, byAmount: true, amount: '0.01' })
  const { minAmount = '' } = findProblem(wanted, known)?.params ?? {}
  // The least amount is written for reading, so 1,234.56 has to lose its comma before it can be
  // entered.
  expect(findProblem({ ...wanted, amount: minAmount.replace(',', '') }, known)).toBe(undefined)
})

// 3 shares at 248.3333 are worth 744.9999, and the slider cuts this to 744.99. Dividing it by a
// new price would miss: at 249 it gives about 2.99 shares and at 200 about 3.72. With sellsAll the
// order takes the 3 that are held.
test('the end of the slider sells all, also when the price moves before the order is placed', () => {
  const sale = entry({ side: 'SELL', byAmount: true })
  const terms = { ...inUs, held: '3', last: '248.3333' }
  const amount = amountAt(100, sale, terms) ?? ''
  expect(amount).toBe('744.99')
  const choice = { ...sale, amount, sellsAll: true }
  for (const last of ['249', '200']) {
    // choices is declared further down, which works because the body of a test runs after the
    // whole module has been evaluated.
    expect(createOrder(choice, { ...terms, last }, choices)?.quantity, last).toBe('3')
  }
})

// Selling 2.99555 leaves 0.00445 of a share, too little to sell later; 2.9 leaves a tenth, and 3
// leaves nothing.
test.each([
  ['2.99555', true],
  ['2.9', false],
  ['3', false],
])('a sale of %s of 3 shares leaves what nobody can sell: %s', (amount, isLeft) => {
  expect(leavesUnsellable(entry({ side: 'SELL', amount }), { ...inUs, held: '3' })).toBe(isLeft)
})

// The place is worked out from the amount, so it can differ from the percentage asked for. In the
// first row 700 shares are possible, half of them is 350, whole lots make it 300, and 300 / 700
// puts the slider at 43. Zero percent gives an empty amount, and without the cash there is no
// amount at all.
test.each<[number, Partial<Entry>, Partial<Terms>, string | undefined, number]>([
  [50, {}, { ...inHk, cash: '7400' }, '300', 43],
  [25, { side: 'SELL' }, inUs, '0.5', 25],
  [33, { byAmount: true }, inUs, '330', 33],
  [0, {}, inUs, '', 0],
  [50, {}, { cash: undefined }, undefined, 0],
])('%i %% of what is possible', (percent, changes, terms, amount, place) => {
  const known = { ...inUs, ...terms }
  const chosen = amountAt(percent, entry(changes), known)
  expect(chosen).toBe(amount)
  expect(placeOf(entry({ ...changes, amount: chosen ?? '' }), known)).toBe(place)
})

const choices = { stock: { code: 'KO', market: 'US' }, isForToday: true, payer: { type: 'BANK', id: '7' } } as const
const purchase = { market: 'US', symbol: 'KO', timeInForce: 'DAY', actionType: 'BUY', payType: 'BANK', accountId: '7' }

test('an order says which account pays, and a limit has a price', () => {
  const market = { ...purchase, orderType: 'MKT', orderingMethod: 'byQuantity', quantity: '2' }
  expect(createOrder(entry({ amount: '2' }), inUs, choices)).toEqual(market)
  // The price is sent without its trailing zero: 240.10 goes out as 240.1.
  const limit = { isLimit: true, price: '240.10', amount: '2' }
  expect(createOrder(entry(limit), inUs, choices)).toMatchObject({ orderType: 'LMT', limitPrice: '240.1' })
  // A sale for 300 at 250 is sent as 1.2 shares. It names no paying account, and an order that
  // isn't for today only goes out as GTC.
  const sale = createOrder(entry({ side: 'SELL', byAmount: true, amount: '300' }), inUs, {
    ...choices,
    isForToday: false,
  })
  expect(sale).toEqual({
    market: 'US',
    symbol: 'KO',
    timeInForce: 'GTC',
    orderType: 'MKT',
    actionType: 'SELL',
    orderingMethod: 'byQuantity',
    quantity: '1.2',
  })
})

// Only the US purchase is sent as an amount. Purchases in Hong Kong become whole lots, and so does
// the sale: 3000 / 20.12 is about 149 shares, which leaves one lot of 100.
test.each([
  ['BUY', inUs, '300', { orderingMethod: 'byAmount', amount: '300' }],
  ['BUY', geely, '3999', { orderingMethod: 'byQuantity', quantity: '100' }],
  ['SELL', geely, '3000', { orderingMethod: 'byQuantity', quantity: '100' }],
] as const)('to %s for an amount orders what the user reads', (side, terms, amount, size) => {
  const stock = { code: 'KO', market: terms.market }
  expect(createOrder(entry({ ...money, side, amount }), terms, { ...choices, stock })).toMatchObject(size)
})

test.each<[string, Partial<Entry>, Partial<Terms>, object]>([
  ['a limit without a price', { isLimit: true, price: '' }, {}, choices],
  ['a limit of nothing', { isLimit: true, price: '0' }, {}, choices],
  ['an unknown price', {}, { last: undefined }, choices],
  ['a purchase that nobody pays', {}, {}, { payer: undefined }],
  ['an index', {}, {}, { stock: { code: 'SPX', market: '' } }],
])('%s is never sent', (_, changes, terms, other) => {
  // The entry of 2 shares would be sent as it stands, so what a row changes is the sole cause of
  // the refusal.
  expect(createOrder(entry({ amount: '2', ...changes }), { ...inUs, ...terms }, { ...choices, ...other })).toBe(
    undefined,
  )
})

/**
 * Two things that the terms don't tell; the tests above use the same name for terms of their own.
 */
const known = { isLive: true, hasRule: true }
// Each row after the first takes away one thing and expects its reason. The first has no amount
// entered and still expects none, so an empty amount doesn't count as something to wait for.
test.each<[string | undefined, Partial<Terms>, Partial<typeof known>, Partial<Entry>?]>([
  [undefined, {}, {}],
  ['stockOrder.waitsForLine', {}, { isLive: false }],
  ['stockOrder.waitsForRule', {}, { hasRule: false }],
  ['stockOrder.waitsForPrice', { last: undefined }, {}],
  ['stockOrder.waitsForLimit', {}, {}, { isLimit: true }],
  ['stockOrder.waitsForBalance', { cash: undefined }, {}],
])('the button waits: %s', (reason, terms, changes, entered) => {
  expect(findMissing(entry(entered), { ...inUs, ...terms }, { ...known, ...changes })).toBe(reason)
})

const rows = (prices: number[]) => prices.map(price => ({ price, volume: 1 }))
/**
 * Five bids but only three asks, so a fifth ask is asked for in vain and the best one, 100.40,
 * takes its place.
 */
const book = { bids: rows([99.5, 99.4, 99.3, 99.2, 99.1]), asks: rows([100.4, 100.5, 100.6]) }
// Without a book the best bid or ask has to lie within 1% of the price. For 100 that is 99 to 101,
// so a bid of 99.5 is taken and an ask of 102 gives nothing.
test.each([
  ['bestPriceOpposite1', 'BUY', { book }, '100.40'],
  ['bestPriceOpposite5', 'BUY', { book }, '100.40'],
  ['bestPriceOpposite5', 'SELL', { book }, '99.10'],
  ['bestPriceSame1', 'BUY', { book }, '99.50'],
  ['bestPriceSame1', 'BUY', { bestBid: 99.5, bestAsk: 100.4, price: 100 }, '99.50'],
  ['bestPriceOpposite1', 'BUY', { bestBid: 101, bestAsk: 102, price: 100 }, undefined],
  ['bestPriceSame1', 'SELL', {}, undefined],
] as const)('%s to %s', (level, side, levels, price) => {
  expect(pickLevel(level, side, levels, 2)).toBe(price)
})

// The first comma, Chinese or Latin, parts title from text; later commas stay in the text, which
// is empty if there is none.
test.each([
  ['余额不足，请充值', { title: '余额不足', desc: '请充值' }],
  ['Taken, but, well', { title: 'Taken', desc: 'but, well' }],
  ['Taken', { title: 'Taken', desc: '' }],
])('a notice: %s', (message, parts) => expect(splitNotice(message)).toEqual(parts))

test.each([
  ['19.99', '25.309', { stables: 1, transfer: '25.3' }],
  ['30', '19.999', { stables: 1, swap: 'BTC' }],
  ['0', undefined, { stables: 0 }],
])('with %s USDT, and %s in the contract account', (usdt, inContracts, expected) => {
  const asset = (symbol: string, available: string, value: string) => ({ symbol, icon: '', available, value })
  const assets = [asset('USD', '9000', '9000'), asset('BTC', '0.1', '9500'), asset('USDT', usdt, usdt)]
  const { stables, swap, transfer } = findWays(assets, inContracts)
  // toEqual treats a missing field like an undefined one, so a row without swap or transfer also
  // claims that none is offered.
  expect({ stables: stables.length, swap: swap?.symbol, transfer }).toEqual(expected)
})
