// @vitest-environment node
import Big from 'big.js'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { Ledger, NotEnough } from '../frame/ledger.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

const day = 24 * 60 * 60_000

describe('the ledger', () => {
  const place = { uid: '1', account: 'FUNDS', coin: 'USDT' } as const
  let ledger: Ledger
  beforeEach(() => {
    // The clock stands still at 1000 while the deposit is dated 500, which gives the entries
    // booked later a known place after it.
    ledger = new Ledger(() => 1000)
    ledger.book([{ ...place, amount: '0.3' }], { kind: 'deposit', time: 500 })
  })

  // Plain numbers would make 0.3 - 0.1 into 0.19999999999999998. The moments 999 and 499 lie just
  // before the fee at 1000 and the deposit at 500, so each shows the balance without that entry.
  it('adds exactly and knows every earlier balance', () => {
    ledger.book([{ ...place, amount: '-0.1' }], { kind: 'fee' })
    expect(ledger.balance(place).toFixed()).toBe('0.2')
    expect(ledger.balance(place, 999).toFixed()).toBe('0.3')
    expect(ledger.balance(place, 499).toFixed()).toBe('0')
  })

  it('moves nothing backwards', () => {
    // A negative sum would otherwise draw money from the receiver.
    expect(() => ledger.move(place, { uid: '2', account: 'FUNDS' }, '-0.1', { kind: 'send' })).toThrow('positive')
  })

  it('books all legs or none, and never more than is available', () => {
    // Each debit of 0.2 fits into 0.3 alone, but both make 0.4. The BTC credit stands first, so a
    // ledger that booked leg by leg would leave it behind, and the single holding below rules that
    // out.
    const legs = [
      { ...place, coin: 'BTC', amount: 1 },
      { ...place, amount: '-0.2' },
      { ...place, amount: '-0.2' },
    ]
    expect(() => ledger.book(legs, { kind: 'trade' })).toThrow(NotEnough)
    expect(ledger.holdings('1')).toHaveLength(1)
    // Holding 0.25 of 0.3 leaves 0.05, too little to move 0.1. The balance itself is untouched, so
    // the same move succeeds after the release.
    ledger.hold(place, '0.25', 'order 1')
    expect(() => ledger.move(place, { uid: '2', account: 'FUNDS' }, '0.1', { kind: 'send' })).toThrow(NotEnough)
    ledger.release('order 1')
    ledger.move(place, { uid: '2', account: 'FUNDS' }, '0.1', { kind: 'send' })
    expect(ledger.balance({ ...place, uid: '2' }).toFixed()).toBe('0.1')
  })
})

