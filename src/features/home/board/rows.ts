import type { Figure } from '@/lib/decimal'
import { numberOr } from '@/market/lists/shares'
import type { PricedCoin } from './records'

/** A coin of the list. Its price is in dollars; the text is made when it is shown. */
export interface CoinRow {
  id: number
  code: string
  icon?: string
  price: Figure
  /** In percent. */
  change?: number
  /** When the platform said so. */
  time: number
}

export function toCoinRow(coin: PricedCoin, time = Date.now()): CoinRow {
  const picture = coin.contractImageBase64 || coin.coinImageBase64
  return {
    id: coin.id,
    code: coin.coinSymbol,
    icon: picture && `data:image/png;base64,${picture}`,
    price: coin.closePrice,
    change: numberOr(coin.changeRate),
    time,
  }
}
