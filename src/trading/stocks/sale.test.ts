import { expect, test } from 'vitest'
import type { StockHolding } from './records'
import { sharesDecimals } from './ordering'
import { createSale, findProblem, needsSecondLook, saleButton } from './sale'

const holding = { market: 'US', symbol: 'AAPL', holdTotal: '1234.567891', avgPrice: 100 } as StockHolding

test.each([
  ['1234.567891', '1234.567891', undefined],
  ['5.', '5', undefined],
  ['1234.567892', undefined, 'stocks.moreThanHeld'],
  ['0', undefined, 'stocks.enterShares'],
  ['', undefined, undefined],
])('of %s entered shares %s are sold', (entered, quantity, problem) => {
  expect(createSale(holding, entered)?.quantity).toBe(quantity)
  expect(findProblem(holding, entered)).toBe(problem)
})

test('what was bought with a coupon is sold as such, and nothing else names one', () => {
  expect(createSale({ ...holding, userCouponId: '7' }, '1')).toMatchObject({
    sellUserCouponId: '7',
    isClosePosition: true,
  })
  expect(createSale(holding, '1')).not.toHaveProperty('sellUserCouponId')
})

test.each([
  ['299', 'stocks.wholeLots'],
  ['200', undefined],
  ['350', undefined],
])('of 350 shares that are traded in hundreds, %s are sold', (shares, problem) => {
  const inHk = { ...holding, market: 'HK', holdTotal: 350 } as StockHolding
  expect(findProblem(inHk, shares, { lot: '100' })).toBe(problem)
  expect(createSale(inHk, shares, { lot: '100' })?.quantity).toBe(problem ? undefined : shares)
})

test.each([
  ['2.99', 'stocks.couponRest'],
  ['2', undefined],
  ['3', undefined],
])('of 3 shares at 100 that came with a coupon, selling %s is told: %s', (shares, problem) => {
  const given = { ...holding, holdTotal: 3, userCouponType: 'COMPENSATE' } as StockHolding
  expect(findProblem(given, shares, { price: 100 })).toBe(problem)
  expect(findProblem({ ...given, userCouponType: undefined }, shares, { price: 100 })).toBeUndefined()
})

test('no digit of a holding is lost, and Hong Kong sells whole shares', () => {
  expect([sharesDecimals('US', '1234.567891'), sharesDecimals('US', 3), sharesDecimals('HK', 300)]).toEqual([6, 5, 0])
})

test.each([
  ['1000', false],
  ['1000.1', true],
])('%s shares at once need a second look: %s', (quantity, needsIt) =>
  expect(needsSecondLook({ quantity })).toBe(needsIt),
)

test.each([
  [true, 1, 'ct.cancelOrderAndClose'],
  [true, 0, 'ct.closeImmediately'],
  [false, 1, 'ct.cancelOrderAndCloseAfterOpen'],
  [false, 0, 'ct.closeAfterOpen'],
] as const)('market open: %s, orders to cancel: %s', (isTrading, orderCancel, key) => {
  expect(saleButton({ isTrading, info: { orderCancel } })).toBe(key)
})
