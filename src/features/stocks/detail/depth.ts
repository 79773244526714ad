import { shortText } from '@/lib/amounts'
import type { StockLevel } from '@/market/stocks/records'

export interface DepthRow extends StockLevel {
  text: string
  /** How far its bar reaches, in percent. */
  share: number
}

/** The best levels of a side, each beside the largest of them. */
export function depthRows(levels: StockLevel[], most = 25): DepthRow[] {
  const shown = levels.slice(0, most)
  const largest = Math.max(...shown.map(({ volume }) => Number(volume)))
  return shown.map(level => ({
    ...level,
    text: shortText(level.volume),
    share: largest ? Math.max(3, (Number(level.volume) / largest) * 100) : 0,
  }))
}
