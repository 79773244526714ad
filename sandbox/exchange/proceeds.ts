/*
 * Turns the destination named in a quote request into a function that later sends the proceeds
 * there, or into a refusal. A token leads to another user, and otherwise a network and address
 * lead to a withdrawal. The checks run at the time of the quote.
 */
import type Big from 'big.js'
import type { Coin } from '../frame/coins.ts'
import { type Refusal, refuse, textOf, type User, type UserCall, type World } from '../frame/index.ts'
import { networksOf, withdrawalFee } from '../funds/networks.ts'
import { leave, refuseAmount } from '../funds/to-chain.ts'
import { giveToUser } from '../funds/withdrawals.ts'

/** Sends on what a sale has brought; where it goes was checked when the quote was made. */
export interface SendOn {
  /** Coins that leave for an address take what a withdrawal takes. */
  isWithdrawal: boolean
  send(amount: Big): void
}

function readJson(text: unknown): Record<string, unknown> {
  try {
    // Object turns a parsed null into an empty object and wraps plain values, so reading fields
    // from the result can't throw.
    return Object(JSON.parse(textOf(text))) as Record<string, unknown>
  } catch {
    return {}
  }
}

/** Where a quote says that the proceeds go. */
export function readProceeds(
  world: World,
  { say }: Pick<UserCall, 'say'>,
  user: User,
  coin: Coin,
  received: Big,
  text: unknown,
): SendOn | Refusal {
  const wanted = readJson(text)
  if (textOf(wanted.symbol) !== coin.name)
    return refuse(400, say('This account takes another coin', '收款账户不支持该币种'))
  const token = textOf(wanted.token)
  if (token) {
    // The token is tried as an email address first, then as a front uid.
    const other = world.people.byEmail(token) ?? world.people.byFrontUid(token)
    if (!other || other === user) return refuse(404, say('There is no such user', '用户不存在'))
    return { isWithdrawal: false, send: amount => void giveToUser(world, user, other, coin, amount) }
  }
  const network = networksOf(coin).find(({ name, isClosed }) => !isClosed && name === textOf(wanted.network))
  const [address, memo] = [textOf(wanted.address), textOf(wanted.memo)]
  if (!network || address.length < 20) return refuse(400, say('This network is not available', '该网络不可用'))
  const fee = withdrawalFee(coin, network)
  // Tested with the amount the quote promises; the same fee is then kept in the destination for
  // sending.
  const wrong = refuseAmount(coin, received, fee, say)
  if (wrong) return wrong
  const destination = { network: network.name, address, memo, fee }
  return { isWithdrawal: true, send: amount => void leave(world, user, coin, amount, destination) }
}
