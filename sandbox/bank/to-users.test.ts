// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { PayeeRecord } from '../../src/features/fiat/records.ts'
import type { FundFlowDetail, FundFlowRecord } from '../../src/money/bank/flows/records.ts'
import type { BankAccount } from '../../src/money/bank/records.ts'
import type { TransferAccount } from '../../src/money/bank/transfer-records.ts'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import type { OperationAddress } from '../frame/index.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let lin: Client
let mara: Client
// The tests change balances and the bank's delay, so they do not share a sandbox. The semicolon
// before the bracket keeps it from being read as an index into the result of startSandbox().
beforeEach(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
})
afterEach(() => sandbox.stop())

/**
 * Reads the world directly, which works because the sandbox runs in the same process as the test.
 */
const uidOf = ({ email }: { email: string }) => sandbox.world.people.byEmail(email)!.uid
/**
 * Balances are read through the API, so the tests see what the app would see.
 */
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
  // Type 2 goes from bank account to bank account, so both ends are named by account id.
  const order = { rfqId: quote.rfqId, type: 2, fromAccountId: from?.accountId, toAccountId: to?.accountId }
  // The PIN is encrypted anew for each attempt and comes out different, so a second payment is a
  // new request and not a repetition of the first.
  const pay = async (client: Client, { pin }: { pin: string }) =>
    (await client.call('qxTransferRailDifferentCoin', { ...order, tradePass: await client.encrypt(pin) })).code
  // Mara sends her own, correct PIN, so what fails here is the quote and not the PIN.
  expect(await pay(mara, friend), 'another user’s quote').toBe(9999)
  expect(await pay(lin, demo)).toBe(200)
  expect(await pay(lin, demo), 'once').toBe(9999)
  const left = Number(from?.balance) - Number(quote.sellAmount)
  expect(Number((await accounts(lin, 'USD'))[0]?.balance)).toBeCloseTo(left, 2)
  // Her account was opened for this test and holds nothing else, so the balance has to equal the
  // quoted sum to the last digit.
  expect((await accounts(mara, 'EUR'))[0]?.balance).toBe(quote.finalAddCoinAmount)
  const { result: flows } = await lin.call<{ data: FundFlowRecord[] }>('fundFlowPage', { pageNum: 1, types: '2' })
  // The first flow on the page has to be the payment just made.
  const { result: flow } = await lin.call<FundFlowDetail>('fundFlowDetail', { id: flows.data[0]?.id, type: '2' })
  expect(flow.fiatWithdrawVO).toMatchObject({ payAmount: quote.sellAmount, otherAmount: '100', otherCoin: 'EUR' })
})

it('pays nobody without the right payment PIN', async () => {
  await lin.steer('bank-account', { user: friend.email, coin: 'USD' })
  const [[own], [theirs]] = await Promise.all([accounts(lin, 'USD'), accounts(mara, 'USD')])
  const { result: payee } = await lin.call<TransferAccount>('getTransferAccount', { email: friend.email, coin: 'USD' })
  const { result: payees } = await lin.call<PayeeRecord[]>('bankAccounts', { type: 0, asset: 'USD' })
  const wish = { coinPair: 'EURUSD', baseCoin: 'EUR', targetCoin: 'USD', amount: '10', isReverse: 1, side: 'buy' }
  const { result: quote } = await lin.call<RfqQuote>('Askrfq', wish)
  const [from, sum] = [own?.accountId, { coinSymbol: 'USD', amount: '100' }]
  // Five ways to pay someone else. For type 4 the payer's bank account stands as source and
  // destination, and the payee is named by uidTo: a funding account id in one order, the plain uid
  // in the other.
  const payments: [OperationAddress, object][] = [
    ['createQxTransfers', { ...sum, uidTo: payee.uidTo }],
    ['createTransfers', { ...sum, sourceAccountId: from, destinationCounterpartyId: theirs?.accountId }],
    ['qxTransferRail', { ...sum, type: 4, sourceAccountId: from, destinationCounterpartyId: from, uidTo: payee.uidTo }],
    ['qxTransferRailDifferentCoin', { rfqId: quote.rfqId, type: 4, fromAccountId: from, uidTo: uidOf(friend) }],
    [
      'createWithDraw',
      {
        ...{ sourceAccountId: from, destinationCounterpartyId: payees[0]?.counterpartyId, amount: '100' },
        withdrawalRail: payees[0]?.paymentType,
      },
    ],
  ]
  const { ledger } = sandbox.world
  // One string for what is available in all the user's places, so a change in a single one shows
  // without working out sums.
  const all = () => JSON.stringify(ledger.holdings(uidOf(demo)).map(place => ledger.available(place)))
  for (const [name, order] of payments) {
    const before = all()
    const pay = async (fields: object) => (await lin.call(name, { ...order, ...fields })).code
    // The elements are evaluated from left to right, so the balances are compared after both
    // refused attempts.
    expect([await pay({}), await pay({ tradePass: await lin.encrypt('111222') }), all() === before], name).toEqual([
      14000,
      14000,
      true,
    ])
    // Encrypted once and kept: the repetition below has to carry the very same string, which a
    // second encryption would not give.
    const tradePass = await lin.encrypt(demo.pin)
    expect([await pay({ tradePass }), all() === before], name).toEqual([200, false])
    const after = all()
    // The same request again gets a success but moves no money. With another memo it is a new
    // payment, and the used PIN string no longer serves.
    expect([await pay({ tradePass }), all() === after], `${name} that arrives twice`).toEqual([200, true])
    expect(await pay({ tradePass, memo: 'another payment' }), `${name} with a PIN that has paid`).toBe(14000)
  }
})

it('closes an account only when it is empty, and after a check', async () => {
  const [full] = await accounts(lin, 'USD')
  await lin.steer('bank-account', { user: demo.email, coin: 'GBP' })
  const [empty] = await accounts(lin, 'GBP')
  const close = async (number?: string) => (await lin.call('deleteAccount', { accountNumber: number })).code
  // The balance is looked at before the check, so the full account gives 400 and the empty one
  // gets as far as 16000.
  expect([await close(full?.accountNumber), await close(empty?.accountNumber)]).toEqual([400, 16000])
  await lin.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
  await lin.call('emailCodeCompare', { code: await lin.codeFor(demo.email) })
  // Passing the check opens the way for the empty account but does not excuse the money in the
  // full one.
  expect([await close(full?.accountNumber), await close(empty?.accountNumber)]).toEqual([400, 200])
  expect(await accounts(lin, 'GBP')).toEqual([])
})

it('closes no account to which money is on its way', async () => {
  const [from] = await accounts(lin, 'USD')
  await lin.steer('bank-account', { user: demo.email, coin: 'USD' })
  // Relies on the account just opened being the last in the list.
  const to = (await accounts(lin, 'USD')).at(-1)
  const close = async () => (await lin.call('deleteAccount', { accountNumber: to?.accountNumber })).code
  // Shows that the account could otherwise be closed, so the 400 at the end comes from the
  // transfer alone.
  expect(await close(), 'only a check is missing').toBe(16000)
  // A minute is long enough for the transfer to be still under way when the test ends.
  await lin.steer('bank-delay', { length: 60_000 })
  const ends = { sourceAccountId: from?.accountId, destinationCounterpartyId: to?.accountId }
  // Both accounts belong to the same user, so no PIN is sent.
  expect((await lin.call('createTransfers', { assetType: 1, ...ends, amount: '20', memo: '' })).code).toBe(200)
  expect(await close()).toBe(400)
})
