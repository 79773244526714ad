/*
 * Lets users rename and close their bank accounts, store a postal address and have a statement
 * mailed. Accounts are looked up among the asking user's own, so someone else's number is refused
 * like an unknown one. The address is kept per user, not per account, and has to be stored before
 * a statement can be sent. The statement is put together from the bank flows at the moment of
 * asking.
 */
import { flowStatus } from '../../src/money/bank/flows/records.ts'
import type { StatementAddress } from '../../src/features/bank/records.ts'
import { isSecondFactor, refuseUnchecked } from '../frame/checks.ts'
import { isEmail } from '../frame/codes.ts'
import { numberOf, ok, perUser, refuse, textOf, type User, type World } from '../frame/index.ts'
import { refusePin } from '../security/pin.ts'
import { bankAccounts, bankPlace } from './accounts.ts'
import { bankFlows } from './flows.ts'

const addressOf = perUser((): { address?: StatementAddress } => ({}))
const fields = ['country', 'city', 'state', 'postCode', 'detailAddress1', 'detailAddress2'] as const

/** What the user does with an account of theirs: naming it, closing it, having its statements mailed. */
export function operations(world: World): void {
  const { ledger } = world
  const find = (user: User, number: unknown) => bankAccounts(user).find(account => account.number === textOf(number))

  world.operation('updateAccountName', ({ user, body, say }) => {
    const account = find(user, body.accountNumber)
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    account.remark = textOf(body.remark).slice(0, 50)
    return ok()
  })

  world.operation('deleteAccount', call => {
    const { user, body, say } = call
    const account = find(user, body.accountNumber)
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    if (!ledger.balance(bankPlace(user, account)).eq(0)) {
      return refuse(400, say('There is still money in this account', '账户仍有余额，无法关闭'))
    }
    // Incoming money is booked when it arrives, so a balance of zero does not show it; the flows
    // do.
    if (bankFlows(user).some(flow => flow.account === account && flow.status === flowStatus.processing)) {
      return refuse(400, say('Money is still on its way to or from this account', '账户仍有在途资金，无法关闭'))
    }
    // This check comes last, so nobody has to prove who they are for an account that cannot be
    // closed yet.
    const unchecked = refuseUnchecked(world, call, isSecondFactor)
    if (unchecked) return unchecked
    const all = bankAccounts(user)
    // The list is changed in place. The account was found in this same list, so indexOf finds it.
    all.splice(all.indexOf(account), 1)
    return ok()
  })

  world.operation('getBankBillBaseInfo', ({ user, body, say }) => {
    const account = find(user, body.accountNumber)
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    const { number: accountNumber, coin: asset, openedAt } = account
    // The address is spread first so that the account's own values win; without a stored address
    // it adds nothing. The opening time is cut to whole seconds: 1999 ms gives 1.
    return ok({ ...addressOf(user).address, accountNumber, asset, accountCtime: Math.floor(openedAt / 1000) })
  })

  world.operation('upsertBankBillAddress', ({ user, body, say }) => {
    const address = Object.fromEntries(fields.map(field => [field, textOf(body[field])])) as unknown as StatementAddress
    // One of the two street lines is enough. The state may stay empty, as it is not checked below.
    const street = address.detailAddress1 || address.detailAddress2
    if (!address.country || !address.city || !address.postCode || !street) {
      return refuse(11_000, say('Fill in the whole address', '请填写完整地址'))
    }
    addressOf(user).address = address
    return ok()
  })

  world.operation('confirmSendingBankBill', call => {
    const { user, body, say } = call
    const account = find(user, body.accountNumber)
    const to = textOf(body.destEmail)
    // The period arrives in seconds, while flows carry milliseconds.
    const [from, until] = [numberOf(body.beginTime) * 1000, numberOf(body.endTime) * 1000]
    const { address } = addressOf(user)
    if (!account) return refuse(404, say('There is no such account', '账户不存在'))
    if (!isEmail(to)) return refuse(11_000, say('This email address is not valid', '邮箱地址无效'))
    if (!address) return refuse(400, say('Add an address for your statements first', '请先添加账单地址'))
    // A beginning of zero is refused. An end equal to the beginning passes, since both ends of the
    // period belong to it.
    if (!from || until < from) return refuse(400, say('Choose a time', '请选择时间'))
    if (user.pin === null) return refuse(400, '支付密码未设置')
    // The PIN is looked at after the rest of the form, so a request that would be refused anyway
    // does not get this far.
    const wrong = refusePin(world, user, call, body.tradePassword)
    if (wrong) return wrong
    // What came back, was cancelled or is still on its way has changed no balance.
    const flows = bankFlows(user).filter(
      flow =>
        flow.account === account && flow.status === flowStatus.done && flow.endedAt >= from && flow.endedAt <= until,
    )
    // Days are those of UTC, so a flow shortly after midnight further east shows the day before.
    const day = (time: number) => new Date(time).toISOString().slice(0, 10)
    // Amounts keep their sign: 90 paid out reads -90.00. A period without finished flows leaves
    // the first two lines alone.
    world.inbox.deliver({
      to,
      subject: say(`Statement of account ${account.number}`, `账户 ${account.number} 的账单`),
      text: [
        `${day(from)} - ${day(until)}`,
        `${address.detailAddress1 || address.detailAddress2}, ${address.postCode} ${address.city}, ${address.country}`,
        ...flows.map(({ endedAt, amount }) => `${day(endedAt)} ${amount.toFixed(2)} ${account.coin}`),
      ].join('\n'),
    })
    return ok()
  })
}
