import { priceText } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'

interface Prices {
  /** Dollars for one of the coin. */
  dollars: Figure
  /** Dollars for one of the coin in which the user reads prices, from the same moment; unknown for a currency. */
  unit?: Figure
  /** What a dollar was worth a while ago in what the user reads. */
  rate: Figure
}

/** What one coin costs as the user reads it. Of two moving prices, an older one would make a price that never was. */
export function coinPriceText(code: string, currency: string, { dollars, unit, rate }: Prices): string {
  if (code === currency) return priceText(currency, 1)
  return priceText(currency, dec.div(dollars, unit) ?? dec.mul(dollars, rate))
}
