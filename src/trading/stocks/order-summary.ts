import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import type { OrderSummary } from '@/money/order/unanswered'
import { sharesText } from './figures'
import { currencyOf } from './ordering'
import type { StockOrderRequest } from './records'

/** An order for shares, for as long as nobody knows whether it was taken. */
export const summaryOf = ({ market, symbol, actionType, quantity, amount }: StockOrderRequest): OrderSummary => ({
  rows: [
    { label: t(actionType === 'BUY' ? '买入' : '卖出'), value: symbol },
    {
      label: t('ct.amount'),
      value: quantity ? sharesText(quantity) : `${amountText(amount)} ${currencyOf(market)}`,
    },
  ],
  records: { name: 'index', params: { switchTabbarTab: 'us' } },
})
