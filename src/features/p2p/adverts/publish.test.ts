/*
 * Checks the rules of a merchant's offer: the range suggested to customers, the first problem
 * found, and the request that is sent. The cases share one valid form and one rule for the coin,
 * and change only what they are about.
 */
import { expect, test } from 'vitest'
import type { C2CSupportedCoin } from '../records'
import { boundsOf, createOffer, findProblem, type OfferForm, startRange } from './publish'

const rule: C2CSupportedCoin = {
  coin: 'USDT',
  coinDecimalCount: 2,
  allCoinCountMin: 10,
  allCoinCountMax: 50_000,
  singleStrokeCoinCountLimitMin: 1,
  singleStrokeCoinCountLimitMax: 500,
}
const form: OfferForm = {
  isSale: true,
  inCoins: true,
  fiat: 'CNY',
  coin: 'USDT',
  price: '7.2',
  total: '100',
  range: ['28', '82'],
  payTypes: [3],
}

test('offers customers the middle of a total, within what one order may be', () => {
  // A fifth of the 90 between the least and the total is 18, which gives 10 + 18 and 100 - 18.
  expect(startRange('100', boundsOf(form, rule))).toEqual(['28', '82'])
  // The fifth is 398 here. The high end would be 1602, but one order may be 500 at most.
  expect(startRange('2000', boundsOf(form, rule))).toEqual(['408', '500'])
  expect(startRange('10', boundsOf(form, rule))).toEqual(['10', '10'])
  expect(startRange('100', boundsOf(form, { coin: 'USDT' })), 'where the platform tells no limits').toEqual([
    '20',
    '80',
  ])
})

// The balance is 100 coins, worth 720 at the price of 7.2. With a price of 7.001 the least of 10
// coins costs 70.01, so 70 is too little.
test.each<[string, Partial<OfferForm>, string | undefined]>([
  ['all of the balance, at the merchant’s own price', { inCoins: false, total: '720' }, undefined],
  ['a cent more than that', { inCoins: false, total: '720.01' }, 'balance'],
  ['more coins than there are', { total: '100.01' }, 'balance'],
  ['a purchase above the balance', { isSale: false, total: '5000' }, undefined],
  ['too little', { total: '9' }, 'least'],
  ['too much', { total: '60000' }, 'most'],
  ['the least in money, rounded up as the coins it buys are', { inCoins: false, price: '7.001', total: '70' }, 'least'],
  ['no price', { price: '0' }, 'price'],
  ['limits up to all of it', { total: '60', range: ['20', '60'] }, undefined],
  ['a customer who may take more than there is', { total: '59', range: ['20', '60'] }, 'range'],
  ['a customer who may take too little', { range: ['0.5', '60'] }, 'range'],
  ['nobody can pay', { payTypes: [] }, 'methods'],
])('judges %s', (_, change, problem) => {
  const changed = { ...form, ...change }
  expect(findProblem(changed, boundsOf(changed, rule), '100')).toBe(problem)
})

// Only a sale needs the balance, and this form is one.
test('says that the balance is unknown, not that it is too small', () => {
  expect(findProblem(form, boundsOf(form, rule), undefined)).toBe('unknownBalance')
})

test('sends the price as a number, and limits in the unit of the total', () => {
  expect(createOffer({ ...form, inCoins: false, total: '720', range: ['100', '500'] })).toMatchObject({
    type: 1,
    price: 7.2,
    sellAmount: '720',
    limitMinAmount: '100',
    limitMaxAmount: '500',
  })
})
