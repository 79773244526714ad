import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { useBank } from './bank'

beforeEach(() => setActivePinia(createPinia()))

const answer = (result: object, code = 200) => Promise.resolve({ code, msg: 'Not now', result })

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
