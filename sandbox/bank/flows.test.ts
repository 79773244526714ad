// @vitest-environment node
import { expect, it } from 'vitest'
import type { PagedResult } from '../../src/api/rows.ts'
import type { FundFlowDetail, FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { TransferAccount } from '../../src/money/bank/transfer-records.ts'
import type { FundsTransaction } from '../../src/money/records/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { startSandbox } from '../frame/server.ts'

it('tells every movement of a bank account to its owner alone, and gives a voucher only where one exists', async () => {
  const { url, stop } = await startSandbox()
  const lin = await new Client(url).signIn(demo)
  const mara = await new Client(url).signIn(friend)
  // A page of 50 is meant to hold the whole history, as the sums below need every row.
  const list = async (client: Client, body = {}) =>
    (await client.call<PagedResult<FundFlowRecord>>('fundFlowPage', { pageNum: 1, pageSize: 50, ...body })).result.data
  const all = await list(lin)
  expect(new Set(all.map(({ flowType }) => flowType))).toEqual(new Set([1, 2, 3, 4, 5]))
  // Status 6 is a finished movement. Those still on their way are left out, as the balance doesn't
  // hold them yet.
  const booked = all.filter(({ status }) => status === 6)
  expect(booked.reduce((sum, { changeAmount }) => sum + Number(changeAmount), 0)).toBeCloseTo(8450.75, 6)
  // Rows come newest first, so the balance after the first finished one is the present balance.
  expect(booked[0]?.endAmount).toBe('8450.75')
  expect(await list(mara)).toEqual([])

  // A range of one day holds that day whole.
  const day = Math.floor(new Date((all[3]?.ctime ?? 0) * 1000).setHours(0, 0, 0, 0) / 1000)
  // Start and end are the same local midnight in seconds. The server adds 86,400 to the end, so
  // the range runs up to the next midnight, which is itself left out.
  expect(await list(lin, { timeAtStart: day, timeAtEnd: day })).toContainEqual(all[3])

  // Returns the HTTP status and the first five characters, enough to tell a PDF, which starts with
  // "%PDF-", from a refusal in JSON. Both come with HTTP status 200.
  const voucher = async ({ id, flowType: type }: FundFlowRecord) => {
    const { result } = await lin.call<FundFlowDetail>('fundFlowDetail', { id, type })
    const address = `${url}/blockchain/zelvora/appApi/railWithdraw/remittanceVoucherPdf?id=${result.transactionId}`
    const reply = await fetch(address, { headers: { ...lin.signature(), Authorization: lin.token } })
    return `${reply.status} ${(await reply.text()).slice(0, 5)}`
  }
  const abroad = all.filter(({ detailType }) => detailType === 'bank.detail.title.outTransferExternal')
  expect(await Promise.all(abroad.map(voucher))).toEqual(['200 {"cod', '200 %PDF-'])

  // What is on its way arrives or fails with time.
  const coming = all.filter(({ status }) => status === 1).map(({ id }) => id)
  await lin.steer('clock', { move: 9 * 60 * 60_000 })
  const later = (await list(lin)).filter(({ id }) => coming.includes(id))
  // The balance rises by 1250, from 8450.75 to 9700.75. The failed row adds nothing and shows that
  // same balance.
  expect(later.map(({ status, endAmount }) => [status, endAmount])).toEqual([
    [6, '9700.75'],
    [7, '9700.75'],
  ])
  await stop()
})

it('tells of a transfer that fails on its way in both accounts, and gives the money back', async () => {
  const { url, stop } = await startSandbox()
  const lin = await new Client(url).signIn(demo)
  const account = async () => (await lin.call<BankAccount[]>('getAccountInfo')).result[0]!
  // Reads the latest row on each side of the transfer, the bank account's and the funds balance's,
  // to compare them in one step.
  const newest = async () => {
    const bank = await lin.call<PagedResult<FundFlowRecord>>('fundFlowPage', { pageNum: 1, pageSize: 1 })
    const funds = await lin.call<PagedResult<FundsTransaction>>('searchFundsTransactionList', { pageNum: 1 })
    const [flow, movement] = [bank.result.data[0], funds.result.data[0]]
    return [flow?.changeAmount, flow?.status, movement?.amount, movement?.status]
  }
  const { accountId, availableBalance } = await account()
  const { result } = await lin.call<TransferAccount>('getTransferAccount', { email: demo.email, coin: 'USD' })
  // Must be set before the transfer is sent, so that it stays on its way for 60 seconds and then
  // fails.
  await lin.steer('bank-delay', { length: 60_000, fails: true })
  const ends = { sourceAccountId: accountId, destinationCounterpartyId: result.uidTo, uidTo: result.uidTo }
  await lin.call('qxTransferRail', { type: 4, coinSymbol: 'USD', amount: '100', ...ends })
  // The two sides use different codes: on its way is 1 for the bank and 2 for the funds, and
  // failed is 7 and 4.
  expect(await newest()).toEqual(['-100', 1, '100', 2])
  // The 100 leaves the available balance at once: 8450.75 less 100 is 8350.75.
  expect((await account()).availableBalance).toBe('8350.75')
  await lin.steer('clock', { move: 61_000 })
  // Both rows keep their amounts after the failure and change their status; the money's return
  // adds no newer row on top.
  expect(await newest()).toEqual(['-100', 7, '100', 4])
  expect((await account()).availableBalance).toBe(availableBalance)
  await stop()
})
