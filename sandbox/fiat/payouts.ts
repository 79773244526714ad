/*
 * Moves money from bank accounts to other banks, trades coins against bank accounts, and sends
 * word of requested or claimed payments. A payout is held at first; a clock task later releases
 * the hold, books the money if the transfer succeeds, ends the flow and notifies the user. An
 * exchange works from a stored quote, books both sides at once and leaves its answer on the quote,
 * which marks it as used. The two message operations touch no ledger and are limited by counts
 * over an hour.
 */
import { flowStatus } from '../../src/money/bank/flows/records.ts'
import { bankStatus } from '../../src/money/bank/transfer-records.ts'
import { exchangeStatus } from '../../src/money/quotes/records.ts'
import { bankAccounts, bankPlace } from '../bank/accounts.ts'
import { addFlow, endFlow } from '../bank/flows.ts'
import { fillsOf, quotesOf } from '../exchange/quotes.ts'
import { isEmail } from '../frame/codes.ts'
import { findCoin } from '../frame/coins.ts'
import {
  amountOf,
  type Answer,
  numberOf,
  ok,
  perWorld,
  refuse,
  textOf,
  type UserCall,
  type World,
} from '../frame/index.ts'
import { lately } from '../frame/repeats.ts'
import { notify } from '../notices/notices.ts'
import { payWithPin } from '../security/pin.ts'
import { addRecord } from '../wallet/records.ts'
import { findPayee } from './payees.ts'
import { channels, feeOut, railCodes } from './rails.ts'

/** How long other banks take, and whether they send the money back; tests set it. */
const outcome = perWorld(() => ({ length: 8000, fails: false }))

/** The page on which strangers pay; nothing else is mailed in the platform's name. */
const payerPage = '/h5/#/pagesA/project/fiatDAW/receivePay?'

const hour = 60 * 60_000

/** So long the bank holds back what the price could still take. */
const saleTakes = 5000

/** Such as "25.5 USD". The platform passes on no words of a stranger's in its own name. */
function readSum(body: { amount?: unknown; coin?: unknown }): string | null {
  // Only a parsed number and the name of a known coin get into the text, so "25.50" comes out as
  // 25.5. Null when either cannot be read, and both callers refuse on that.
  const [amount, coin] = [amountOf(body.amount), findCoin(textOf(body.coin))]
  return amount && coin ? `${amount.toFixed()} ${coin.name}` : null
}

