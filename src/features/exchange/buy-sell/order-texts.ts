import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { moneyText, priceText } from '@/lib/currencies'
import type { SummaryLine } from '@/ui/rows/SummaryRows.vue'
import { frequencyNames } from '../choices/frequencies'
import { targetText } from '../choices/target-price'
import { exchangeOf, type TradeOrder } from './trade'

const priceOf = ({ quoteId, deal, price }: TradeOrder) => (quoteId ? priceText : targetText)(deal.money, price)

/** The coin that is bought or sold stands largest. */
export const mainAmount = ({ deal, paid, received }: TradeOrder) => ({
  amount: amountText(deal.side === 'buy' ? received : paid),
  unit: deal.coin,
})

const repeats = ({ frequency }: TradeOrder) =>
  frequency === 'no' ? [] : [{ label: t('trade.frequency'), value: t(frequencyNames[frequency]) }]

/** The price holds all that the platform takes. */
export const costsOf = (order: TradeOrder) => ({
  price: priceOf(order),
  fee: `0 ${exchangeOf(order.deal).receive}`,
})

/** What the user confirms. */
export const confirmationRows = (order: TradeOrder): SummaryLine[] => [
  { label: t(order.quoteId ? 'trade.price' : 'trade.targetPrice'), value: costsOf(order).price },
  { label: t('trade.fee'), value: costsOf(order).fee },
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
    ...(hasBegun ? [{ label: t('trade.status'), value: t('trade.hasBegun') }] : []),
  ]
}

/** Only what is certain of it: by now it may have been filled. */
export function placedText({ quoteId, isReached }: TradeOrder, hasBegun: boolean): string {
  if (hasBegun) return t('trade.begunText')
  if (quoteId) return t('trade.notBegunText')
  return t(isReached ? 'trade.reachedText' : 'trade.placedText')
}
