import { type TextKey, translate } from '@/i18n'
import { dec } from '@/lib/decimal'
import type { NamedTarget } from '@/router/pages'
import type { FundFlowDetail, FundFlowRecord } from './records'
// The platform calls movements by the keys of these texts, so they have to come along.
import './titles'

export const flowKind = { in: 1, out: 2, purchase: 3, sale: 4, conversion: 5 } as const
const [swap, described] = [8, 9]

/** `unknown` is what the platform says nothing about. */
export type FlowState = 'done' | 'failed' | 'cancelled' | 'waiting' | 'unknown'
const ended: Record<number, FlowState | undefined> = { 4: 'cancelled', 6: 'done', 7: 'failed' }

export function flowState(status: unknown): FlowState {
  return Number(status ?? 0) === 0 ? 'unknown' : (ended[Number(status)] ?? 'waiting')
}

export const isEnded = (state: FlowState): boolean => state !== 'waiting' && state !== 'unknown'

const doneTexts: Record<number, TextKey | undefined> = {
  [flowKind.in]: 'bank.detail.status.inDone',
  [flowKind.out]: 'bank.detail.status.outDone',
  [flowKind.purchase]: 'bank.detail.status.buyDone',
  [flowKind.sale]: 'bank.detail.status.sellDone',
  [flowKind.conversion]: 'fiatBank.trades.converted',
}

/** The key of how it stands. */
export function flowStatus(status: unknown, kind: unknown, type?: unknown): TextKey | undefined {
  const state = flowState(status)
  if (state === 'failed') return 'bank.detail.status.failed'
  if (state === 'cancelled') return 'fiatBank.trades.status.cancelled'
  if (state !== 'done') return 'bank.pending.statusProcessing'
  return Number(type) === swap ? doneTexts[flowKind.conversion] : doneTexts[Number(kind)]
}

/** What it did to the bank account. Swaps and conversions take money out of it, whatever sign they come with. */
export function flowAmount({ type, flowType, changeAmount, receiveAmount }: FundFlowRecord): string | undefined {
  const isConversion = Number(flowType) === flowKind.conversion
  const amount = dec.plain(isConversion ? receiveAmount : changeAmount)
  return (isConversion || Number(type) === swap) && dec.isPositive(amount) ? dec.sub(0, amount) : amount
}

/** The account's own currency, also where two are named. */
export const flowCurrency = ({ asset }: FundFlowRecord): string => asset?.split('-')[0] ?? ''

/** What happened, and by which way or with whom. */
export function flowNames(flow: FundFlowRecord): { title: string; way?: string } {
  const { type, detailType, info = '', info2 = '' } = flow
  const isPair = flow.asset?.includes('-') || Number(type) === swap
  const [currency, ...rest] = info.split('-')
  const way = isPair || currency !== flowCurrency(flow) ? translate(info) : rest.join('-')
  const title = Number(type) === described ? info2 : translate(detailType ?? '')
  return title ? { title, way: way === title ? undefined : way } : { title: way || info }
}

/** What a tap leads to. Swaps and conversions have no page of their own once they have ended. */
export function flowTarget({ id, type, flowType, status }: FundFlowRecord): NamedTarget | undefined {
  const params = { orderId: id, type: flowType, isBank: 1 }
  if (flowState(status) === 'waiting') return { name: 'orderDetailsBankPending', params }
  if (Number(flowType) === flowKind.conversion || [swap, described].includes(Number(type))) return undefined
  return { name: 'orderDetailsBank', params }
}

/** What kind a movement really is: a link may claim another one. */
export function kindOf(detail: FundFlowDetail, asked: unknown): number {
  if (detail.faitDepositVO) return flowKind.in
  if (detail.fiatWithdrawVO) return flowKind.out
  if (!detail.fiatBuyDetailVO) return Number(asked)
  return Number(asked) === flowKind.sale && dec.isPositive(detail.amount) ? flowKind.sale : flowKind.purchase
}

/** Who paid whom. The platform names both accounts from its own side, which changes with the kind. */
export function flowSides(detail: FundFlowDetail, kind: number): { payer?: string; payee?: string } {
  const { faitDepositVO: came, fiatWithdrawVO: left, fiatBuyDetailVO: trade } = detail
  const way = Number(detail.type)
  if (kind === flowKind.in) {
    const isFromOutside = way === 2 || way === 3
    const [payer, payee] = [came?.payAccount, came?.acceptAccount]
    return isFromOutside ? { payer: payee, payee: payer } : { payer, payee }
  }
  if (kind === flowKind.out) {
    return { payer: left?.payAccount, payee: way === 4 ? left?.userName : left?.receiveAccount || left?.acceptAccount }
  }
  return kind === flowKind.sale
    ? { payer: trade?.acceptAccount, payee: trade?.payAccount }
    : { payer: trade?.payAccount, payee: trade?.acceptAccount }
}