describe('money on the wire', () => {
  let sandbox: Sandbox
  let client: Client
  // Every test gets a fresh server, because these tests spend money, move the clock and change the
  // password.
  beforeEach(async () => {
    sandbox = await startSandbox()
    client = await new Client(sandbox.url).signIn(demo)
  })
  afterEach(() => sandbox.stop())

  // Asks over the wire for what can be spent, which is less than the balance while a withdrawal is
  // held. Big keeps the differences exact.
  const available = async (coin = 'USDT', from = client) => {
    const reply = await from.call<{ availableBalance: string }>('symbolAvailableBalance', {
      account: 'FUNDS',
      symbol: coin,
    })
    return new Big(reply.result.availableBalance)
  }
  const address = 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE'
  // A withdrawal that would be accepted as it stands, once the check is passed. Changes are spread
  // last, so a test names just the field it wants to be different.
  const order = async (change = {}) => ({
    withdrawType: 2,
    symbol: 'USDT',
    network: 'TRC20',
    address,
    amount: '100',
    fee: '1',
    tradePass: await client.encrypt(demo.pin),
    ...change,
  })

  // Passes the second check by mail: asks for a code, fetches the one sent to the demo user and
  // hands it in. Without this a withdrawal answers 16000.
  const passCheck = async () => {
    await client.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
    await client.call('emailCodeCompare', { code: await client.codeFor(demo.email) })
  }

  it('values all accounts alike in every currency, and ends each series at the present total', async () => {
    // The totals are asked for one after another, so moving prices would make them differ.
    await client.steer('freeze-prices')
    const total = async (convertCoin: string) =>
      (await client.call<{ amount: number }>('amount', { assetType: 0, convertCoin })).result.amount
    const dollars = await total('USD')
    expect(dollars).toBeGreaterThan(10_000)
    expect((await total('HKD')) / dollars).toBeCloseTo(7.8, 2)
    const parts = await client.call<Array<{ amount: number }>>('accountNewChart', { convertCoin: 'USD' })
    // The parts may miss the total by less than 0.5, and the end of each series below by less than
    // 0.05, which leaves room for rounding.
    expect(parts.result.reduce((sum, { amount }) => sum + amount, 0)).toBeCloseTo(dollars, 0)
    for (const timeType of ['day', 'half_year']) {
      const query = { assetType: 0, convertCoin: 'USD', timeType }
      const { result } = await client.call<Array<{ amount: number }>>('assetRecordList', query)
      expect(result.at(-1)?.amount).toBeCloseTo(dollars, 1)
    }
  })

  it('sends a withdrawal once, holds it at first and books it when it has gone', async () => {
    const before = await available()
    // Built once and sent three times, so that the repeat is the same request down to the
    // encrypted PIN.
    const draft = await order()
    expect((await client.call('withdraw', draft)).code, 'it takes a check').toBe(16000)
    await passCheck()
    const first = await client.call<{ transactionId: string }>('withdraw', draft)
    // A repeat answers with the first transaction instead of starting a second one; the difference
    // of 100 below, not 200, confirms it.
    const again = await client.call('withdraw', draft)
    expect(again.result).toEqual(first.result)
    expect((await client.call('withdraw', { ...draft, amount: '50' })).code, 'another one needs the PIN').toBe(14000)
    // The fee of 1 is not taken on top: exactly the amount asked for is held.
    expect(before.minus(await available()).toFixed()).toBe('100')
    const record = async () => (await client.call('getFundsTransactionDetail', first.result)).result
    expect(await record()).toMatchObject({ status: 1 })
    // A minute is well past the ten seconds after which the withdrawal is finished.
    await client.steer('clock', { move: 60_000 })
    const left = before.minus(100).toFixed()
    expect(await record()).toMatchObject({ status: 3, balance: expect.stringContaining(left) })
    // The hold has given way to a booking of the same size, so what is available has not changed
    // again.
    expect(before.minus(await available()).toFixed()).toBe('100')
  })

  it('gives the money of a withdrawal back that is turned down', async () => {
    const before = await available()
    await passCheck()
    // The ending of this address makes the sandbox turn the withdrawal down after six seconds. The
    // money is held until then and comes back in full.
    const { result } = await client.call<{ transactionId: string }>(
      'withdraw',
      await order({ address: `${address}dead` }),
    )
    expect(before.minus(await available()).toFixed()).toBe('100')
    await client.steer('clock', { move: 60_000 })
    expect((await client.call('getFundsTransactionDetail', result)).result).toMatchObject({ status: 4 })
    expect((await available()).eq(before)).toBe(true)
  })

  // The changes are functions because encrypting needs the client, which exists only once the
  // setup of the test has run.
  it.each([
    ['a wrong PIN', async () => ({ tradePass: await client.encrypt('111222') }), 14000],
    ['more than there is', async () => ({ amount: '99999999' }), 50000],
    ['a negative amount', async () => ({ amount: '-5' }), 400],
    ['a network that the coin lacks', async () => ({ network: 'BTC' }), 400],
    ['less than the least', async () => ({ amount: '2' }), 400],
    ['a fee that is no longer right', async () => ({ fee: '0.5' }), 400],
  ])('refuses %s and moves nothing', async (_, change, code) => {
    const before = await available()
    // The check is passed first, so the code that comes back is due to the changed field and not
    // to a missing check.
    await passCheck()
    expect((await client.call('withdraw', await order(await change()))).code).toBe(code)
    expect((await available()).eq(before)).toBe(true)
  })

  it('pauses withdrawals for a day after a change of password', async () => {
    await passCheck()
    await client.call('changePassword', {
      newPassword: await client.encrypt('another-password'),
      passwordType: 'LOGIN',
      changeType: 'update',
    })
    // The same order that is refused here goes through below, once a day has gone by and the check
    // has been passed anew.
    expect((await client.call('withdraw', await order())).code).toBe(14000)
    await client.steer('clock', { move: day })
    await passCheck()
    expect((await client.call('withdraw', await order())).code).toBe(200)
  })

  it('moves money between users, and both see it in their records', async () => {
    const other = await new Client(sandbox.url).signIn(friend)
    const before = await available('USDT', other)
    // A transfer to another user names the receiver by mail address and needs no network. The fee
    // left over from the standard order is not deducted: all 12.5 arrive.
    await client.call('withdraw', await order({ withdrawType: 3, token: friend.email, network: null, amount: '12.5' }))
    expect((await available('USDT', other)).minus(before).toFixed()).toBe('12.5')
    const { result } = await other.call<{ data: unknown[] }>('searchFundsTransactionList', { pageNum: 1, pageSize: 20 })
    expect(result.data[0]).toMatchObject({ amount: '12.5', coinSymbol: 'USDT', status: 3 })
  })

  it('deletes no account that still holds money', async () => {
    expect((await client.call('deactivateAccount')).code).toBe(400)
    // The session still works, so the refusal has neither removed the user nor signed them out.
    expect((await client.call('getUserInfo')).status).toBe(200)
  })
})