/** Money that leaves for other banks, requests for money, and coins bought and sold with bank accounts. */
export function operations(world: World): void {
  const { ledger, clock } = world

  world.operation('railWithdrawGetFee', ({ body, say }) => {
    const rail = railCodes.find(code => code === textOf(body.type))
    const amount = amountOf(body.amount)
    if (!rail || !amount) return refuse(400, say('Check the amount', '请检查金额'))
    // Uses the same feeOut as payOut, so the fee shown is the fee charged. For 100 that is 0.30
    // plus the rail's fixed part, rounded up to the cent.
    return ok({ fee: feeOut(rail, amount).toFixed(2), freeFee: '0', gasFee: '0' })
  })

  // Checks no PIN itself and is therefore reached through payWithPin alone. Its refusals all come
  // before the hold, so a refused payout leaves nothing to undo.
  function payOut({ user, body, say }: UserCall): Answer<null> {
    const account = bankAccounts(user).find(({ id }) => id === textOf(body.sourceAccountId))
    const payee = findPayee(user, textOf(body.destinationCounterpartyId))
    const rail = railCodes.find(code => code === textOf(body.withdrawalRail))
    const amount = amountOf(body.amount)
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    // A payee that is not found has no status and falls under the same refusal. The currencies
    // must match because nothing is converted on the way.
    if (payee?.status !== 'ACTIVE' || payee.asset !== account.coin) {
      return refuse(400, say('This payee takes no money at present', '该收款人暂不可用'))
    }
    if (!rail || payee.paymentType !== rail || !channels(world).out.includes(rail)) {
      return refuse(400, say('This way is closed at present', '该转账方式暂不可用'))
    }
    // Refuses an unreadable amount, and one with parts of a cent: 10.005 rounds to 10.01, which is
    // not equal to it.
    if (!amount?.eq(amount.round(2))) return refuse(400, say('Check the amount', '请检查金额'))
    const fee = feeOut(rail, amount)
    const whole = amount.plus(fee)
    const place = bankPlace(user, account)
    const other = `${payee.name} ${payee.account || payee.iban}`
    const reference = world.newId()
    // The hold covers amount and fee together. Its reference is also the flow's orderId and the
    // key by which the clock task releases it.
    ledger.hold(place, whole, reference, 'RAIL')
    const flow = addFlow(world, user, account, {
      kind: 2,
      way: 2,
      amount: whole.neg(),
      fee,
      other,
      by: rail,
      orderId: reference,
      status: flowStatus.processing,
    })
    // Read now and not inside the task, so a later order to the payout control changes only the
    // transfers that start after it.
    const { length, fails } = outcome(world)
    clock.after(length, () => {
      // The hold goes first, or the sum would weigh on the account twice, once held and once
      // booked. When the transfer fails, the release is all it takes, for nothing was booked yet.
      ledger.release(reference)
      if (!fails) ledger.book([{ ...place, amount: whole.neg() }], { kind: 'bank-payout', reference })
      endFlow(world, flow, fails ? flowStatus.failed : flowStatus.done)
      // Its fee comes back, too.
      const text = `${(fails ? whole : amount).toFixed(2)} ${account.coin}`
      notify(world, user, {
        type: 1,
        title: fails ? ['A transfer came back', '转账被退回'] : ['A transfer has arrived', '转账已到账'],
        subTitle: fails
          ? [`${text} are in your account again`, `${text} 已退回您的账户`]
          : [`${text} to ${payee.name}`, `${text}，收款人 ${payee.name}`],
        link: '/pagesA/project/assets/order/orderHistoryBank',
        linkType: 30,
      })
    })
    return ok()
  }
  world.operation('createWithDraw', call => payWithPin(world, call, () => payOut(call)))

  /** {length, fails}: how long the next transfers to other banks take, and whether they come back. */
  world.control('payout', ({ length, fails }) => {
    Object.assign(outcome(world), { length: numberOf(length, 8000), fails: fails === true })
  })

  world.operation('fiatExchangeCoin', ({ user, body, say }) => {
    const quote = quotesOf(world).get(textOf(body.qid))
    const account = bankAccounts(user).find(({ id }) => id === textOf(body.accountId))
    // An unknown quote, another user's, a used one and an expired one get the same answer, which
    // does not tell them apart. At the exact moment of expiresAt the quote still works.
    if (!quote || quote.uid !== user.uid || quote.answer || quote.expiresAt < clock.now()) {
      return refuse(9999, say('This quote has expired', '报价已过期'))
    }
    const buys = numberOf(body.exchangeType) === 1
    const { pay, receive, paid, received } = quote
    // The bank account stands on the paying side in a purchase and on the receiving side in a
    // sale, so its currency is compared with a different half of the quote.
    if (!account || account.coin !== (buys ? pay : receive).name) {
      return refuse(400, say('This account has another currency', '账户币种不匹配'))
    }
    const funds = { uid: user.uid, account: 'FUNDS' as const }
    const seller = { ...funds, coin: pay.name }
    // A sale can need more than it takes. With paid 100 and frozen 103, the balance must have 103
    // available; 100 are booked, and the other 3 stay held for 5 seconds.
    const frozen = quote.frozen ?? paid
    if (!buys && ledger.available(seller).lt(frozen)) return refuse(7777, say('Insufficient balance', '余额不足'))
    const [from, to] = buys ? [bankPlace(user, account), funds] : [seller, bankPlace(user, account)]
    const orderId = world.newId()
    ledger.book(
      [
        { ...from, coin: pay.name, amount: paid.neg() },
        { ...to, coin: receive.name, amount: received },
      ],
      { kind: 'bank-exchange', reference: orderId },
    )
    if (!buys) {
      ledger.hold(seller, frozen.minus(paid), orderId, 'RAIL')
      clock.after(saleTakes, () => ledger.release(orderId))
    }
    const crypto = buys ? receive : pay
    const otherSide = { otherCoin: crypto.name, otherAmount: (buys ? received : paid).toFixed() }
    const flow = { kind: buys ? 3 : 4, other: crypto.name, by: crypto.name, orderId, otherSide } as const
    // The bank's flow and the wallet's record show the same trade from two sides. Buying 0.01 BTC
    // for 600 USD gives -600 here and +0.01 in the record below; a sale turns both signs round.
    addFlow(world, user, account, { ...flow, amount: buys ? paid.neg() : received })
    const record = buys ? ({ type: 9902, family: 'BUY' } as const) : ({ type: 9901, family: 'RAIL_SELL' } as const)
    const sides = { coin: crypto.name, otherCoin: account.coin, amount: buys ? received : paid.neg() }
    addRecord(world, user, { ...record, ...sides, relatedId: orderId })
    const ends = { account: from.account, to: to.account }
    fillsOf(world).push({ ...ends, orderId, uid: user.uid, pay, receive, paid, received, time: clock.now() })
    // From here on the check at the top refuses this quote. Without it the same quote could be
    // booked again until it expires.
    quote.answer = ok({
      orderStatus: exchangeStatus.filled,
      orderId,
      id: orderId,
      cryptoAmount: (buys ? received : paid).toFixed(),
    })
    return ok({ id: orderId, status: bankStatus.posted, amount: (buys ? received : paid).toFixed() })
  })

  world.operation('sendDepositEmail', ({ user, body, say, origin }) => {
    const [to, url] = [textOf(body.uid), textOf(body.url)]
    if (!isEmail(to)) return refuse(11_000, say('This email address is not valid', '邮箱地址无效'))
    // The ampersand closes the id, so that a user with the id 12 cannot send a link made out to
    // 123.
    if (!url.startsWith(origin + payerPage) || !url.includes(`uid=${user.frontUid}&`)) {
      return refuse(400, say('This is no link of yours', '链接无效'))
    }
    const amount = readSum(body)
    if (!amount) return refuse(400, say('Check the amount', '请检查金额'))
    // Counted by sender, whatever the receiving address. Ten mails go out, and the eleventh is
    // refused; requests refused earlier do not count.
    const mails = lately(world, `request for money by ${user.uid}`, hour)
    if (mails.count >= 10)
      return refuse(13000, say('Too many emails. Try again in an hour', '发送过于频繁，请一小时后再试'))
    mails.add()
    world.inbox.deliver({
      to,
      subject: say(`${user.name} asks you for ${amount}`, `${user.name} 请求您支付 ${amount}`),
      text: say(`Pay here: ${url}`, `付款链接：${url}`),
    })
    return ok()
  })

  world.operation(
    'sendPayEmail',
    ({ body, say }) => {
      const receiver = world.people.byFrontUid(textOf(body.uid))
      if (!receiver) return refuse(404, say('There is no such user', '用户不存在'))
      const amount = readSum(body)
      if (!amount) return refuse(400, say('Check the amount', '请检查金额'))
      // Counted by receiver, because this handler is given no user who sends.
      const notices = lately(world, `word of a payment to ${receiver.uid}`, hour)
      if (notices.count >= 10) return refuse(13000, say('Try again in an hour', '请一小时后再试'))
      notices.add()
      notify(world, receiver, {
        type: 1,
        title: ['Somebody says they have paid you', '对方表示已付款'],
        subTitle: [`${amount}. Check your account before you rely on it.`, `${amount}，请以实际到账为准。`],
        link: '/pagesA/project/assets/order/orderHistoryBank',
        linkType: 30,
      })
      return ok()
    },
    { open: true },
  )
}
