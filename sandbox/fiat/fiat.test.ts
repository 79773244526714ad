// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { DepositChange, DepositInstruction, PayeeRecord } from '../../src/features/fiat/records.ts'
import { numberChecks } from '../../src/features/fiat/payees/formats.ts'
import type { FundFlowDetail, FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import type { FundsTransaction } from '../../src/money/records/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let lin: Client
let account: BankAccount
// The account is read once before each test and kept as the starting point that later balances are
// compared with.
beforeEach(async () => {
  sandbox = await startSandbox()
  lin = await new Client(sandbox.url).signIn(demo)
  account = await load()
})
afterEach(() => sandbox.stop())

/**
 * Asks the server anew each time and takes the first USD account, so a test sees the balance after
 * its last step.
 */
async function load(): Promise<BankAccount> {
  const { result } = await lin.call<BankAccount[]>('getAccountInfo', { coinId: 'USD' })
  return result[0]!
}
const payees = async () => (await lin.call<PayeeRecord[]>('bankAccounts', { type: 0, asset: 'USD' })).result

/**
 * Takes the rail from the payee and encrypts the PIN anew for each payout.
 */
const send = async (payee: PayeeRecord, amount: string) =>
  lin.call('createWithDraw', {
    tradePass: await lin.encrypt(demo.pin),
    sourceAccountId: account.accountId,
    destinationCounterpartyId: payee.counterpartyId,
    withdrawalRail: payee.paymentType,
    amount,
  })

it('sends money to a payee that is active, with its fee, and brings back what a bank refuses', async () => {
  // Relies on the order of the demo payees: the first is active and the third is frozen.
  const [active, , frozen] = await payees()
  expect((await send(frozen!, '100')).code).toBe(400)
  // The next payout takes one second and then fails.
  await lin.steer('payout', { length: 1000, fails: true })
  expect((await send(active!, '100')).code).toBe(200)
  // The 100 and a fee of 3.8 are out of the available money at once, while the payout is still
  // under way.
  expect(Number((await load()).availableBalance)).toBeCloseTo(Number(account.balance) - 103.8, 2)
  await lin.steer('clock', { move: 2000 })
  // Two seconds are past the end of the payout, and the refused money is back together with its
  // fee.
  expect((await load()).availableBalance).toBe(account.availableBalance)
  await lin.steer('payout', { length: 1000 })
  await send(active!, '100')
  await lin.steer('clock', { move: 2000 })
  // This time the payout succeeds, so the balance itself goes down and not only what is available.
  expect(Number((await load()).balance)).toBeCloseTo(Number(account.balance) - 103.8, 2)
})

it('turns money that comes in into the chosen coin, and shows payers where to send it', async () => {
  await lin.call('autoExchangeCoinAccount', { accountId: account.accountId, coin: 'USDT' })
  const balance = async () => {
    const { result } = await lin.call<{ balance: string }>('symbolAvailableBalance', {
      account: 'FUNDS',
      symbol: 'USDT',
    })
    return Number(result.balance)
  }
  const before = await balance()
  await lin.steer('bank-deposit', { user: demo.email, amount: '500', rail: 'ACH' })
  // The 499.5 that came in went straight out again into the exchange, which leaves the bank
  // balance where it was.
  expect((await load()).balance).toBe(account.balance)
  // About 499.5 USDT are expected; the limit of 490 leaves room for the rate.
  expect((await balance()) - before).toBeGreaterThan(490)
  const { result: statement } = await lin.call<{ data: FundsTransaction[] }>('searchFundsTransactionList', {})
  // The newest wallet record leads to the exchange through `relatedId`, the order id that the
  // deposit's conversion gave to both.
  const { result: swap } = await lin.call('b2c2OrderDetail', { orderId: statement.data[0]?.relatedId })
  expect(swap).toMatchObject({ fromCoin: 'USD', fromCoinAmount: '499.5', railAccountId: account.accountId })
  const { result: flows } = await lin.call<{ data: FundFlowRecord[] }>('fundFlowPage', { pageNum: 1, types: '1' })
  const { result: flow } = await lin.call<FundFlowDetail>('fundFlowDetail', { id: flows.data[0]?.id, type: '1' })
  // The flow itself holds 499.5, so the 500 shown to the user is that amount with the fee added
  // back.
  expect(flow.faitDepositVO).toMatchObject({ payAmount: '500', bankFee: '0.5' })

  const { uid } = (await lin.call<{ uid: string }>('getUserInfo')).result
  // This client never signs in, like somebody who was only sent a request for money.
  const visitor = new Client(sandbox.url)
  const ask = (fields: object) =>
    visitor.call<DepositChange>('createDeposit', { accountId: account.accountId, ...fields })
  // Without a sign-in and without a uid there is no owner to look for.
  expect((await ask({})).code).toBe(404)
  const { result } = await ask({ isPayment: 1, uid })
  const instructions = result.deposit_source.deposit_instructions as DepositInstruction[]
  // One set of instructions for each rail of a USD account.
  expect(instructions).toHaveLength(3)
  expect((await ask({ isPayment: 1, uid: '10086999' })).code, 'another user’s name on it').toBe(404)
})

it('gives numbers of accounts that the app’s own form takes for a payee', async () => {
  const { id: accountId } = await lin.steer<{ id: string }>('bank-account', { user: demo.email, coin: 'EUR' })
  // A new account gives no instructions during its first minute, so the clock goes on by two.
  await lin.steer('clock', { move: 120_000 })
  const { result } = await lin.call<DepositChange>('createDeposit', { accountId })
  // Takes the first set for the SEPA one, which holds as long as that rail is listed first for
  // EUR.
  const [sepa] = result.deposit_source.deposit_instructions as DepositInstruction[]
  expect([numberChecks.iban.isRight(sepa?.iban ?? ''), numberChecks.code.isRight(sepa?.swift_bic ?? '')]).toEqual([
    true,
    true,
  ])
})

it('passes on amounts alone in its own name, and not without end', async () => {
  const { uid } = (await lin.call<{ uid: string }>('getUserInfo')).result
  const visitor = new Client(sandbox.url)
  const tell = async (amount: string) => (await visitor.call('sendPayEmail', { uid, coin: 'USD', amount })).code
  // Free text in place of an amount is refused, so a visitor can't put words of their own into a
  // mail that the app sends.
  expect([await tell('You have won. Call us'), await tell('25.50')]).toEqual([400, 200])
  // With the 25.50 from before, these nine make ten valid requests, and the next one is turned
  // down.
  for (let count = 0; count < 9; count++) await tell('1')
  expect(await tell('1')).toBe(13000)

  const url = `${sandbox.url}/h5/#/pagesA/project/fiatDAW/receivePay?uid=${uid}&`
  const ask = async (coin: string) =>
    (await lin.call('sendDepositEmail', { uid: 'ida@example.com', amount: '5', coin, url })).code
  // The coin would appear in the subject as well, so it is checked just like the amount.
  expect([await ask('for a prize'), await ask('USD')]).toEqual([400, 200])
  // Exactly one mail in the inbox also shows that the refused request sent nothing.
  expect(sandbox.world.inbox.of('ida@example.com').map(({ subject }) => subject)).toEqual(['Lin asks you for 5 USD'])
})
