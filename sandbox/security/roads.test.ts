// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { PayeeRecord } from '../../src/features/fiat/records.ts'
import type { C2CAdvert } from '../../src/features/p2p/records.ts'
import type { TransferAccount } from '../../src/money/bank/transfer-records.ts'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { bankAccounts } from '../bank/accounts.ts'
import { Client, type Reply } from '../client.ts'
import { demo, friend } from '../demo.ts'
import type { User } from '../frame/index.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

/**
 * Filled anew by beforeEach for every test, since the roads spend money and replace secrets that
 * the next row counts on. The road functions below read these variables only when they are called.
 */
let sandbox: Sandbox
let lin: Client
let mara: Client
let people: { lin: User; mara: User }
beforeEach(async () => {
  sandbox = await startSandbox()
  ;[lin, mara] = await Promise.all([demo, friend].map(user => new Client(sandbox.url).signIn(user)))
  await lin.steer('bank-account', { user: friend.email, coin: 'USD' })
  const { byEmail } = sandbox.world.people
  // byEmail has been taken off its object, so it has to be bound again to keep its this.
  const find = byEmail.bind(sandbox.world.people)
  people = { lin: find(demo.email)!, mara: find(friend.email)! }
})
afterEach(() => sandbox.stop())

/**
 * Both are optional because the test walks a road with neither proof, with one and with both. A
 * road that ignores them depends on what the session itself has passed.
 */
interface Proofs {
  tradePass?: string
  /** Mailed, and passed as a check. */
  code?: string
}
type Road = (proofs: Proofs) => Promise<Reply>

const address = 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE'
const usd = { coinSymbol: 'USD', amount: '5' }
/**
 * Looked up at call time, as people is still unset when the table is built.
 */
const bankOf = (user: User) => bankAccounts(user).find(({ coin }) => coin === 'USD')?.id
/**
 * Prices 0.001 BTC that Lin sells and returns the id that an order or a payment then names. With
 * sendTo the target is USDT and the destination travels inside the quote as JSON, so addOrder
 * carries just the id and the PIN. Without it the target is USD.
 */
const quote = async (sendTo?: object) => {
  const { result } = await lin.call<RfqQuote>('Askrfq', {
    ...{ baseCoin: 'BTC', targetCoin: sendTo ? 'USDT' : 'USD', amount: '0.001', isReverse: 0, side: 'sell' },
    ...(sendTo && { transferOut: 1, transferJsonStr: JSON.stringify({ symbol: 'USDT', ...sendTo }) }),
  })
  return result.rfqId
}

/** An order in the P2P market by which Lin sells to Mara, who says that she has paid. */
async function sale(): Promise<string> {
  const search = { pageNum: 1, pageSize: 50, type: 0, faitType: 'CNY', coin: 'USDT' }
  const { result } = await lin.call<{ data: C2CAdvert[] }>('shopOrderList', search)
  const shopOrderId = result.data.find(({ shopName }) => shopName.startsWith('Mara'))?.orderNo
  const order = await lin.call<string>('c2cOrderCreate', { shopOrderId, operType: 1, amount: '200', payType: 3 })
  await mara.call('c2corderalreadyPaid', { orderNo: order.result })
  return order.result
}

