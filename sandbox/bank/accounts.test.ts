// @vitest-environment node
import { expect, it } from 'vitest'
import type { BankAccount } from '../../src/money/bank/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'

it('shows users their own bank accounts, with what lies in the ledger', async () => {
  const { url, stop } = await startSandbox()
  const lin = await new Client(url).signIn(demo)
  const mara = await new Client(url).signIn(friend)
  const find = async (client: Client, body = {}) => (await client.call<BankAccount[]>('getAccountInfo', body)).result
  const [account] = await find(lin, { coinId: 'USD', convertCoin: 'HKD' })
  expect(account).toMatchObject({ coin: 'USD', remark: 'Savings', balance: '8450.75', availableBalance: '8450.75' })
  // 8450.75 USD comes to more than 60,000 HKD at any rate above about 7.1, so the test doesn't
  // depend on an exact price.
  expect(Number(account!.convertBalance)).toBeGreaterThan(60_000)
  expect(await find(lin, { coinId: 'EUR' })).toEqual([])
  // Asking for the number of another user's account gives an empty list, just as an unknown coin
  // does, and no error.
  expect(await find(mara, { accountNumber: account!.accountNumber })).toEqual([])
  await stop()
})
