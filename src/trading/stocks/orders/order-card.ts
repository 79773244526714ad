import { inBrackets, t } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import type { Figure } from '@/lib/decimal'
import { sharePrice } from '../figures'
import { currencyOf } from '../ordering'
import type { StockOrder } from '../records'
import { isFilledInPart } from './order-status'

/** The price of an order can be changed until something of it is filled. */
export const isRepriceable = (order: StockOrder): boolean =>
  order.algoStrategy !== 1 && !isFilledInPart(order) && order.orderingMethod === 'byQuantity'

export const limitText = ({ algoStrategy, wtPrice }: StockOrder): string =>
  algoStrategy === 1 ? t('ct.us.atMarket') : sharePrice(wtPrice)

/** Which one it is, in a question about it. */
export const orderTitle = ({ orderType, symbolName, symbol }: StockOrder): string =>
  `${t(orderType === 'BUY' ? 'ct.buyIn' : 'Types.Sell')} ${symbolName || ''} (${symbol})`
export const orderName = (order: StockOrder): string =>
  [orderTitle(order), ...(order.algoStrategy === 1 ? [] : [`${limitText(order)} ${currencyOf(order.market)}`])].join(
    ' · ',
  )

/** How much of an order is filled, in what it was ordered in. */
export function filledFigure(order: StockOrder): { label: string; value: string } {
  if (order.entruType === 1) {
    return {
      label: inBrackets(t('ct.delegationAmountLabel'), currencyOf(order.market)),
      value: `${fixedText(order.filledCashAmount)} / ${fixedText(order.priceoramount)}`,
    }
  }
  const pair = [order.filledQuantity, order.priceoramount].map((figure: Figure) => amountText(figure))
  return { label: t('ct.delegationAmountQuantityLabel'), value: pair.join(' / ') }
}
