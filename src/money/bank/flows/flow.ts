import { t, type TextKey, translate } from '@/i18n'
import { dec } from '@/lib/decimal'
import { saysAnything } from '@/lib/values'
import type { NamedTarget } from '@/router/pages'
import { outcomeOf } from '../../outcome'
import { accountName, exchangeName } from '../../records/names'
import { railInfo } from '../rails'
import { type FundFlowDetail, type FundFlowRecord, flowStatus } from './records'
// The platform calls movements by the keys of these texts, so they have to come along.
import './titles'

export const flowKind = { in: 1, out: 2, purchase: 3, sale: 4, conversion: 5 } as const
const [swap, described] = [8, 9]
/** Who is at the other end of a transfer. */
const [ownBalance, anotherUser] = [1, 3]

export const flowOutcome = ({ status }: { status?: unknown }) => outcomeOf('bankFlow', status)

/** It is still to end. What the platform gives no status isn't followed. */
export const isUnderWay = (flow: { status?: unknown }): boolean =>
  Number(flow.status ?? 0) !== 0 && flowOutcome(flow) === 'waiting'

const doneTexts: Record<number, TextKey | undefined> = {
  [flowKind.in]: 'bank.detail.status.inDone',
  [flowKind.out]: 'bank.detail.status.outDone',
  [flowKind.purchase]: 'bank.detail.status.buyDone',
  [flowKind.sale]: 'bank.detail.status.sellDone',
  [flowKind.conversion]: 'fiatBank.trades.converted',
}

/** The key of how it stands. */
export function flowStanding(status: unknown, kind: unknown, type?: unknown): TextKey | undefined {
  if (Number(status) === flowStatus.cancelled) return 'fiatBank.trades.status.cancelled'
  const outcome = flowOutcome({ status })
  if (outcome === 'failed') return 'bank.detail.status.failed'
  if (outcome === 'waiting') return 'bank.pending.statusProcessing'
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

/** What `info` tells behind the currency: the way the money took, the coin it became, or whose it was. */
function infoOf(flow: FundFlowRecord): string {
  const info = flow.info ?? ''
  const [currency, ...rest] = info.split('-')
  return currency === flowCurrency(flow) ? rest.join('-') : translate(info)
}

/** What was done, in plain words; nothing where only the platform knows what to call it. */
function deedOf(flow: FundFlowRecord): string | undefined {
  const { type, transferDetail } = flow
  const kind = Number(flow.flowType)
  const [own, other, came] = [flowCurrency(flow), infoOf(flow), kind === flowKind.in]
  if (other && (Number(type) === swap || kind === flowKind.purchase)) return exchangeName(own, other)
  if (other && kind === flowKind.sale) return exchangeName(other, own)
  if (!came && kind !== flowKind.out) return undefined
  if (transferDetail === ownBalance) {
    return t(came ? 'movements.movedFrom' : 'movements.movedTo', { account: accountName('FUNDS') })
  }
  const name = personOf(flow)
  return name && t(came ? 'movements.from' : 'movements.to', { name })
}

const personOf = ({ flowType, transferDetail, userName, detail }: FundFlowRecord) =>
  (Number(flowType) === flowKind.out && transferDetail === anotherUser ? userName : detail) || undefined

/** What happened, and by which way. What has not come about is called by its kind, and whom it is meant for. */
export function flowNames(flow: FundFlowRecord): { title: string; way?: string } {
  const kind = translate(flow.detailType ?? '')
  if (Number(flow.type) === described) return { title: flow.info2 || kind || infoOf(flow) }
  const isDone = flowOutcome(flow) === 'done'
  const deed = deedOf(flow)
  const title = (isDone && deed) || kind || infoOf(flow)
  if (Number(flow.flowType) === flowKind.conversion)
    return { title, way: exchangeName(flowCurrency(flow), infoOf(flow)) }
  const rail = flow.receiveType && railInfo(flow.receiveType).name
  return { title, way: (isDone ? rail : flow.transferDetail === ownBalance ? undefined : personOf(flow)) || rail }
}

/** What a tap leads to. Swaps and conversions have no page of their own once they have ended. */
export function flowTarget({ id, type, flowType, status }: FundFlowRecord): NamedTarget | undefined {
  const params = { orderId: id, type: flowType, isBank: 1 }
  if (isUnderWay({ status })) return { name: 'orderDetailsBankPending', params }
  if (Number(flowType) === flowKind.conversion || [swap, described].includes(Number(type))) return undefined
  return { name: 'orderDetailsBank', params }
}

/**
 * What kind a movement really is. A link may claim another one, and some platforms send the parts of all kinds, of which
 * only one says anything.
 */
export function kindOf(detail: FundFlowDetail, asked: unknown): number {
  const wanted = Number(asked)
  const isSale = wanted === flowKind.sale && dec.isPositive(detail.amount)
  const told = [
    { kind: flowKind.in, part: detail.faitDepositVO },
    { kind: flowKind.out, part: detail.fiatWithdrawVO },
    { kind: isSale ? flowKind.sale : flowKind.purchase, part: detail.fiatBuyDetailVO },
  ].filter(({ part }) => saysAnything(part))
  return (told.find(({ kind }) => kind === wanted) ?? told[0])?.kind ?? wanted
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