/** What each outcome takes, and every road that leads there. */
const outcomes: [string, ('the PIN' | 'a check')[], Record<string, Road>][] = [
  [
    'coins at an address',
    ['the PIN', 'a check'],
    {
      'a withdrawal': ({ tradePass }) =>
        lin.call('withdraw', {
          ...{ withdrawType: 2, symbol: 'USDT', network: 'TRC20', address, amount: '20', fee: '1', tradePass },
        }),
      'a sale': async ({ tradePass }) =>
        lin.call('addOrder', {
          requestForQuoteId: await quote({ withdrawType: 2, network: 'TRC20', address }),
          tradePass,
        }),
    },
  ],
  [
    'money with another user',
    ['the PIN'],
    {
      'a transfer of coins': ({ tradePass }) =>
        lin.call('withdraw', { withdrawType: 3, symbol: 'USDT', token: friend.email, amount: '5', tradePass }),
      'a sale': async ({ tradePass }) =>
        lin.call('addOrder', {
          requestForQuoteId: await quote({ withdrawType: 3, token: friend.email }),
          tradePass,
        }),
      'a P2P sale': async ({ tradePass }) => lin.call('c2cOrderConfirmReceipt', { orderNo: await sale(), tradePass }),
      'a payment': ({ tradePass }) => lin.call('createQxTransfers', { ...usd, uidTo: people.mara.uid, tradePass }),
      'a payment from the bank': async ({ tradePass }) => {
        // The uidTo comes from the answer to getTransferAccount rather than from people. Both
        // account ids are Lin's own, so uidTo alone says who gets the money.
        const { frontUid } = people.mara
        const { result } = await lin.call<TransferAccount>('getTransferAccount', { frontUid, coin: 'USD' })
        const own = bankOf(people.lin)
        const ends = { sourceAccountId: own, destinationCounterpartyId: own, uidTo: result.uidTo }
        return lin.call('qxTransferRail', { ...usd, ...ends, type: 4, tradePass })
      },
      'a payment in another currency': async ({ tradePass }) =>
        lin.call('qxTransferRailDifferentCoin', {
          ...{ rfqId: await quote(), type: 1, uidTo: people.mara.uid, tradePass },
        }),
    },
  ],
  [
    "money in somebody's bank account",
    ['the PIN'],
    {
      'a payment from the bank': ({ tradePass }) => {
        const ends = { sourceAccountId: bankOf(people.lin), destinationCounterpartyId: bankOf(people.mara) }
        return lin.call('createTransfers', { ...ends, amount: '5', tradePass })
      },
      'a payment from the balance': ({ tradePass }) => {
        // Both ends name Mara's account while uidTo names Lin, the reverse of type 4 above, where
        // both ends are Lin's and uidTo is Mara's.
        const theirs = bankOf(people.mara)
        const ends = { sourceAccountId: theirs, destinationCounterpartyId: theirs, uidTo: people.lin.uid }
        return lin.call('qxTransferRail', { ...usd, ...ends, type: 3, tradePass })
      },
      'a payment in another currency': async ({ tradePass }) =>
        lin.call('qxTransferRailDifferentCoin', {
          ...{ rfqId: await quote(), type: 3, toAccountId: bankOf(people.mara), tradePass },
        }),
      'a payment to another bank': async ({ tradePass }) => {
        // The payee is whichever comes first in the list. Its id and payment type are read from
        // the same record, so that the rail belongs to that payee. An empty list would throw at
        // the destructuring.
        const { result } = await lin.call<PayeeRecord[]>('bankAccounts', { type: 0, asset: 'USD' })
        const { counterpartyId, paymentType } = result[0]!
        return lin.call('createWithDraw', {
          ...{ sourceAccountId: bankOf(people.lin), destinationCounterpartyId: counterpartyId },
          ...{ withdrawalRail: paymentType, amount: '5', tradePass },
        })
      },
    },
  ],
  [
    'a new login password',
    ['a check'],
    {
      'the security centre': async () =>
        lin.call('changePassword', { passwordType: 'LOGIN', newPassword: await lin.encrypt('Another-2027') }),
      'the older page': () => lin.call('setLoginPassword', { password: 'Another-2027' }),
      'a mailed code': ({ code }) =>
        lin.call('changePasswordByEmail', { email: demo.email, password: 'Another-2027', captcha: code }),
    },
  ],
  [
    'a new PIN',
    ['a check'],
    {
      'the security centre': async () =>
        lin.call('changePassword', { passwordType: 'PAY', newPassword: await lin.encrypt('324159') }),
      'a mailed code': ({ code }) =>
        lin.call('changePasswordByEmail', {
          ...{ email: demo.email, password: '324159', passwordType: 'pay', captcha: code },
        }),
    },
  ],
]

/**
 * Flattens the outcomes into one row for each road, 2 + 6 + 4 + 3 + 2 = 17 tests. No road is
 * called yet, so the sandbox and the clients may still be unset.
 */
const table = outcomes.flatMap(([outcome, takes, roads]) =>
  Object.entries(roads).map(([name, road]) => ({ outcome, takes, name, road })),
)

// Tries the proofs from weakest to strongest in one session. A passed check stays with the
// session, so the tries without it have to come first. Roads that take just the PIN succeed twice,
// and the funds have to cover both runs.
it.each(table)('$outcome by $name takes $takes', async ({ takes, road }) => {
  const tradePass = () => lin.encrypt(demo.pin)
  const passCheck = async () => {
    await lin.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
    const code = await lin.codeFor(demo.email)
    // The comparison leaves the code valid, so changePasswordByEmail can take the same one as its
    // captcha.
    await lin.call('emailCodeCompare', { code })
    return code
  }
  // Any code but 200 counts as refused, whatever the reason.
  const isDone = async (proofs: Proofs) => (await road(proofs)).code === 200
  const [needsPin, needsCheck] = [takes.includes('the PIN'), takes.includes('a check')]
  expect(await isDone({}), 'with nothing').toBe(false)
  // A withdrawal to an address also needs a check, so the PIN alone gives false here. A transfer
  // to another user doesn't, so it gives true.
  expect(await isDone({ tradePass: await tradePass() }), 'with the PIN').toBe(!needsCheck)
  const code = await passCheck()
  // Skipped for a new password or PIN, where the check alone is enough and the change would
  // already be made.
  if (needsPin) expect(await isDone({ code }), 'with a check').toBe(false)
  expect(await isDone({ tradePass: await tradePass(), code }), 'with both').toBe(true)
})
