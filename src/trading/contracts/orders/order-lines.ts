import { couponOf, hasUsedCoupon } from '../coupon'
import { t, type TextKey } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import { changeText } from '@/lib/percents'
import { formatTimestamp } from '@/lib/times'
import { pairOf } from '@/market/contracts/names'
import { directionKey, filledMoney, sizeIn, worthOf } from '../amounts'
import { contractUnit, unitLabel } from '../unit'
import {
  type ContractOrder,
  contractOrderStatus as is,
  type ContractPositionHistory,
  type WithCoupon,
} from '../records'
import { compensationText, readWorth } from '@/money/coupons/effects'
import type { Outcome } from '@/money/outcome'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import { ownResult } from './own-result'

const statusNames: Record<number, TextKey> = {
  [is.placing]: 'nt.initialOrder',
  [is.open]: 'nt.entrustOrder',
  [is.filled]: 'nt.fullyFilled',
  [is.partlyFilled]: 'nt.partiallyFilled',
  [is.cancelled]: 'nt.cancelled',
  [is.cancelling]: 'nt.pendingCancel',
  [is.expired]: 'nt.abnormal',
}
/** What was filled before the rest was given up is a position like any other. */
const endedInPart = ({ status, dealVolume }: Pick<ContractOrder, 'status' | 'dealVolume'>): boolean =>
  (status === is.cancelled || status === is.expired) && dec.isPositive(dealVolume)

export function orderStatus(order: ContractOrder): string {
  if (endedInPart(order)) return t('ct.restCancelled')
  return statusNames[order.status] ? t(statusNames[order.status]) : ''
}
export const isCancellable = ({ status }: ContractOrder): boolean =>
  [is.placing, is.open, is.partlyFilled, is.cancelling].some(pending => pending === status)

/** Which one it is, in a question about it. */
export function orderName({ contractName, kind, side, leverageLevel, type, price }: ContractOrder): string {
  const parts = [pairOf(contractName).title, `${t(directionKey(kind, side))} ${leverageLevel}x`]
  return [...parts, type === 1 ? usdt(price) : t('nt.marketPrice')].join(' · ')
}

const usdt = (figure: Figure) => `${amountText(figure)} USDT`
const contracts = (figure: Figure) => `${amountText(figure, 0)} ${t('pr.contracts')}`
const line = (label: TextKey, value: DetailLine['value'], rest: Partial<DetailLine> = {}) => ({
  label: t(label),
  value,
  ...rest,
})

function marginText(row: WithCoupon, margin: Figure) {
  const coupon = couponOf(row)
  const worth = coupon?.type === 'COMPENSATE' ? undefined : readWorth(coupon)
  return worth?.amount ? `${coupon?.typeDesc || t('us.trialFunds')} ${usdt(worth.amount)}` : usdt(margin)
}

/** An order that was filled in part goes on until the rest is filled or given up. One that brought nothing has failed. */
export function contractOutcome(order: Pick<ContractOrder, 'status' | 'dealVolume'>): Outcome {
  const { status } = order
  if (status === is.filled || endedInPart(order)) return 'done'
  return status === is.cancelled || status === is.expired ? 'failed' : 'waiting'
}

/** An order in full, as the platform keeps it. */
export function orderLines(order: ContractOrder): DetailLine[] {
  const isMarket = order.type === 2
  const isOpening = order.kind === 'OPEN'
  const isCancelled = order.status === is.cancelled
  const coupon = couponOf(order)
  const isReturned = isCancelled && !hasUsedCoupon(order)
  const compensation = compensationText(coupon, { currency: 'USDT', wasCancelled: isReturned, isOver: !isOpening })
  return [
    line('nt.orderStatus', orderStatus(order)),
    line('nt.entrustType', t(isMarket ? 'nt.marketPrice' : 'nt.limitPrice')),
    line('nt.entrustQuantity', isMarket && isOpening ? usdt(order.volume) : contracts(order.volume)),
    line('nt.entrustPrice', isMarket ? t('nt.marketPrice') : usdt(order.price)),
    line('nt.dealVolume', isMarket && isOpening ? usdt(filledMoney(order)) : contracts(order.dealVolume)),
    line('nt.avgDealPrice', usdt(order.avgPrice)),
    line('nt.entrustValue', usdt(order.positionValue)),
    line('nt.dealValue', usdt(order.dealMoney)),
    line('nt.tradeFee', usdt(order.tradeFee)),
    line('order.margin', isOpening ? marginText(order, order.margin) : undefined),
    line('coupon.compensateCoupon', compensation),
    line('us.trialFunds', isReturned && coupon?.type === 'TRIAL' ? t('coupon.refunded') : undefined),
    line('nt.entrustTime', formatTimestamp(order.createAt)),
    line('order.cancelTime', isCancelled ? formatTimestamp(order.updateAt) : undefined),
    line('nc.fullFilledTime', order.status === is.filled ? formatTimestamp(order.updateAt) : undefined),
    line('nt.orderNumber', order.id, { copy: true }),
  ]
}

