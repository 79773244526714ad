import { beforeEach, expect, test } from 'vitest'
import { counted, inBrackets, labelled, messages, setLocale, t, type TextKey, texts } from './index'

beforeEach(async () => {
  await setLocale('en')
  messages.en = {
    ct: { order: { done: 'Done' } },
    'ct.order.done': 'Overruled',
    'ct.order.size': '{amount} {coin}, {amount} in all',
    'ct.empty': '',
    answers: ['Yes', 'No'],
  }
})

test.each([
  ['ct.order.done', undefined, 'Done'],
  ['ct.order.size', { amount: 0, coin: 'BTC' }, '0 BTC, 0 in all'],
  ['ct.order.size', { coin: 'BTC' }, '-- BTC, -- in all'],
  ['ct.order.size', undefined, '{amount} {coin}, {amount} in all'],
  ['ct.empty', undefined, ''],
  ['ct.order', undefined, 'ct.order'],
  ['护照', undefined, '护照'],
  ['constructor', undefined, 'constructor'],
])('%s with %j reads %j', (key, parameters, text) => {
  expect(t(key as TextKey, parameters)).toBe(text)
})

test('a list is there as a list', () => {
  expect(['answers', 'ct.empty'].map(key => texts(key as TextKey))).toEqual([['Yes', 'No'], []])
})

test.each([
  ['en', 'Price (USD)', 'Balance: 20', 'Orders (2)'],
  ['zh', 'Price（USD）', 'Balance：20', 'Orders（2）'],
])('%s sets marks in its own way', async (language, price, balance, orders) => {
  await setLocale(language)
  expect([inBrackets('Price', 'USD'), labelled('Balance', '20')]).toEqual([price, balance])
  expect([counted('Orders', 2), counted('Orders')]).toEqual([orders, 'Orders'])
})
