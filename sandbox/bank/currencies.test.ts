// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { DepositChange, PayeeRecord } from '../../src/features/fiat/records.ts'
import { bankCurrencies, railsOf } from '../../src/lib/currencies.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let lin: Client
// One sandbox serves all currencies, so accounts, balances and the moved clock carry over from one
// case to the next.
beforeAll(async () => {
  sandbox = await startSandbox()
  lin = await new Client(sandbox.url).signIn(demo)
})
afterAll(() => sandbox.stop())

it.each(bankCurrencies)('an account in %s is opened, paid into, exchanged and paid from', async coin => {
  const find = async () => (await lin.call<BankAccount[]>('getAccountInfo', { coinId: coin })).result[0]
  // The demo user already has some accounts, such as the one in USD; an application is made just
  // for a coin that has none.
  if (!(await find())) {
    await lin.call('applyOpenAccount', { assetTypeId: coin, payCoin: 'USDT' })
    // The new account is looked for after 15 seconds on the sandbox's clock, since opening takes
    // time.
    await lin.steer('clock', { move: 15_000 })
  }
  const { accountId } = (await find())!
  await lin.steer('clock', { move: 60_000 })
  const { result } = await lin.call<DepositChange>('createDeposit', { accountId })
  // The instructions may be one object or a list; wrapping and flattening makes a list of both.
  // Their order must match railsOf too.
  const ways = [result.deposit_source.deposit_instructions].flat().map(({ instruction_type: way }) => way)
  expect(ways).toEqual(railsOf(coin))
  // Money has to come in first, because the exchange and the withdrawal below both draw on this
  // account.
  await lin.steer('bank-deposit', { user: demo.email, coin, amount: 1000 })

  const wish = { coinPair: `USDT${coin}`, baseCoin: 'USDT', targetCoin: coin, amount: '100', isReverse: 1, side: 'buy' }
  const { result: quote } = await lin.call<RfqQuote>('Askrfq', wish)
  // The quote's id ties the exchange to the price that was just asked for.
  expect((await lin.call('fiatExchangeCoin', { exchangeType: 1, qid: quote.rfqId, accountId })).code).toBe(200)

  const payee = {
    coin,
    paymentMethod: railsOf(coin)[0],
    receiverName: 'Mia',
    bankName: 'Bank',
    accountNumber: '55200310',
  }
  expect((await lin.call('createCounterParty', payee)).code).toBe(200)
  // Gives the new payee 5 seconds before it is read back; the withdrawal needs the counterparty id
  // and the payment type from that saved record.
  await lin.steer('clock', { move: 5000 })
  const [saved] = (await lin.call<PayeeRecord[]>('bankAccounts', { type: 0, asset: coin })).result
  const tradePass = await lin.encrypt(demo.pin)
  const order = {
    sourceAccountId: accountId,
    destinationCounterpartyId: saved?.counterpartyId,
    amount: '100',
    tradePass,
  }
  expect((await lin.call('createWithDraw', { ...order, withdrawalRail: saved?.paymentType })).code).toBe(200)
})
