/*
 * Checks how a transfer request is put together from a direction, a broker, an account number and
 * an owner, and how brokers are searched.
 */
import { expect, test } from 'vitest'
import { brokers, findBrokers } from './brokers'
import { createRequest } from './transfer'

const tiger = { nameEn: 'Tiger Brokers', nameCn: '老虎证券' }

test('shares that come in leave the broker, shares that go out arrive there', () => {
  // Each side is a name and an account; at the platform the owner's name stands for the account.
  const broker = ['Tiger Brokers', 'U123']
  const here = ['Zelvora', 'Lin Chen']
  for (const [direction, from, to] of [
    ['in', broker, here],
    ['out', here, broker],
  ] as const) {
    const request = createRequest(direction, tiger, 'U123', 'Lin Chen')
    expect(request?.direction).toBe(direction)
    expect([request?.fromName, request?.fromAccount]).toEqual(from)
    expect([request?.toName, request?.toAccount]).toEqual(to)
  }
})

test.each([
  ['', 'Lin Chen'],
  ['U123', ''],
])('nothing is asked for account %j of %j', (account, owner) => {
  expect(createRequest('in', tiger, account, owner)).toBeUndefined()
})

// The counts hang on the list itself: five English names contain "securities", so adding a broker
// can change them.
test.each([
  ['', brokers.length],
  ['TIGER', 1],
  ['securities', 5],
  ['证券', 14],
  ['nobody', 0],
])('a search for %j finds %i brokers', (text, count) => {
  expect(findBrokers(text)).toHaveLength(count)
})
