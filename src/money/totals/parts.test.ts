/*
 * Checks how the answers for the parts of an account become one, with plain numbers for the
 * changes and ready promises for the replies.
 */
import { expect, test } from 'vitest'
import { joinChanges, joinReplies } from './parts'

test('the share of an account in parts is that of all its money', () => {
  const coins = { incrementAmount: 30, increaseRate: 0.3 }
  const currencies = { incrementAmount: '-10', increaseRate: -0.1 }
  expect(joinChanges([coins], [130])).toEqual(coins)
  // Each part's base is its gain divided by its rate: 30 / 0.3 and -10 / -0.1 give 100 each, so
  // the share is 20 / 200.
  expect(joinChanges([coins, currencies], [130, 90])).toEqual({ incrementAmount: '20', increaseRate: '0.1' })
  expect(joinChanges([null, null], [0, 0])).toEqual({ incrementAmount: '0', increaseRate: 0 })
  // Most of the coins lie in another account now.
  expect(joinChanges([coins, null], [1, 100]).increaseRate).toBe('0.15')
})

test('an account of which one part is unknown is unknown', async () => {
  const reply = Promise.resolve({ code: 200, msg: '', result: 5 })
  const refusal = Promise.resolve({ code: 400, msg: 'No', result: 0 })
  expect(await joinReplies([reply, reply])).toMatchObject({ code: 200, result: [5, 5] })
  // A lost part makes the whole undefined, whereas a refusal keeps its own code and message.
  expect(await joinReplies([reply, Promise.resolve(undefined)])).toBeUndefined()
  expect(await joinReplies([reply, refusal])).toMatchObject({ code: 400, msg: 'No' })
})
