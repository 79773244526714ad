/*
 * Sends money out of a funding account, either to another user or to a chain. `withdraw` checks
 * the coin, amount and balance, then picks the way by the withdrawal type; it runs as the action
 * handed to `payWithPin`. A gift to a user is one ledger move, a record on each side and a notice,
 * tied together by one reference. Those ledger references later show whether two users have paid
 * each other before.
 */
import type Big from 'big.js'
import { refuseHeld } from '../frame/checks.ts'
import { type Coin, findCoin } from '../frame/coins.ts'
import { amountOf, type Answer, ok, refuse, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { notify } from '../notices/notices.ts'
import { payWithPin } from '../security/pin.ts'
import { addRecord } from '../wallet/records.ts'
import { sendToChain } from './to-chain.ts'

/**
 * Both ways of sending give this answer, so the caller gets a transaction id whichever was taken.
 */
type Sent = Answer<{ transactionId: string }>

/** From one funding account to another, with a record for both and a word to the one who gets it. */
export function giveToUser(world: World, user: User, other: User, coin: Coin, amount: Big, remark = ''): Sent {
  const person = ({ name, email }: User) => ({ nickName: name, email, depositAccount: 'FUNDS' })
  const from = { uid: user.uid, account: 'FUNDS' as const, coin: coin.name }
  // One reference goes into the ledger move and both records, which lets the two sides of a
  // payment be matched.
  const reference = world.newId()
  world.ledger.move(from, { uid: other.uid, account: 'FUNDS' }, amount, { kind: 'send', reference, note: remark })
  const common = { coin: coin.name, relatedId: reference }
  // The two records mirror each other: sending 5 gives -5 here and 5 for the receiver, and each
  // names the other person. The id of this one, the sender's, goes into the answer.
  const out = addRecord(world, user, {
    ...common,
    type: 4,
    family: coin.fiat ? 'REAL_WITHDRAW' : 'WITHDRAW',
    amount: amount.neg(),
    details: { withdrawInSideVO: person(other) },
  })
  addRecord(world, other, {
    ...common,
    type: 3,
    family: coin.fiat ? 'REAL_DEPOSIT' : 'DEPOSIT',
    amount,
    details: { depositInSideVO: person(user) },
  })
  const sum = `${amount.toFixed()} ${coin.name}`
  notify(world, other, {
    type: 1,
    title: ['Money received', '收到转账'],
    subTitle: [`${user.name} sent you ${sum}`, `${user.name} 向您转入 ${sum}`],
    link: '/pagesA/project/assets/order/orderHistory',
    linkType: 30,
  })
  return ok({ transactionId: out.transactionId })
}

export function operations(world: World): void {
  const { ledger, people } = world

  // The email is tried first and `frontUid` only if that finds nobody. The last check compares
  // objects, not ids, so it relies on the lookups returning the same object as `call.user`.
  function payee(call: UserCall, email: unknown, frontUid: unknown): User | Answer<never> {
    const found = people.byEmail(textOf(email)) ?? people.byFrontUid(textOf(frontUid))
    if (!found) return refuse(404, call.say('There is no such user', '用户不存在'))
    return found === call.user ? refuse(400, call.say('This is your own account', '不能转给自己')) : found
  }

  function sendToUser(call: UserCall, coin: Coin, amount: Big): Sent {
    const other = payee(call, call.body.token, call.body.destinationFrontUid)
    // A refusal is told from a user by its `code` property, so `User` must not get a property of
    // that name.
    return 'code' in other ? other : giveToUser(world, call.user, other, coin, amount, textOf(call.body.memo))
  }

  function withdraw(call: UserCall): Sent {
    const { user, body, say } = call
    const coin = findCoin(textOf(body.symbol))
    const amount = amountOf(body.amount)
    // The coin comes first because its decimals are needed to judge the amount.
    if (!coin || !amount || !amount.eq(amount.round(coin.decimals)))
      return refuse(400, say('Check the amount', '请检查金额'))
    // Only a smaller balance is refused, so 10 out of 10 may be sent.
    if (ledger.available({ uid: user.uid, account: 'FUNDS', coin: coin.name }).lt(amount)) {
      return refuse(50000, say('Insufficient balance', '余额不足'))
    }
    // The conversion lets both 3 and "3" choose a user; any other value leads to the chain.
    return Number(body.withdrawType) === 3 ? sendToUser(call, coin, amount) : sendToChain(world, call, coin, amount)
  }
  // Handed over as a function, so the checks and the move happen when `payWithPin` runs it and not
  // before.
  world.operation('withdraw', call => payWithPin(world, call, () => withdraw(call)))

  // A hold is reported before anything about the amount. Coin, decimals and balance are left to
  // `withdraw`.
  world.operation('withdrawCheck', call => {
    const held = refuseHeld(world, call.user, call)
    if (held) return held
    return amountOf(call.body.amount) ? ok() : refuse(400, call.say('Enter an amount', '请输入金额'))
  })

  const paymentsOf = ({ uid }: User) =>
    ledger.records(uid, ({ kind }) => kind === 'send' || kind === 'bank-transfer').map(({ reference }) => reference)

  world.operation('getWithdrawDestinationUserInfo', call => {
    const found = payee(call, call.body.email, call.body.frontUid)
    if ('code' in found) return found
    const { avatar, name: userName, email, uid } = found
    // A set makes the search for a shared reference quick; a single one in both lists makes
    // `isTrade` true.
    const theirs = new Set(paymentsOf(found))
    return ok({ avatar, userName, email, uid, isTrade: paymentsOf(call.user).some(id => theirs.has(id)) })
  })
}
