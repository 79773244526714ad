import type { StockTrade } from '@/trading/stocks/records'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The trade whose details are shown: the platform tells them only in its list. */
    stockTrade: StockTrade
  }
}

/** Not every record has a number of its own. */
export const recordKey = (record: { id?: string }): string => record.id ?? JSON.stringify(record)
