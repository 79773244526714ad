// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { FundFlowDetail, FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let lin: Client
let mara: Client
beforeEach(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
})
afterEach(() => sandbox.stop())

const accounts = async (client: Client, coinId: string) => {
  const { result } = await client.call<BankAccount[]>('getAccountInfo', { coinId })
  return result
}

it('pays another user in their currency at a quote, which serves once', async () => {
  await lin.steer('bank-account', { user: friend.email, coin: 'EUR' })
  const [from] = await accounts(lin, 'USD')
  const [to] = await accounts(mara, 'EUR')
  const wish = { coinPair: 'EURUSD', baseCoin: 'EUR', targetCoin: 'USD', amount: '100', isReverse: 1, side: 'buy' }
  const { result: quote } = await lin.call<RfqQuote>('Askrfq', wish)
  const order = { rfqId: quote.rfqId, type: 2, fromAccountId: from?.accountId, toAccountId: to?.accountId }
  expect((await mara.call('qxTransferRailDifferentCoin', order)).code, 'another user’s quote').toBe(9999)
  expect((await lin.call('qxTransferRailDifferentCoin', order)).code).toBe(200)
  expect((await lin.call('qxTransferRailDifferentCoin', order)).code, 'once').toBe(9999)
  const left = Number(from?.balance) - Number(quote.sellAmount)
  expect(Number((await accounts(lin, 'USD'))[0]?.balance)).toBeCloseTo(left, 2)
  expect((await accounts(mara, 'EUR'))[0]?.balance).toBe(quote.finalAddCoinAmount)
  const { result: flows } = await lin.call<{ data: FundFlowRecord[] }>('fundFlowPage', { pageNum: 1, types: '2' })
  const { result: flow } = await lin.call<FundFlowDetail>('fundFlowDetail', { id: flows.data[0]?.id, type: '2' })
  expect(flow.fiatWithdrawVO).toMatchObject({ payAmount: quote.sellAmount, otherAmount: '100', otherCoin: 'EUR' })
})

it('closes an account only when it is empty, and after a check', async () => {
  const [full] = await accounts(lin, 'USD')
  await lin.steer('bank-account', { user: demo.email, coin: 'GBP' })
  const [empty] = await accounts(lin, 'GBP')
  const close = async (number?: string) => (await lin.call('deleteAccount', { accountNumber: number })).code
  expect([await close(full?.accountNumber), await close(empty?.accountNumber)]).toEqual([400, 16000])
  await lin.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
  await lin.call('emailCodeCompare', { code: await lin.codeFor(demo.email) })
  expect([await close(full?.accountNumber), await close(empty?.accountNumber)]).toEqual([400, 200])
  expect(await accounts(lin, 'GBP')).toEqual([])
})

it('closes no account to which money is on its way', async () => {
  const [from] = await accounts(lin, 'USD')
  await lin.steer('bank-account', { user: demo.email, coin: 'USD' })
  const to = (await accounts(lin, 'USD')).at(-1)
  const close = async () => (await lin.call('deleteAccount', { accountNumber: to?.accountNumber })).code
  expect(await close(), 'only a check is missing').toBe(16000)
  await lin.steer('bank-delay', { length: 60_000 })
  const ends = { sourceAccountId: from?.accountId, destinationCounterpartyId: to?.accountId }
  expect((await lin.call('createTransfers', { assetType: 1, ...ends, amount: '20', memo: '' })).code).toBe(200)
  expect(await close()).toBe(400)
})
