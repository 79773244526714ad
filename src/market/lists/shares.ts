import { shortText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import { groupThousands } from '@/lib/numbers'
import type { ListedStock, RankedStock } from './records'

export interface StockRow {
  symbol: string
  name: string
  market: StockMarket
  /** In the currency of its own market. */
  price: Figure
  /** In percent; unknown in a list that ranks by amount. */
  change?: number
  amount?: Figure
}

export function toStockRow(stock: ListedStock, market: StockMarket): StockRow {
  const change = numberOr(stock.rait ?? stock.changeRate ?? stock.curChangeRate)
  return {
    symbol: stock.symbol,
    name: stock.name,
    market: stock.market ?? market,
    price: stock.lastPrice ?? stock.latestPrice,
    change: change === undefined ? undefined : change * 100,
  }
}

export function toRankedRow({ symbol = '', name = '', baseDataList = [], ...stock }: RankedStock, market: StockMarket) {
  const valueOf = (wanted: string) => baseDataList.find(entry => entry.name === wanted)?.value
  const row: StockRow = {
    symbol,
    name,
    market: stock.market ?? market,
    price: valueOf('latestPrice'),
    amount: valueOf('amount'),
  }
  return row
}

/** A figure as a number, where it is only shown. */
export function numberOr(figure: Figure): number | undefined {
  const plain = dec.plain(figure)
  return plain === undefined ? undefined : Number(plain)
}

const signs: Record<StockMarket, string> = { US: '$', HK: 'HK$' }

/** A share's price under the sign of its own market, whatever currency the user reads other prices in. */
export function sharePriceText({ price, market }: Pick<StockRow, 'price' | 'market'>): string {
  const text = dec.pad(price, 2)
  return text === undefined ? '--' : `${signs[market]}${groupThousands(text)}`
}

/** A traded amount in short: 1234 gives 1.23K. */
export const tradedText = (amount: Figure): string =>
  dec.isAtLeast(amount, 1000) ? shortText(amount) : (dec.cut(amount, 0) ?? '0')
