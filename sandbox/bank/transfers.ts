/*
 * Moves money between bank accounts and funding accounts, of one user or of two. An operation
 * turns the ids in a request into two ends, checks that the payer is the user who asks, and hands
 * both to move, which asks for a PIN where the owner changes. carryOut then books at once, or
 * holds the sum and finishes later if the bank is set to be slow. Payments in two currencies take
 * their own path through payAtQuote, which books at once whatever the delay.
 */
import { exchangeStatus } from '../../src/money/quotes/records.ts'
import { type OtherSide, recordStatus } from '../../src/money/records/records.ts'
import { flowStatus } from '../../src/money/bank/flows/records.ts'
import type Big from 'big.js'
import { bankCurrencies } from '../../src/lib/currencies.ts'
import { bankStatus, type BankTransferResult } from '../../src/money/bank/transfer-records.ts'
import { coinPictureAddress, findCoin } from '../frame/coins.ts'
import { quotesOf } from '../exchange/quotes.ts'
import {
  amountOf,
  type Answer,
  numberOf,
  ok,
  perWorld,
  refuse,
  textOf,
  type User,
  type UserCall,
  type World,
} from '../frame/index.ts'
import type { Place } from '../frame/ledger.ts'
import { notify } from '../notices/notices.ts'
import { payWithPin } from '../security/pin.ts'
import { addRecord, type FundsRecord } from '../wallet/records.ts'
import { bankAccounts, bankPlace, type OpenAccount } from './accounts.ts'
import { addFlow, type BankFlow, endFlow, ownBalance } from './flows.ts'

/**
 * Both kinds of account in one shape: place is what the ledger books on, while bank is there when
 * the end is a bank account and decides whether the bank's records get an entry.
 */
interface End {
  owner: User
  place: Place
  /** How records name it. */
  account: 'FUNDS' | 'BANK'
  bank?: OpenAccount
}

/** For how long transfers are on their way, and whether they fail then; tests can see them wait. */
const delay = perWorld(() => ({ length: 0, fails: false }))

/** How the bank knows a user's funding account. */
const fundsId = ({ uid }: User, coin: string) => `${coin}userDeposit${uid}`

