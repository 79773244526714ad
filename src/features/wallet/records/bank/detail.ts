import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import { flowKind, flowSides, flowState } from '@/money/bank/flows/flow'
import type { FundFlowDetail } from '@/money/bank/flows/records'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

/** How it ended, for the head of the page. What the platform says nothing about has not ended. */
export function flowOutcome({ status }: FundFlowDetail, kind: number): 'in' | 'out' | 'waiting' | 'failed' {
  const state = flowState(status)
  if (state === 'failed' || state === 'cancelled') return 'failed'
  if (state !== 'done') return 'waiting'
  return kind === flowKind.in || kind === flowKind.sale ? 'in' : 'out'
}

/** Without its sign: the words beside it say whether money came or left. */
export const flowSize = (amount: Figure): string => amountText(amount).replace(/^-/, '')

export const hasVoucher = ({ type }: FundFlowDetail, kind: number): boolean =>
  kind === flowKind.out && Number(type) === 2

/** Who paid whom, how much and what it cost. */
export function flowLines(detail: FundFlowDetail, kind: number): DetailLine[] {
  const way = Number(detail.type)
  const { payer, payee } = flowSides(detail, kind)
  const { faitDepositVO: came, fiatWithdrawVO: left, fiatBuyDetailVO: trade } = detail

  const line = (label: TextKey, value: DetailLine['value'], copy = false): DetailLine => ({
    label: t(label),
    value,
    copy,
  })
  const sum = (label: TextKey, amount: Figure, coin = detail.coinSymbol) =>
    line(label, dec.plain(amount) && `${flowSize(amount)} ${coin}`)
  const number = (id: string | undefined) => line('bank.detail.label.orderId', id, true)
  const time = line('bank.detail.label.time', detail.timeAt ? formatTimestamp(detail.timeAt * 1000) : undefined)

  if (kind === flowKind.in && came && way >= 1 && way <= 3) {
    return [
      line('bank.detail.label.receiveAccount', payee),
      way === 1 ? line('bank.detail.label.remitAccount', payer) : line('bank.detail.label.remitter', payer),
      sum('bank.detail.label.transferAmount', came.otherCoin ? came.otherAmount : came.payAmount, came.otherCoin),
      sum('bank.detail.label.fee', came.bankFee),
      number(detail.transactionId),
      time,
    ]
  }
  if (kind === flowKind.out && left && [1, 2, 4].includes(way)) {
    const receiver = [
      line('bank.detail.label.payeeNickname', payee, true),
      line('bank.detail.label.payeeUid', left.userId, true),
    ]
    return [
      line('bank.detail.label.remitAccount', payer, true),
      ...(way === 4 ? receiver : [line('bank.detail.label.receiveAccount', payee, true)]),
      sum('bank.detail.label.transferAmount', left.payAmount),
      sum('ct.receivedAmount', left.otherAmount, left.otherCoin),
      sum('bank.detail.label.fee', left.bankFee),
      number(left.orderId),
      time,
    ]
  }
  if (!trade) return [number(detail.transactionId), time]
  return [
    ...(kind === flowKind.purchase
      ? [line('bank.detail.label.payBankAccount', payer), sum('bank.detail.label.payAmount', trade.payAmount)]
      : [line('bank.detail.label.receiveBankAccount', payee)]),
    sum('bank.detail.label.fee', trade.bankFee),
    sum('bank.detail.label.gasFee', trade.gasFee),
    number(trade.orderId),
    time,
  ]
}
