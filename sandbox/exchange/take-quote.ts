/*
 * Turns a quote into an exchange, and into a recurring purchase if a frequency comes with it.
 * Owner, expiry, trading, security and balance are checked before any money moves. Only a
 * completed exchange stores its answer on the quote, so a refused call can be sent again while the
 * quote lasts.
 */
import { exchangeStatus } from '../../src/money/quotes/records.ts'
import { isSecondFactor, refuseHeld, refuseUnchecked } from '../frame/checks.ts'
import { ok, refuse, textOf, type World } from '../frame/index.ts'
import type { Account } from '../frame/ledger.ts'
import { refusePin } from '../security/pin.ts'
import { refuseTrading } from '../verification/verification.ts'
import { exchange, isDollar, quotesOf } from './quotes.ts'
import { readFrequency, repeat } from './standing-orders.ts'

/** A quote is exchanged once: whoever sends it again hears what came of it. */
export function operations(world: World): void {
  world.operation('addOrder', call => {
    const { user, body, say } = call
    const quote = quotesOf(world).get(textOf(body.requestForQuoteId))
    if (!quote || quote.uid !== user.uid) return refuse(9999, say('This quote has expired', '报价已过期'))
    // Comes before the expiry check, so a repeated call gets the same answer even after the quote
    // has run out.
    if (quote.answer) return quote.answer
    if (quote.expiresAt < world.clock.now()) return refuse(9999, say('This quote has expired', '报价已过期'))
    const held = refuseTrading(user, call) ?? (quote.sendOn ? refuseHeld(world, user, call) : null)
    if (held) return held
    const unchecked = quote.sendOn?.isWithdrawal ? refuseUnchecked(world, call, isSecondFactor) : null
    const wrong = unchecked ?? (quote.sendOn ? refusePin(world, user, call, body.tradePass) : null)
    if (wrong) return wrong
    const account: Account = textOf(body.payType) === 'BANK' ? `BANK:${textOf(body.accountId)}` : 'FUNDS'
    const { pay, receive, paid, received } = quote
    if (world.ledger.available({ uid: user.uid, account, coin: pay.name }).lt(paid)) {
      return refuse(9999, say('Insufficient balance (不足)', '余额不足'))
    }
    const { orderId } = exchange(world, user, { account, pay, receive, paid, received })
    quote.sendOn?.send(received)
    const frequency = readFrequency(body.rept)
    // Uses the same account as this purchase and counts it as the first round.
    if (frequency) repeat(world, user, { account, pay, receive, paid }, frequency)
    // The amount on the crypto side: what is received when paying with fiat or a dollar coin,
    // otherwise what is paid.
    const coin = pay.fiat || isDollar(pay) ? received : paid
    quote.answer = ok({ orderStatus: exchangeStatus.filled, orderId, id: orderId, cryptoAmount: coin.toFixed() })
    return quote.answer
  })
}
