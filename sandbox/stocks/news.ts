import type { StockCloseFill } from '../../src/market/stocks/records.ts'
import type { User, World } from '../frame/index.ts'
import { filledAmount, filledShares, isOpen, type Order, paidFees } from './state.ts'

/** Tells the owner of an order, and nobody else, how it stands now, and once it has ended what a sale has brought. */
export function tellOrder(world: World, { uid }: User, order: Order): void {
  const { id, share, side, status, cost } = order
  const { code: symbol, market } = share
  const tell = (channel: string, type: string, record: object) =>
    world.publish(`${channel}-${uid}`, { type, data: JSON.stringify(record) })
  tell('stock-order-status', 'order-status', { id, symbol, market, orderType: side, status })

  const sold = filledShares(order)
  if (side !== 'SELL' || isOpen(order) || sold.lte(0)) return
  const fill: StockCloseFill = {
    market,
    symbol,
    usName: share.english,
    cnyName: share.chinese,
    quantity: sold.toFixed(),
    buyAvgPrice: cost?.round(4).toFixed(),
    sellAvgPrice: filledAmount(order).div(sold).round(4).toFixed(),
    feeAmount: paidFees(order).toFixed(),
  }
  tell('stock-close-position-filled', 'close-position', fill)
}
