import { createPinia, setActivePinia } from 'pinia'
import { effectScope } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useDeposit } from './use-deposit'

vi.mock('@/api', async original => ({
  ...(await original<object>()),
  $api: {
    supplyCoinList: vi.fn(),
    getAccountInfo: vi.fn(),
    createDeposit: vi.fn(),
    getDepositChannel: vi.fn(),
    getCommissionConfig: vi.fn(),
  },
}))

const reply = <Result>(result: Result) => Promise.resolve({ code: 200, msg: '', result })
const accounts = { USD: ['usd-1', 'usd-2'], EUR: ['eur-1'], GBP: [] as string[] }

/** The bank answers a question for details when the test says so. */
function start(wish: Parameters<typeof useDeposit>[0]) {
  const answers = new Map<string, () => void>()
  vi.mocked($api.supplyCoinList).mockImplementation(() =>
    reply(['USD', 'EUR', 'GBP'].map(coin => ({ coin, coinUrl: '' }))),
  )
  vi.mocked($api.getAccountInfo).mockImplementation(({ coinId }: { coinId?: string } = {}) =>
    reply((accounts[coinId as 'USD'] ?? []).map(accountId => ({ accountId, coin: coinId }) as never)),
  )
  vi.mocked($api.getDepositChannel).mockImplementation(() => reply([]))
  vi.mocked($api.getCommissionConfig).mockImplementation(() => reply([]))
  vi.mocked($api.createDeposit).mockImplementation(
    ({ accountId }) =>
      new Promise(resolve => {
        const details = { instruction_type: 'SWIFT', account_number: accountId } as const
        const result = { id: accountId, deposit_source: { deposit_instructions: details } }
        answers.set(accountId, () => resolve({ code: 200, msg: '', result }))
      }),
  )
  setActivePinia(createPinia())
  useSession().changeIsLogin(true)
  const page = effectScope()
  onTestFinished(() => page.stop())
  const deposit = page.run(() => useDeposit(wish))!
  const shown = () => deposit.instruction.value?.account_number
  return { deposit, answers, shown }
}
const settle = () => new Promise(resolve => void setTimeout(resolve))

test('details belong to the account that is named above them, whatever answers come late', async () => {
  const { deposit, answers, shown } = start({ symbol: 'USD', accountId: 'usd-2' })
  await settle()
  answers.get('usd-2')?.()
  await settle()
  expect(shown()).toBe('usd-2')

  deposit.accountId.value = 'usd-1'
  expect(shown(), 'gone at once').toBeUndefined()
  await settle()
  deposit.coin.value = 'EUR'
  await settle()
  answers.get('eur-1')?.()
  answers.get('usd-1')?.()
  await settle()
  expect([deposit.account.value?.accountId, deposit.change.value?.id, shown()]).toEqual(['eur-1', 'eur-1', 'eur-1'])

  deposit.coin.value = 'GBP'
  await settle()
  expect([deposit.unready.value, deposit.account.value, shown()]).toEqual([undefined, undefined, undefined])
})

test.each([
  ['an account that is closed', { symbol: 'USD', accountId: 'usd-9' }, 'account'],
  ['a currency that the bank no longer takes', { symbol: 'JPY' }, 'coin'],
] as const)('%s leads to the details of no other', async (_, wish, gone) => {
  const { deposit, answers } = start(wish)
  await settle()
  expect([deposit.account.value, answers.size, deposit.unready.value]).toEqual([undefined, 0, undefined])
  expect(deposit.gone[gone].value).toBeTruthy()

  deposit.coin.value = 'EUR'
  await settle()
  expect([deposit.account.value?.accountId, [...answers.keys()]]).toEqual(['eur-1', ['eur-1']])
})