/** The key of how a position came to its end. */
export function endingKey({ isForceClose, isAdl, isPartialClose }: ContractPositionHistory): TextKey {
  if (isForceClose) return 'order.forceClose'
  if (isAdl) return 'ct.autoDeleveraging'
  return isPartialClose ? 'order.partialClose' : 'order.closed'
}

/** With its sign and colour. */
function profitLine(profit: Figure): { text: string; tone?: 'rise' | 'fall' } {
  if (dec.isPositive(profit)) return { text: `+${usdt(profit)}`, tone: 'rise' }
  return { text: usdt(profit), tone: dec.compare(profit, 0) === -1 ? 'fall' : undefined }
}

/** A position that was closed, in full. */
export function positionLines(position: ContractPositionHistory): DetailLine[] {
  const { contractName, multiplier, volume, closeVolume, openPrice, closePrice } = position
  const { base } = pairOf(contractName)
  const size = (figure: Figure) => `${sizeIn('BASE', { contracts: figure, multiplier, price: openPrice })} ${base}`
  const coupon = couponOf(position)
  const use = { currency: 'USDT', isOver: true, wasLiquidated: position.isForceClose }
  const { profit, percent } = ownResult(position)
  const { text, tone } = profitLine(profit)
  return [
    line('order.orderStatus', t(endingKey(position))),
    line('order.entrustQuantity', size(dec.add(closeVolume, volume || 0))),
    line('order.entrustPrice', usdt(openPrice)),
    line('order.dealVolume', size(closeVolume)),
    line('order.avgDealPrice', usdt(closePrice)),
    line('order.entrustValue', usdt(position.orderPositionValue)),
    line('order.dealValue', usdt(worthOf(closeVolume, multiplier, closePrice))),
    line('order.closeProfit', text, { tone }),
    line('order.closeProfitRate', changeText(percent), { tone }),
    line('order.tradeFee', usdt(dec.add(position.openTradeFee || 0, position.closeTradeFee || 0))),
    line('order.margin', marginText(position, position.openAmount)),
    line('coupon.compensateCoupon', compensationText(coupon, use)),
    line('order.entrustTime', formatTimestamp(position.createAt)),
    line('order.closeTime', formatTimestamp(position.updateAt)),
    line('order.orderNumber', position.positionId, { copy: true }),
  ]
}

/** How a position was closed by force. */
export function liquidationLines(position: ContractPositionHistory): DetailLine[] {
  const { closeVolume: contracts, multiplier, closePrice, openPrice: price, isAdl, isForceClose } = position
  const { text, tone } = profitLine(ownResult(position).profit)
  const forced = isForceClose ? 'ct.forcedLiquidation' : 'ct.fullyLiquidated'
  const size = sizeIn(contractUnit.value, { contracts, multiplier, price })
  const unit = unitLabel(contractUnit.value, pairOf(position.contractName))
  return [
    line('order.orderStatus', t(isAdl ? 'ct.autoDeleveraging' : forced)),
    line('ct.liquidationPrice', usdt(closePrice)),
    line('Sell.YouSell', `${size} ${unit}`),
    line('ct.ctNew.revenue', text, { tone }),
    line('ct.time', formatTimestamp(position.updateAt)),
  ]
}
