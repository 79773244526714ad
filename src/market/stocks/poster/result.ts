import type { StockCloseFill, StockHolding, StockOrder } from '../records'

/** What a picture to share can tell of: shares that are held, a position that was just closed, or a filled sale. */
export type StockResult =
  | { kind: 'holding'; record: StockHolding }
  | { kind: 'closed'; record: StockCloseFill }
  | { kind: 'sale'; record: StockOrder }
