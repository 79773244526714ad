import { dec, type Figure } from '@/lib/decimal'
import type { SelectedStock } from '@/market/stocks/stock'
import type { StockHolding } from '@/trading/stocks/records'

const shares = 10

/** Ten shares that nobody owns. What they had cost follows from the code, so that a stock always shows the same gain. */
export function demoHolding({ code, name, market }: SelectedStock, known: Figure): StockHolding {
  const price = dec.isPositive(known) ? known : 100
  const sum = [...code].reduce((total, letter) => total + (letter.codePointAt(0) ?? 0), 0)
  const discount = dec.div(20 + (sum % 60), 1000)
  const cost = dec.round(dec.mul(price, dec.sub(1, discount)), 2)
  const value = dec.mul(price, shares)
  const profit = dec.mul(dec.sub(price, cost), shares)
  return {
    id: 'demo',
    symbol: code,
    symbolName: name,
    market: market === 'HK' ? 'HK' : 'US',
    holdTotal: shares,
    avgPrice: cost,
    lastPrice: price,
    marketValue: value,
    ykAmount: profit,
    ykRate: dec.div(profit, dec.mul(cost, shares)),
  }
}
