/*
 * A mocked platform reply drives the bank store, with a fresh store for each test. The cases cover
 * when an account counts as opened and how long an accepted step outweighs the platform's older
 * status.
 */
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { useBank } from './bank'

beforeEach(() => setActivePinia(createPinia()))
afterEach(() => vi.useRealTimers())

const answer = (result: { status: number; manualStatus?: number }, code = 200) =>
  Promise.resolve({ code, msg: 'Not now', result: { asset: '', type: 0, ...result } })

// Undefined stands apart from false: a refused or absent reply leaves the earlier application in
// place, so nothing can be said about the account.
test.each([
  ['opened', answer({ status: 2 }), true],
  ['opened by the staff', answer({ status: 5, manualStatus: 12 }), true],
  ['applied for', answer({ status: 1 }), false],
  ['refused an answer', answer({ status: 1 }, 500), undefined],
  ['without an answer', Promise.resolve(undefined), undefined],
])('a bank account that is %s', async (_, reply, isOpened) => {
  const bank = useBank()
  // What was known before says nothing about now.
  bank.application = { status: 1 }
  vi.spyOn($api, 'applicationStatus').mockReturnValue(reply)
  expect(await bank.checkOpened()).toBe(isOpened)
})

// The columns are the platform's next status, the milliseconds waited and the status expected.
// 61,000 is just past the store's 60,000 limit.
test.each([
  ['the platform says so too', 1, 0, 1],
  ['the platform has gone further', 4, 0, 4],
  ['a minute has passed without any sign of it', 0, 61_000, 0],
])('what was accepted counts at once, until %s', async (_, later, wait, status) => {
  vi.useFakeTimers()
  const bank = useBank()
  const answers = vi.spyOn($api, 'applicationStatus').mockReturnValue(answer({ status: 0 }))
  await bank.ask()
  bank.accept({ status: 1 })
  await bank.ask()
  expect(bank.application?.status).toBe(1)
  answers.mockReturnValue(answer({ status: later }))
  vi.advanceTimersByTime(wait)
  await bank.ask()
  expect(bank.application?.status).toBe(status)
  // Status 0 shows again only if the accepted step was truly dropped, not merely hidden by an
  // equal status.
  answers.mockReturnValue(answer({ status: 0 }))
  await bank.ask()
  expect(bank.application?.status, 'and no longer').toBe(0)
})