export function operations(world: World): void {
  const { ledger, people, clock } = world
  const users = () => [...people.users.values()]

  // Puts the end together without looking anything up, so the caller has to bring a coin that
  // exists.
  const fundsOf = (owner: User, coin: string): End => ({
    owner,
    place: { uid: owner.uid, account: 'FUNDS', coin },
    account: 'FUNDS',
  })

  // Searches the accounts of all users, so whoever calls it has to compare the owner before taking
  // money from the result. Without a coin, an account in any currency matches.
  function findBank(id: string, coin?: string): End | undefined {
    for (const owner of users()) {
      const account = bankAccounts(owner).find(one => one.id === id && (!coin || one.coin === coin))
      if (account) return { owner, place: bankPlace(owner, account), account: 'BANK', bank: account }
    }
    return undefined
  }

  /** What it does to a funding account stands in that user's statement. */
  function note(
    from: End,
    to: End,
    amount: Big,
    relatedId: string,
    status: FundsRecord['status'],
    other?: OtherSide,
  ): FundsRecord[] {
    // Between a user's own accounts the record names the two accounts. Between two users it names
    // the other person, with one type for the payer and another for the payee.
    const isOwn = from.owner === to.owner
    // The coin is taken from the paying end, also for the payee's record. payAtQuote, where the
    // currencies differ, therefore passes ends whose place has been exchanged.
    const common = { family: 'TRANSFER', coin: from.place.coin, relatedId, status } as const
    const [sum, orderId] = [amount.toFixed(), relatedId]
    const own = { transferVO: { sourceAccount: from.account, destinationAccount: to.account } }
    const { name: payerName, frontUid: payerUid } = from.owner
    const { name: userName, frontUid: userId } = to.owner
    const came = { faitDepositVO: { payerName, payerUid, payAmount: sum, qxFee: '0', orderId, ...other } }
    const left = { fiatWithdrawVO: { userName, userId, payAmount: sum, qxFee: '0', orderId, ...other } }
    const [out, back] = [
      { ...common, type: 32, family: 'REAL_WITHDRAW', details: own } as const,
      { ...common, type: 32, family: 'REAL_DEPOSIT', details: own } as const,
    ]
    const ends = [
      { ...from, record: { ...(isOwn ? out : { ...common, type: 10009, details: left }), amount: amount.neg() } },
      { ...to, record: { ...(isOwn ? back : { ...common, type: 10003, details: came }), amount } },
    ]
    // Both records are prepared, but an end that is a bank account is dropped here. A transfer
    // from funding to bank account gives one record, one between two bank accounts none.
    return ends.filter(({ account }) => account === 'FUNDS').map(({ owner, record }) => addRecord(world, owner, record))
  }

  /** What it does to a bank account stands in the bank's records. */
  function noteBank(
    from: End,
    to: End,
    amount: Big,
    orderId: string,
    status: BankFlow['status'],
    other?: OtherSide & { only: 'from' | 'to' },
  ): BankFlow[] {
    // An end without a bank account has no number and appears under the name for the user's own
    // balance.
    const nameOf = ({ bank }: End) => bank?.number ?? ownBalance
    const isWithin = Boolean(from.bank && to.bank)
    // The choice of side is taken out here so that it does not end up in the stored flow.
    const { only, ...otherSide } = other ?? {}
    const common = { orderId, status, otherSide }
    const flows: BankFlow[] = []
    // The payer's flow is negative and of kind 2, the payee's positive and of kind 1. Between two
    // bank accounts both have way 1; otherwise the one flow has way 4 when money leaves the bank
    // and way 3 when it comes in.
    if (from.bank && only !== 'to') {
      const way = isWithin ? 1 : 4
      const flow = { ...common, kind: 2, way, amount: amount.neg(), other: nameOf(to), person: to.owner } as const
      flows.push(addFlow(world, from.owner, from.bank, flow))
    }
    if (to.bank && only !== 'from') {
      const way = isWithin ? 1 : 3
      const flow = { ...common, kind: 1, way, amount, other: nameOf(from), person: from.owner } as const
      flows.push(addFlow(world, to.owner, to.bank, flow))
    }
    return flows
  }

  /** What stays with its owner needs no PIN. */
  const move = (call: UserCall, from: End, to: End, amount: Big) =>
    from.owner === to.owner ? carryOut(from, to, amount) : payWithPin(world, call, () => carryOut(from, to, amount))

  // One new id serves as reference for the booking, the hold, the records and the flows, and goes
  // back to the payer as the order id.
  function carryOut(from: End, to: End, amount: Big): Answer<BankTransferResult> {
    const reference = world.newId()
    const book = () => ledger.move(from.place, to.place, amount, { kind: 'bank-transfer', reference })
    // Read once at the start, so turning the switch later does not change transfers that are
    // already waiting.
    const { length, fails } = delay(world)
    const told = { time: clock.now(), payerOrderId: reference }
    // Between two balances no bank takes part.
    if (!length || (!from.bank && !to.bank)) {
      // Booking comes first: if it throws, no record of a transfer that did not happen is left
      // behind.
      book()
      note(from, to, amount, reference, recordStatus.done)
      noteBank(from, to, amount, reference, flowStatus.done)
      return ok({ ...told, status: from.owner === to.owner ? bankStatus.posted : bankStatus.accepted })
    }
    // The sum is set aside on the payer's side while the transfer waits, and the payee gets
    // nothing yet.
    ledger.hold(from.place, amount, reference, 'RAIL')
    const records = note(from, to, amount, reference, recordStatus.processing)
    const flows = noteBank(from, to, amount, reference, flowStatus.processing)
    clock.after(length, () => {
      // The hold ends before the booking, which needs that same sum. On failure the release alone
      // gives the payer the money back.
      ledger.release(reference)
      if (!fails) book()
      const ending = { status: fails ? recordStatus.refused : recordStatus.done, endedAt: clock.now() }
      // The records are changed in place, which needs addRecord to return the stored objects and
      // not copies.
      for (const record of records) Object.assign(record, ending)
      for (const flow of flows) endFlow(world, flow, fails ? flowStatus.failed : flowStatus.done)
      const text = `${amount.toFixed(2)} ${from.place.coin}`
      // The payer alone is told, both on arrival and on failure.
      notify(world, from.owner, {
        type: 1,
        title: fails ? ['A transfer came back', '转账被退回'] : ['A transfer has arrived', '转账已到账'],
        subTitle: fails
          ? [`${text} is back in your account`, `${text} 已退回您的账户`]
          : [`${text} to ${to.owner.name}`, `${text}，收款人 ${to.owner.name}`],
        link: '/pagesA/project/assets/order/orderHistoryBank',
        linkType: 30,
      })
    })
    return ok({ ...told, status: bankStatus.pending })
  }

  world.operation('supplyCoinList', ({ origin }) =>
    ok(bankCurrencies.map(coin => ({ coin, coinUrl: coinPictureAddress(origin, coin) }))),
  )

  world.operation('getTransferAccount', ({ body, say }) => {
    // The front uid goes first; the email counts when that finds nobody.
    const found = people.byFrontUid(textOf(body.frontUid)) ?? people.byEmail(textOf(body.email))
    const coin = findCoin(textOf(body.coin))?.name
    if (!found || !coin) return refuse(404, say('There is no such account', '账户不存在'))
    // The funding account id is given for any user and coin found. The bank account id stays
    // undefined if the payee has no account in that coin.
    return ok({ uidTo: fundsId(found, coin), accountId: bankAccounts(found).find(one => one.coin === coin)?.id })
  })

  world.operation('createTransfers', call => {
    const { user, body, say } = call
    const from = findBank(textOf(body.sourceAccountId))
    // The payee's account has to be in the currency of the payer's, since a single amount is
    // moved.
    const to = findBank(textOf(body.destinationCounterpartyId), from?.place.coin)
    const amount = amountOf(body.amount)
    if (from?.owner !== user || !to || to.place.account === from.place.account) {
      return refuse(400, say('These accounts do not take this transfer', '账户类型错误'))
    }
    // More than two decimals are refused rather than rounded: 20.1 equals its rounded value,
    // 20.005 does not. An amount that could not be read is undefined and fails too.
    return amount?.eq(amount.round(2))
      ? move(call, from, to, amount)
      : refuse(400, say('Check the amount', '请检查金额'))
  })

  /**
   * The payer is always the user who asks. Transfers between own accounts name both ends; payments to another user name
   * one bank account twice: the payee's for 3, the payer's for 4.
   */
  world.operation('qxTransferRail', call => {
    const { user, body, say } = call
    const coin = findCoin(textOf(body.coinSymbol))?.name ?? ''
    const [source, destination, uidTo] = [body.sourceAccountId, body.destinationCounterpartyId, body.uidTo].map(textOf)
    const amount = amountOf(body.amount)
    // The user's own funding account may be named in two ways, by its long id or by the plain uid.
    const ownIds = [fundsId(user, coin), user.uid]
    const payee = users().find(other => fundsId(other, coin) === uidTo)
    const isOut = numberOf(body.type) === 3
    const from = isOut ? fundsOf(user, coin) : findBank(source ?? '', coin)
    const to = isOut ? findBank(destination ?? '', coin) : payee && fundsOf(payee, coin)
    // For 3, uidTo has to be the asker's funding account, and the source either that account or
    // the bank account being paid. For 4, the destination repeats the source or uidTo. Other types
    // are not named and are refused below.
    const isNamed = isOut
      ? ownIds.includes(uidTo ?? '') && [...ownIds, destination].includes(source)
      : numberOf(body.type) === 4 && [source, uidTo].includes(destination)
    if (from?.owner !== user || !to || !isNamed) {
      return refuse(400, say('These accounts do not take this transfer', '账户类型错误'))
    }
    return amount?.eq(amount.round(2))
      ? move(call, from, to, amount)
      : refuse(400, say('Check the amount', '请检查金额'))
  })

  // Accepts a funding account id, a uid or the id of a bank account in that coin, whose owner is
  // then the payee. An empty id is not looked up among the bank accounts.
  const payeeOf = (id: string, coin: string) =>
    users().find(other => [fundsId(other, coin), other.uid].includes(id)) ??
    (id ? findBank(id, coin)?.owner : undefined)

  world.operation('createQxTransfers', call => {
    const { user, body, say } = call
    const coin = findCoin(textOf(body.coinSymbol))
    // Both ends are funding accounts, so this payment goes through at once even when the bank is
    // slow.
    const payee = coin && payeeOf(textOf(body.uidTo), coin.name)
    const amount = amountOf(body.amount)
    if (!coin || !payee || payee === user) return refuse(400, say('There is no such payee', '收款人不存在'))
    // The coin sets the precision here instead of the two decimals of bank money: with 6 decimals,
    // 0.0000001 would round to 0 and be refused.
    if (!amount?.eq(amount.round(coin.decimals))) return refuse(400, say('Check the amount', '请检查金额'))
    return move(call, fundsOf(user, coin.name), fundsOf(payee, coin.name), amount)
  })

  /** Both amounts are those of the quote, which serves once. */
  function payAtQuote({ user, body, say }: UserCall): Answer<BankTransferResult> {
    const quote = quotesOf(world).get(textOf(body.rfqId))
    // Someone else's, used, expired and unknown quotes get the same answer. A quote still serves
    // in the very millisecond in which it expires.
    if (!quote || quote.uid !== user.uid || quote.answer || quote.expiresAt < clock.now()) {
      return refuse(9999, say('This quote has expired', '报价已过期'))
    }
    const { pay, receive, paid, received } = quote
    const type = numberOf(body.type)
    // Type 1 goes from funding to funding account, 2 from bank to bank, 3 from funding to bank and
    // 4 from bank to funding.
    const [isFromBank, isToBank] = [type === 2 || type === 4, type === 2 || type === 3]
    const from = isFromBank ? findBank(textOf(body.fromAccountId), pay.name) : fundsOf(user, pay.name)
    const payee = payeeOf(textOf(body.uidTo), receive.name)
    const to = isToBank ? findBank(textOf(body.toAccountId), receive.name) : payee && fundsOf(payee, receive.name)
    // Paying oneself is refused, so the two ends belong to different users from here on.
    if (from?.owner !== user || !to || to.owner === user || type < 1 || type > 4) {
      return refuse(400, say('These accounts do not take this transfer', '账户类型错误'))
    }
    const orderId = world.newId()
    // Two amounts in two currencies cannot go through one move, so both sides are booked together.
    // At 108 USD for 100 EUR the payer loses 108 USD and the payee gains 100 EUR.
    ledger.book(
      [
        { ...from.place, amount: paid.neg() },
        { ...to.place, amount: received },
      ],
      { kind: 'bank-transfer', reference: orderId },
    )
    // The answer marks the quote as used. It is set after the booking, so a booking that throws
    // leaves the quote open.
    quote.answer = ok({ orderStatus: exchangeStatus.filled, orderId, id: orderId, cryptoAmount: received.toFixed() })
    const { done } = recordStatus
    // Stand for the far end in each user's own record. They carry the near end's place, so that
    // note takes the right coin, and count as 'BANK', so that note writes no second record for
    // them.
    const elsewhere: End = { ...to, place: from.place, account: 'BANK' }
    const payer: End = { ...from, place: to.place, account: 'BANK' }
    const arrived = { otherAmount: received.toFixed(), otherCoin: receive.name }
    const sent = { otherAmount: paid.toFixed(), otherCoin: pay.name }
    const { done: ended } = flowStatus
    // The payer's side is noted in the currency paid and the payee's in the currency received,
    // each with the other sum beside it. That is why noteBank is called per side and told which
    // one to write.
    if (from.bank) noteBank(from, { ...elsewhere, bank: to.bank }, paid, orderId, ended, { ...arrived, only: 'from' })
    else note(from, elsewhere, paid, orderId, done, arrived)
    if (to.bank) noteBank({ ...payer, bank: from.bank }, to, received, orderId, ended, { ...sent, only: 'to' })
    else note(payer, to, received, orderId, done, sent)
    return ok({ status: bankStatus.accepted, time: clock.now(), payerOrderId: orderId })
  }
  // The checks on the quote run inside the PIN check, so a request without a valid PIN learns
  // nothing about the quote.
  world.operation('qxTransferRailDifferentCoin', call => payWithPin(world, call, () => payAtQuote(call)))

  world.control('bank-delay', ({ length, fails }) => {
    // Both settings are replaced together: an order that leaves out fails turns failing off again.
    Object.assign(delay(world), { length: numberOf(length), fails: fails === true })
  })
}
