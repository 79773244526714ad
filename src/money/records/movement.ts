import { t, type TextKey, translate } from '@/i18n'
import { dec } from '@/lib/decimal'
import { balanceText } from '../balance/account-coins'
import { outcomeOf } from '../outcome'
import { withOwnDetails } from './details'
import { accountName, exchangeName } from './names'
import { type FundsTransaction, recordStatus } from './records'

export type FreezeKind = 'p2p' | 'stock' | 'withdraw'

/** Money that an offer or an order sets aside until it ends. */
const holds: Record<number, FreezeKind | undefined> = { 301: 'p2p', 304: 'p2p', 306: 'p2p', 1010: 'stock' }
const releases = new Set([302, 303, 307, 308, 309, 310, 3101, 10101])
/** These have no page of their own. */
const silent = new Set([25, 40, 9899, 10001, 302, 303, 307, 310, 3101, 10002, 10016])

const [deposit, withdrawal, rebate, cardPurchase, dividend, paid, received] = [1, 2, 41, 400, 9899, 9901, 9902]
const isShareTrade = (type: number) => type >= 9810 && type <= 9999
const isSwap = (type: number) => type === paid || type === received

/** The platform names trades between users by their code or in the language that was asked for. */
const isP2p = ({ showType }: FundsTransaction) => showType === 'C2C' || showType === t('nt.c2c')
/** What kind it is, in the platform's words. */
export const kindText = (movement: FundsTransaction): string =>
  isP2p(movement) ? t('nt.c2c') : translate(movement.showType)

const holdOf = ({ type }: FundsTransaction) => holds[Number(type)]

/** Why a tap explains that money can't be used now, in place of leading to its record. */
function freezeOf(movement: FundsTransaction): FreezeKind | undefined {
  const isInReview = Number(movement.type) === withdrawal && Number(movement.status) === recordStatus.inReview
  return holdOf(movement) ?? (isInReview ? 'withdraw' : undefined)
}

export const movementOutcome = ({ status }: FundsTransaction) => outcomeOf('movement', status)

/** Income is coloured; money that never came is none, nor what was only set aside and is free again. */
export const isIncome = (movement: FundsTransaction): boolean =>
  movementOutcome(movement) === 'done' &&
  !holdOf(movement) &&
  !releases.has(Number(movement.type)) &&
  dec.isPositive(movement.amount)

/** With its sign, or without one while it is only set aside. */
export function movementAmount(movement: FundsTransaction): string {
  const text = balanceText(movement.coinSymbol, movement.amount)
  if (holdOf(movement)) return text.replace(/^-/, '')
  return dec.isPositive(movement.amount) ? `+${text}` : text
}

/** Who is at the other end, if it is another user. */
const personOf = (movement: FundsTransaction): string | undefined =>
  movement.faitDepositVO?.payerName ||
  movement.fiatWithdrawVO?.userName ||
  movement.depositInSideVO?.nickName ||
  movement.withdrawInSideVO?.nickName

/** What was done, in plain words; nothing where only the platform knows what to call it. */
function deedOf(movement: FundsTransaction): string | undefined {
  const { coinSymbol: coin, otherCoin, stockType, transferVO, amount } = movement
  const type = Number(movement.type)
  // Coins that are free again were neither bought nor sold.
  if (releases.has(type)) return undefined
  const came = dec.isPositive(amount)
  const name = personOf(movement)
  if (name) return t(came ? 'movements.from' : 'movements.to', { name })
  if (isSwap(type)) return came ? exchangeName(otherCoin, coin) : exchangeName(coin, otherCoin)
  if (type !== dividend && isShareTrade(type)) {
    const isSale = stockType ? stockType === 'SELL' : came
    return t(isSale ? 'movements.soldShares' : 'movements.boughtShares')
  }
  if (isP2p(movement) || type === cardPurchase) return t(came ? 'movements.bought' : 'movements.sold', { coin })
  if (transferVO) {
    const account = accountName(came ? transferVO.sourceAccount : transferVO.destinationAccount)
    return t(came ? 'movements.movedFrom' : 'movements.movedTo', { account })
  }
  if (type === deposit) return t('movements.deposited', { coin })
  return type === withdrawal ? t('movements.withdrew', { coin }) : undefined
}

/** What happened, and more about it. What has not come about is called by its kind, and whom it is meant for. */
export function movementNames(told: FundsTransaction): { title: string; more?: string } {
  const movement = withOwnDetails(told)
  const kind = kindText(movement)
  if (holdOf(movement)) return { title: t('ct.balanceFrozen'), more: kind }
  const isDone = movementOutcome(movement) === 'done'
  const deed = isDone && deedOf(movement)
  const title = deed || kind
  const detail = translate(movement.detailType ?? '')
  const isTold = !detail || [title, kind, movementText(movement)].includes(detail)
  const more = isDone ? deed && isP2p(movement) && kind : personOf(movement)
  return { title, more: more || (isTold ? undefined : detail) }
}

const unfinished: Record<number, TextKey | undefined> = {
  [recordStatus.accepted]: 'movements.onItsWay',
  [recordStatus.processing]: 'movements.onItsWay',
  [recordStatus.refused]: 'nt.failed',
  [recordStatus.inReview]: 'nt.approving',
}

/** The key of what became of the money. */
export function movementStanding(movement: FundsTransaction): TextKey | undefined {
  const type = Number(movement.type)
  if (holdOf(movement)) return 'ct.frozenStatus'
  if (movementOutcome(movement) !== 'done') return unfinished[Number(movement.status)]
  if (type === dividend) return 'nt.dividendIncome'
  if (releases.has(type)) return 'wallet.unfrozen'
  if (type === rebate && Number(movement.relatedType) === rebate) return 'nt.settlement'
  return dec.isPositive(movement.amount) ? 'movements.received' : 'Record.Status.Completed'
}
export const movementText = (movement: FundsTransaction): string => {
  const key = movementStanding(movement)
  return key ? t(key) : ''
}

export type MovementTarget = { freeze: FreezeKind } | { params: Record<string, unknown> } | undefined

/** What a tap leads to: why it is frozen, its detail page, or nothing. */
export function movementTarget(movement: FundsTransaction): MovementTarget {
  const freeze = freezeOf(movement)
  if (freeze) return { freeze }
  const type = Number(movement.type)
  const { transactionId, relatedId, showType, coinSymbol } = movement
  if (silent.has(type) || type > 10_100) return undefined
  const order = { orderId: relatedId, showType, coinSymbol }
  if (isSwap(type)) return { params: { ...order, isStock: 2 } }
  if (isShareTrade(type)) return { params: { ...order, isStock: 1, transactionId } }
  return { params: { orderId: transactionId, showType } }
}
