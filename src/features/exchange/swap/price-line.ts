import { moneyText, priceText } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import { type Exchange, priceOf } from '@/money/quotes/request'

/** What one of the pair's base currency costs in the other: 1 BTC = $95,412.10, whichever of them is paid. */
export function priceLine(exchange: Exchange, base: string, rate: Figure): string {
  const coin = base === exchange.receive ? exchange.receive : exchange.pay
  const unit = coin === exchange.pay ? exchange.receive : exchange.pay
  return `${moneyText(coin, 1)} = ${priceText(unit, priceOf(coin, exchange, rate))}`
}
