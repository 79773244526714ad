// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import type { RfqQuote } from '../../src/money/quotes/records.ts'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { fundsRecords } from '../wallet/records.ts'

let sandbox: Sandbox
let lin: Client
beforeEach(async () => {
  sandbox = await startSandbox()
  lin = await new Client(sandbox.url).signIn(demo)
})
afterEach(() => sandbox.stop())

/**
 * What is available in a user's funding account, read directly from the sandbox's ledger.
 */
const balance = ({ email }: { email: string }, coin: string) => {
  const uid = sandbox.world.people.byEmail(email)?.uid ?? ''
  return sandbox.world.ledger.available({ uid, account: 'FUNDS', coin })
}
/**
 * Asks to sell 0.01 BTC for USDT and to send the proceeds where sendTo says; the destination
 * travels as JSON text within the request.
 */
const ask = (sendTo: object) =>
  lin.call<RfqQuote>('Askrfq', {
    ...{ coinPair: 'BTCUSDT', baseCoin: 'BTC', targetCoin: 'USDT', amount: '0.01', isReverse: 0, side: 'sell' },
    ...{ transferOut: 1, transferJsonStr: JSON.stringify(sendTo) },
  })

it('sends on what a sale brings with the payment PIN alone, all of it and nothing else', async () => {
  const [own, theirs] = [balance(demo, 'USDT'), balance(friend, 'USDT')]
  const { result: quote } = await ask({ withdrawType: 3, symbol: 'USDT', token: friend.email })
  const sell = async (pin: string) =>
    (await lin.call('addOrder', { requestForQuoteId: quote.rfqId, tradePass: await lin.encrypt(pin) })).code
  // A missing and a wrong PIN get the same code. Neither uses up the quote, for the right PIN
  // succeeds with it further down.
  expect((await lin.call('addOrder', { requestForQuoteId: quote.rfqId })).code).toBe(14000)
  expect(await sell('111222')).toBe(14000)
  expect(balance(friend, 'USDT').eq(theirs)).toBe(true)
  expect(await sell(demo.pin)).toBe(200)
  expect(balance(friend, 'USDT').minus(theirs).toFixed()).toBe(quote.finalAddCoinAmount)
  // The seller's own USDT is unchanged, because the proceeds pass through the account and leave it
  // in full.
  expect(balance(demo, 'USDT').eq(own)).toBe(true)
})

it('sends coins to an address only after a check, in the limits of every withdrawal, with their memo', async () => {
  // The address has 34 characters, enough for the minimum length of 20 that a quote asks for.
  const sendTo = { withdrawType: 2, symbol: 'XRP', network: 'XRP', address: `r${'A'.repeat(33)}`, memo: '104822719' }
  // With side buy, the base coin XRP is received and the amount is the USDT to pay, not a number
  // of XRP.
  const sell = async (amount: string) => {
    const { code, result } = await lin.call<RfqQuote>('Askrfq', {
      ...{ coinPair: 'XRPUSDT', baseCoin: 'XRP', targetCoin: 'USDT', amount, isReverse: 0, side: 'buy' },
      ...{ transferOut: 1, transferJsonStr: JSON.stringify(sendTo) },
    })
    // A refused quote has no id to order with, so its code is the result.
    if (code !== 200) return code
    return (await lin.call('addOrder', { requestForQuoteId: result.rfqId, tradePass: await lin.encrypt(demo.pin) }))
      .code
  }
  // Paying 6 is refused with 400. Paying 60 is answered with 16000 until the emailed code has been
  // confirmed, and the same request then succeeds.
  expect([await sell('6'), await sell('60')]).toEqual([400, 16000])
  await lin.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
  await lin.call('emailCodeCompare', { code: await lin.codeFor(demo.email) })
  expect(await sell('60')).toBe(200)
  // The memo must come through from the quote's JSON to the record of the withdrawal.
  const sent = fundsRecords(sandbox.world).find(({ type, coin }) => type === 2 && coin === 'XRP')
  expect(sent?.details.withdrawOffSideVO?.memo).toBe(sendTo.memo)
})

it('gives no quote for an account that takes another coin, or for nobody', async () => {
  // Each entry has one fault: a coin other than the USDT received, a user who doesn't exist, and
  // an unknown network with an address that is long enough.
  const wrong = [
    { withdrawType: 3, symbol: 'BTC', token: friend.email },
    { withdrawType: 3, symbol: 'USDT', token: 'nobody@example.com' },
    { withdrawType: 2, symbol: 'USDT', network: 'Nowhere', address: 'T'.repeat(34) },
  ]
  for (const sendTo of wrong) expect((await ask(sendTo)).code).not.toBe(200)
})
