import { expect, test } from 'vitest'
import { createOrder, findObstacle, isOutdated, judgeLimit, type Press, type Standing } from './placing'

const rules = {
  id: 1,
  contractName: 'E-BTC-USDT',
  base: 'BTC',
  multiplier: 0.001,
  minPiece: 1,
  maxPiece: 1000,
  pricePrecision: 1,
  makerFee: 0.0002,
  takerFee: 0.0005,
}
const sizing = { rules, unit: 'QUOTE', price: '50000', balance: '100', leverage: 10 } as const
const long: Press = { side: 'BUY', isLimit: false, amount: '500', sizing, slippage: '1.5' }
const lin: Standing = {
  isLogin: true,
  funds: '0',
  coupons: 0,
  needsIdentity: false,
  isRestricted: false,
  hasAcknowledged: false,
}
const coupon = (type: 'TRIAL' | 'COMPENSATE', amount: string) =>
  ({ id: '7', type, amount, name: '', status: 0, holdMinutes: 60, marketType: 0 }) as const
const poor = { ...sizing, balance: '0' }
const inContracts = { ...sizing, unit: 'CONTRACT', balance: '1500' } as const
const trial = { coupon: coupon('TRIAL', '60'), sizing: { ...sizing, trial: '60' } }

test.each<[string, Partial<Press>, Partial<Standing>, unknown]>([
  ['nothing', {}, {}, undefined],
  ['a visitor', {}, { isLogin: false }, { kind: 'login' }],
  ['money in the funding account', { sizing: poor }, { funds: '12' }, { kind: 'transfer' }],
  ['no money at all', { sizing: poor }, {}, { kind: 'funds' }],
  ['a coupon that is not chosen', { sizing: poor }, { coupons: 1 }, { kind: 'capacity' }],
  ['the region, before any amount', { amount: '' }, { needsIdentity: true }, { kind: 'identity' }],
  ['no amount', { amount: '' }, {}, { kind: 'amount' }],
  [
    'no price',
    { isLimit: true, sizing: { ...sizing, price: '' } },
    {},
    { kind: 'amount', problem: { key: 'ct.ctNew.enterValidQtyAndPrice' } },
  ],
  [
    'too little',
    { amount: '54' },
    {},
    { kind: 'amount', problem: { key: 'ct.minimumOrderAmount', amount: '55', unit: 'QUOTE' } },
  ],
  [
    'less than a contract, with a coupon alone',
    { amount: '49', sizing: poor, coupon: coupon('COMPENSATE', '60') },
    { coupons: 1 },
    { kind: 'amount', problem: { key: 'ct.minimumOrderAmount', amount: '55', unit: 'QUOTE' } },
  ],
  [
    'more than an order may be',
    { amount: '2000', sizing: inContracts },
    {},
    { kind: 'amount', problem: { key: 'ct.maximumOrderAmount', amount: '1000', unit: 'CONTRACT' } },
  ],
  ['more than there is money for', { amount: '500', sizing: inContracts }, {}, { kind: 'capacity' }],
  [
    'the same with a coupon against losses',
    { amount: '500', sizing: inContracts, coupon: coupon('COMPENSATE', '50') },
    {},
    { kind: 'payment', problem: { key: 'ct.ctNew.insufficientBalance' } },
  ],
  ['a restricted region', {}, { isRestricted: true }, { kind: 'disclosure' }],
  ['the same, acknowledged', {}, { isRestricted: true, hasAcknowledged: true }, { kind: 'leverage' }],
  [
    'the same without leverage',
    { amount: '90', sizing: { ...sizing, leverage: 1 } },
    { isRestricted: true },
    undefined,
  ],
  ['trial funds larger than the margin', trial, { coupons: 1 }, { kind: 'coupon' }],
  ['trial funds that are used up', { ...trial, amount: '600' }, { coupons: 1 }, undefined],
])('an order is held up by %s', (_, press, user, obstacle) => {
  expect(findObstacle({ ...long, ...press }, { ...lin, ...user })).toEqual(obstacle)
})

test('each side is judged by its own leverage', () => {
  const short = { ...long, side: 'SELL', sizing: { ...sizing, leverage: 1 } } as const
  expect([findObstacle(long, lin), findObstacle(short, lin)?.kind]).toEqual([undefined, 'amount'])
})

const common = { orderVolumeType: 'CONTRACT', volume: '10', leverageLevel: 10, contractSymbolId: 1, side: 'BUY' }

test.each<[string, Partial<Press>, object]>([
  ['at the market', {}, { ...common, price: '', orderType: 2, slippageRate: '0.015' }],
  ['at a limit', { isLimit: true }, { ...common, price: '50000', orderType: 1 }],
  ['with trial funds', { ...trial, isLimit: true }, { orderType: 1, trialCouponId: '7', trialCouponAmount: '60' }],
  ['with money back', { coupon: coupon('COMPENSATE', '60') }, { orderType: 2, couponId: '7' }],
])('the request of an order %s', (_, press, request) => {
  expect(createOrder({ ...long, ...press })?.request).toMatchObject(request)
})

test.each([
  ['QUOTE', '310', { contracts: '1', margin: '15.775', fee: '0.078875' }],
  ['BASE', '2.5', { contracts: '2', margin: '31.55', fee: '0.15775' }],
] as const)('who types %s %s confirms, pays for and gets whole contracts', (unit, amount, { contracts, ...costs }) => {
  const sol = { ...sizing, unit, rules: { ...rules, multiplier: 1 }, price: '157.75' }
  const order = createOrder({ ...long, amount, sizing: sol })
  expect(order).toMatchObject({
    size: { contracts },
    ...costs,
    request: { orderVolumeType: 'CONTRACT', volume: contracts },
  })
})

test('nothing is ordered by an unknown price', () => {
  expect(createOrder({ ...long, sizing: { ...sizing, price: undefined } })).toBeUndefined()
})

test.each([
  ['BUY', '84.9', 'waits'],
  ['BUY', '85', undefined],
  ['BUY', '101', undefined],
  ['BUY', '101.1', 'atOnce'],
  ['SELL', '98.9', 'atOnce'],
  ['SELL', '115', undefined],
  ['SELL', '115.1', 'waits'],
] as const)('of a limit to %s at %s while the price is 100 the user is told: %s', (side, price, judgement) => {
  const { request } = createOrder({ ...long, side, isLimit: true, sizing: { ...sizing, price } })!
  expect([judgeLimit(request, '100'), judgeLimit(request, undefined)]).toEqual([judgement, undefined])
})

test.each<[string, string, Partial<Press>, boolean]>([
  ['50400', 'a little', {}, false],
  ['50600', 'more than a confirmation stays true', { slippage: '5' }, true],
  ['49400', 'the same, downwards', {}, true],
  ['50100', 'more than the user tolerates', { slippage: '0.1' }, true],
  ['90000', 'any way, for a limit order', { isLimit: true }, false],
])('at %s the price has moved %s since 50000', (latest, _, press, is) => {
  expect(isOutdated(createOrder({ ...long, ...press })!, latest)).toBe(is)
})
