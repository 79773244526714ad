import { expect, it } from 'vitest'
import type { C2CAdvert, C2CPayInfo, PayType } from '../records'
import { choosePayType, countUp, createWish, decimalsOf, findProblem, largestEntry, summarize } from './take'

const sale: C2CAdvert = {
  orderNo: 'A1',
  shopId: '7',
  shopName: 'Shop',
  type: 1,
  coin: 'USDT',
  fait: 'CNY',
  price: '7.3',
  countNum: '900',
  minAmount: '100',
  maxAmount: '5000.999',
  coinMin: '13.7',
  coinMax: '684.9315',
  payTypeList: [1, 3],
}
const purchase: C2CAdvert = { ...sale, type: 0 }
const means = (available?: string) => ({ decimals: 2, available })
const entry = (amount: string, inCoins = false) => ({ amount, inCoins, payType: 3 as PayType })

it.each([
  ['10 / 3', 10 / 3, 2, '3.34'],
  ['a half', 1.25, 2, '1.25'],
  ['a half with one decimal', 1.25, 1, '1.3'],
  ['a next digit of 0, whatever follows', 1.201, 1, '1.2'],
  ['nothing to round', 0.57, 2, '0.57'],
])('rounds up what a buyer gets: %s', (_, value, decimals, expected) => {
  expect(countUp(value, decimals)).toBe(expected)
})

it.each([
  ['a buyer by money', sale, entry('750'), { coins: '102.74', money: '750' }],
  ['a buyer by coins', sale, entry('95.55', true), { coins: '95.55', money: '697.52' }],
  ['a seller by money', purchase, entry('750'), { coins: '102.73', money: '750' }],
  ['a seller by coins', purchase, entry('95.55', true), { coins: '95.55', money: '697.51' }],
])('tells both sides of the trade at the price of the offer: %s', (_, offer, form, sides) => {
  expect(summarize(offer, form, means('1000'))).toEqual(sides)
})

it.each([
  ['below the least', sale, entry('99.99'), undefined, 'least'],
  ['exactly the least', sale, entry('100'), undefined, undefined],
  ['above the most', sale, entry('5001'), undefined, 'most'],
  ['more than the coins are worth at this price', purchase, entry('731'), '100', 'balance'],
  ['all that the coins are worth', purchase, entry('730'), '100', undefined],
  ['more coins than there are', purchase, entry('100.01', true), '100', 'balance'],
])('judges an entry: %s', (_, offer, form, available, problem) => {
  expect(findProblem(offer, form, means(available))).toBe(problem)
  expect(createWish(offer, form, means(available)) === undefined).toBe(problem !== undefined)
})

it('sells nothing while the balance or the account to be paid into is unknown', () => {
  expect(createWish(purchase, entry('700'), means())).toBeUndefined()
  expect(createWish(purchase, { ...entry('700'), payType: undefined }, means('900'))).toBeUndefined()
})

it.each([
  ['a buyer by money', sale, false, undefined, '5000.99'],
  ['a buyer by coins, cut to what the coin has', sale, true, undefined, '684.93'],
  ['a seller with less than the offer takes', purchase, false, '50.129', '365.94'],
  ['a seller whose coins are unknown', purchase, true, undefined, undefined],
])('knows the largest entry: %s', (_, offer, inCoins, available, expected) => {
  expect(largestEntry(offer, inCoins, means(available))).toBe(expected)
})

it('buys from an offer that names no way of payment, and sells to none', () => {
  const nameless = { payTypeList: [] }
  const form = { ...entry('700'), payType: undefined }
  expect(createWish({ ...sale, ...nameless }, form, means())).toMatchObject({ amount: '700', payType: '' })
  expect(createWish({ ...purchase, ...nameless }, form, means('900'))).toBeUndefined()
})

it('counts a coin whose decimals nobody told as finely as its smallest order', () => {
  expect([sale, { ...sale, coinMin: '0.000143' }].map(offer => decimalsOf(offer, undefined))).toEqual([2, 6])
})

it('sends what it shows', () => {
  expect(createWish(purchase, entry('95.55', true), means('900'))).toEqual({
    shopOrderId: 'A1',
    payType: 3,
    operType: 0,
    countNum: '95.55',
    canGetAmount: 697.51,
  })
})

const saved: C2CPayInfo = { accountWx: 'lin', bankCode: '6228' }
it.each([
  ['the first that is saved', { bankCode: '6228' }, {}, 3],
  ["the user's own choice on every return", saved, { chosen: 3 }, 3],
  ['nothing in place of a choice that is no longer saved', { accountWx: 'lin' }, { chosen: 3 }, undefined],
  ['one that was just added', saved, { chosen: 1, added: 3 }, 3],
  ['not one that the offer does not take', saved, { chosen: 3, added: 12 }, 3],
  ['none that is not saved', {}, {}, undefined],
] as const)('is paid into %s', (_, info, wishes, expected) => {
  expect(choosePayType(purchase, info, wishes)).toBe(expected)
})
