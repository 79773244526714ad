import { t } from '@/i18n'
import { moneyText } from '@/lib/currencies'
import { frequencyNames } from '../choices/frequencies'
import { targetText } from '../choices/target-price'
import type { StandingOrder } from './standing-order'

/** In dollars as everything is, or with what is paid: "Buy GBP with EUR". */
export function orderName({ isSale, coin, money }: StandingOrder): string {
  if (money !== 'USD') return t('exchange.buyWith', { coin, payment: money })
  return t(isSale ? 'currencyExchange.sellCoin' : 'currencyExchange.buyBitcoin', { coin })
}

/** What tells it from the others: $50.00 · Once · at $61,000.00. */
export function orderDetails({ amount, unit, frequency, waitsForPrice, price, money }: StandingOrder): string {
  const at = waitsForPrice ? t('exchange.atPrice', { price: targetText(money, price) }) : t('currencyExchange.market')
  return [moneyText(unit, amount), t(frequencyNames[frequency] ?? ''), at].filter(Boolean).join(' · ')
}
