import { dec, type Figure } from '@/lib/decimal'
import { isCovered } from '@/trading/contracts/profit'
import type { ContractPosition, ContractPositionHistory } from '@/trading/contracts/records'
import { ownResult } from '@/trading/contracts/orders/own-result'
import type { ContractResult } from './share'

/** What the pictures of a position tell. */
export interface Story {
  info: ContractPosition | ContractPositionHistory
  isClosed: boolean
  /** Of the margin. */
  percent: Figure
  /** In USDT. */
  profit: Figure
  entryPrice: Figure
  /** The latest one, or the one at which the position was closed. */
  price: Figure
  tone?: 'rise' | 'fall'
}

function figuresOf(result: ContractResult): Omit<Story, 'tone' | 'info'> {
  if (result.kind === 'closed') {
    const { openPrice: entryPrice, closePrice: price } = result.info
    return { isClosed: true, ...ownResult(result.info), entryPrice, price }
  }
  const { info, latestPrice: price } = result
  const { rate: percent, profit } = isCovered(info, result.profit) ? { rate: '0', profit: '0' } : result
  return { isClosed: false, percent, profit, entryPrice: info.avgPrice, price }
}

export function tellStory(result: ContractResult): Story {
  const figures = figuresOf(result)
  const way = dec.compare(figures.profit, 0)
  return { ...figures, info: result.info, tone: way ? (way === 1 ? 'rise' : 'fall') : undefined }
}
