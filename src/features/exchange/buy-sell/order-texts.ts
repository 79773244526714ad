import { t } from '@/i18n'
import { amountText, fixedText } from '@/lib/amounts'
import { currencySign, isCurrency, moneyText, priceText } from '@/lib/currencies'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import { frequencyNames } from '../choices/frequencies'
import { exchangeOf, type TradeOrder } from './trade'

/** A price to wait for stands there to the last digit, as it is sent. */
function exactPrice({ deal, price }: TradeOrder): string {
  const text = fixedText(price, Math.max(2, price.split('.')[1]?.length ?? 0))
  return isCurrency(deal.money) ? currencySign(deal.money) + text : `${text} ${deal.money}`
}

const priceOf = (order: TradeOrder) => (order.quoteId ? priceText(order.deal.money, order.price) : exactPrice(order))

/** The coin that is bought or sold stands largest. */
export const mainAmount = ({ deal, paid, received }: TradeOrder) => ({
  amount: amountText(deal.side === 'buy' ? received : paid),
  unit: deal.coin,
})

const repeats = ({ frequency }: TradeOrder) =>
  frequency === 'no' ? [] : [{ label: t('trade.frequency'), value: t(frequencyNames[frequency]) }]

/** What the user confirms. */
export const confirmationRows = (order: TradeOrder): SummaryLine[] => [
  { label: t(order.quoteId ? 'trade.price' : 'trade.targetPrice'), value: priceOf(order) },
  { label: t('trade.fee'), value: `0 ${exchangeOf(order.deal).receive}` },
  {
    label: t('trade.total'),
    value: moneyText(order.deal.money, order.deal.side === 'buy' ? order.paid : order.received),
  },
  ...repeats(order),
]

/** The same for a sale, which has a page of its own. */
export const saleRows = (order: TradeOrder): SummaryLine[] => [
  ...confirmationRows(order),
  { label: t('trade.soldFor'), value: order.deal.money },
]

/** What was sent, for a page that can't say more. */
export const sentRows = (order: TradeOrder): SummaryLine[] => [
  {
    label: t(order.deal.side === 'buy' ? 'trade.youBuy' : 'trade.youSell'),
    value: Object.values(mainAmount(order)).join(' '),
  },
  ...confirmationRows(order),
]

/** What happens to the money and when, for an order that is not simply carried out now. */
export function orderNote({ quoteId, frequency, isReached }: TradeOrder): string | undefined {
  if (!quoteId) return t(isReached ? 'trade.reachedNote' : 'trade.targetNote')
  return frequency === 'no' ? undefined : t('trade.recurringNote')
}

/** What was left with the platform, to be carried out later. */
export const placedRows = (order: TradeOrder, hasBegun: boolean): SummaryLine[] => {
  const { side, coin } = order.deal
  return [
    { label: t(side === 'buy' ? 'trade.coinBought' : 'trade.coinSold'), value: coin },
    { label: t('ct.amount'), value: moneyText(exchangeOf(order.deal).pay, order.paid) },
    ...repeats(order),
    ...(order.quoteId ? [] : [{ label: t('trade.triggerPrice'), value: priceOf(order) }]),
    {
      label: t('trade.status'),
      value: t(hasBegun ? 'trade.hasBegun' : order.isReached ? 'trade.beingFilled' : 'trade.waiting'),
    },
  ]
}
