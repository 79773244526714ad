import { t, type TextKey } from '@/i18n'
import { dec } from '@/lib/decimal'
import { balanceText } from '../balance/account-coins'
import type { FundsTransaction } from './records'

export type FreezeKind = 'p2p' | 'stock' | 'withdraw'

const freezing: Record<number, FreezeKind | undefined> = { 301: 'p2p', 304: 'p2p', 306: 'p2p', 1010: 'stock' }
const releasing = new Set([302, 303, 307, 308, 309, 310, 3101, 10101])
/** Money that another user sent or got; the sign tells which. */
const betweenUsers = new Set([3, 4, 10003, 10004, 10009])
/** These have no page of their own. */
const silent = new Set([25, 40, 9899, 10001, 302, 303, 307, 310, 3101, 10002, 10016])

const [dividend, paid, received, rebate, cardPurchase] = [9899, 9901, 9902, 41, 400]
/** Coins sold to another user, or bought from one. */
const isP2pTrade = (type: number) => type === 311 || type === 312
const isStockTrade = (type: number) => type >= 9810 && type <= 9999
const isSwap = (type: number) => type === paid || type === received
const isDone = (status: unknown) => Number(status) === 3

/** What is set aside for something that has not ended yet. */
export function freezeOf({ type, status }: FundsTransaction): FreezeKind | undefined {
  return freezing[Number(type)] ?? (Number(type) === 2 && Number(status) === 5 ? 'withdraw' : undefined)
}

/** What is still coming in was never the user's to be frozen. */
export const isFrozen = (movement: FundsTransaction): boolean =>
  (Number(movement.status) === 2 && !dec.isPositive(movement.amount)) || freezeOf(movement) !== undefined

/** Income is coloured; money that never came is none, nor what was only set aside and is free again. */
export const isIncome = (movement: FundsTransaction): boolean =>
  isDone(movement.status) &&
  !isFrozen(movement) &&
  !releasing.has(Number(movement.type)) &&
  dec.isPositive(movement.amount)

/** With its sign, or without one while it is only set aside. */
export function movementAmount(movement: FundsTransaction): string {
  const text = balanceText(movement.coinSymbol, movement.amount)
  if (isFrozen(movement)) return text.replace(/^-/, '')
  return dec.isPositive(movement.amount) ? `+${text}` : text
}

/** What happened; of a swap also what it was before. */
export function movementNames(movement: FundsTransaction): { title: string; from?: string } {
  const { type, showType, coinSymbol, otherCoin, amount } = movement
  if (isFrozen(movement)) return { title: t('ct.balanceFrozen') }
  const [from, to] = dec.isPositive(amount) ? [otherCoin, coinSymbol] : [coinSymbol, otherCoin]
  if (!isSwap(Number(type)) || !to) return { title: showType }
  return { title: t('movements.swappedTo', { coin: to }), from: from && t('movements.swappedFrom', { coin: from }) }
}

const unfinished: Record<number, TextKey | undefined> = {
  1: 'nt.initializing',
  2: 'movements.onItsWay',
  4: 'nt.failed',
  5: 'nt.approving',
}

/** The key of how it stands. Kinds are told by their number and their sign, never by the words of a language. */
export function movementStatus(movement: FundsTransaction): TextKey | undefined {
  const { amount, status, relatedType, stockType } = movement
  const type = Number(movement.type)
  const came = dec.isPositive(amount)
  if (isFrozen(movement)) return 'ct.frozenStatus'
  if (!isDone(status)) return unfinished[Number(status)]
  if (type === dividend) return 'nt.dividendIncome'
  if (releasing.has(type)) return 'wallet.unfrozen'
  if (betweenUsers.has(type)) return came ? 'nt.transferredIn' : 'nt.transferredOut'
  if (isSwap(type)) return came ? 'movements.received' : 'nt.alreadyPaid'
  if (isStockTrade(type)) return stockType === 'SELL' ? 'nt.filledSell' : 'nt.filledBuy'
  if (isP2pTrade(type)) return came ? 'nt.alreadyBought' : 'nt.alreadySold'
  if (type === cardPurchase && came) return 'nt.alreadyBought'
  if (type === rebate && Number(relatedType) === rebate) return 'nt.settlement'
  return came ? 'nt.transferredIn' : 'nt.transferredOut'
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
  if (isStockTrade(type)) return { params: { ...order, isStock: 1, transactionId } }
  return { params: { orderId: transactionId, showType } }
}
