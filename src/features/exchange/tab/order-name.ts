import { t } from '@/i18n'
import { moneyText, priceText } from '@/lib/currencies'
import { frequencyNames } from '../choices/frequencies'
import type { StandingOrder } from './standing-order'

export const orderName = ({ isSale, coin }: StandingOrder): string =>
  t(isSale ? 'currencyExchange.sellCoin' : 'currencyExchange.buyBitcoin', { coin })

/** What tells it from the others: $50.00 · Once · at $61,000.00. */
export function orderDetails({ amount, unit, frequency, waitsForPrice, price, priceUnit }: StandingOrder): string {
  const at = waitsForPrice
    ? t('exchange.atPrice', { price: priceText(priceUnit, price) })
    : t('currencyExchange.market')
  return [moneyText(unit, amount), t(frequencyNames[frequency] ?? ''), at].filter(Boolean).join(' · ')
}
