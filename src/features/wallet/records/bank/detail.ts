/*
 * Turns one bank movement into the labelled lines of a detail page. flowLines picks a layout by
 * the movement's kind together with the part that the record carries for it: money in, money out,
 * or a purchase or sale. Anything else gets just its number and time. The layouts share one
 * outcome, which empties the fees of a failed movement and is handed to arrivalLines. A line that
 * has nothing to tell stays in the list with an undefined value.
 */
import { t, type TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { formatTimestamp } from '@/lib/times'
import { balanceText } from '@/money/balance/account-coins'
import { flowKind, flowOutcome, flowSides } from '@/money/bank/flows/flow'
import type { FundFlowDetail } from '@/money/bank/flows/records'
import { arrivalLines } from '@/money/outcome'
import { swapPrice } from '@/money/records/names'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'

const sizeOf = (amount: Figure, coin: string): string => balanceText(coin, amount).replace(/^-/, '')

/** Without its sign: the words beside it say whether money came or left. */
export const flowSize = (flow: FundFlowDetail | undefined): string =>
  flow ? sizeOf(flow.amount, flow.coinSymbol) : '--'

/**
 * Number() makes "2" and 2 count alike; a movement of another kind has no voucher, whatever its
 * type.
 */
export const hasVoucher = ({ type }: FundFlowDetail, kind: number): boolean =>
  kind === flowKind.out && Number(type) === 2

/** Who paid whom, how much and what it cost. */
export function flowLines(detail: FundFlowDetail, kind: number): DetailLine[] {
  const way = Number(detail.type)
  const { payer, payee } = flowSides(detail, kind)
  const outcome = flowOutcome(detail)
  const { faitDepositVO: came, fiatWithdrawVO: left, fiatBuyDetailVO: trade } = detail

  const line = (label: TextKey, value: DetailLine['value'], copy = false): DetailLine => ({
    label: t(label),
    value,
    copy,
  })
  // dec.plain is asked first, so that a figure without a plain form gives an empty value instead
  // of a coin's name beside a placeholder. An undefined coin falls back to the movement's own.
  const sumText = (amount: Figure, coin = detail.coinSymbol) => dec.plain(amount) && `${sizeOf(amount, coin)} ${coin}`
  const sum = (label: TextKey, amount: Figure, coin?: string) => line(label, sumText(amount, coin))
  /** What has failed cost nothing. */
  const fee = (label: TextKey, amount: Figure) => line(label, outcome === 'failed' ? undefined : sumText(amount))
  const number = (id: string | undefined) => line('bank.detail.label.orderId', id, true)
  // timeAt counts seconds, the formatter milliseconds. A time of 0 or none leaves the line empty.
  const time = line('bank.detail.label.time', detail.timeAt ? formatTimestamp(detail.timeAt * 1000) : undefined)

  // A type that is no number makes way NaN, which fails both comparisons; such a record drops
  // through to the short list further down.
  if (kind === flowKind.in && came && way >= 1 && way <= 3) {
    return [
      line('bank.detail.label.receiveAccount', payee),
      way === 1 ? line('bank.detail.label.remitAccount', payer) : line('bank.detail.label.remitter', payer),
      sum('bank.detail.label.transferAmount', came.otherCoin ? came.otherAmount : came.payAmount, came.otherCoin),
      fee('bank.detail.label.fee', came.bankFee),
      number(detail.transactionId),
      time,
    ]
  }
  if (kind === flowKind.out && left && [1, 2, 4].includes(way)) {
    const receiver = [
      line('bank.detail.label.payeeNickname', left.userName, true),
      line('bank.detail.label.payeeUid', left.userId, true),
    ]
    return [
      line('bank.detail.label.remitAccount', payer, true),
      ...(way === 4 ? [] : [line('bank.detail.label.receiveAccount', payee, true)]),
      ...receiver,
      sum('bank.detail.label.transferAmount', left.payAmount),
      ...arrivalLines(
        outcome,
        fee('bank.detail.label.fee', left.bankFee),
        left.otherCoin && sumText(left.otherAmount, left.otherCoin),
      ),
      number(left.orderId),
      time,
    ]
  }
  const isPurchase = kind === flowKind.purchase
  if (!trade || !(isPurchase || kind === flowKind.sale)) return [number(detail.transactionId), time]
  const money = { coin: detail.coinSymbol, amount: trade.payAmount }
  const crypto = { coin: trade.otherCoin ?? '', amount: trade.otherAmount }
  // The order of the two sides matters to the price and to the paid amount. Buying 0.01 BTC for
  // 950 USD pays 950 USD and receives 0.01 BTC; a sale turns the sides round.
  const [paid, received] = isPurchase ? [money, crypto] : [crypto, money]
  return [
    isPurchase ? line('bank.detail.label.payBankAccount', payer) : line('bank.detail.label.receiveBankAccount', payee),
    sum('bank.detail.label.payAmount', paid.amount, paid.coin),
    line('ct.price', crypto.coin && outcome !== 'failed' ? swapPrice(paid, received) : undefined),
    fee('bank.detail.label.fee', trade.bankFee),
    ...arrivalLines(
      outcome,
      fee('bank.detail.label.gasFee', trade.gasFee),
      // What a sale brings is told without its fees.
      isPurchase ? crypto.coin && sumText(crypto.amount, crypto.coin) : sumText(detail.amount),
    ),
    number(trade.orderId),
    time,
  ]
}
