import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'

export type FiatRecordType = 'B2C' | 'TRANSFER' | 'REBATE'

/**
 * An exchange, a transfer or a rebate in a currency; each fills the fields of its kind.
 * @told
 */
export interface FiatRecord {
  /** @also order_id, orderId */
  id: string
  orderId?: string
  /** @also order_no */
  orderNumber?: string
  createAt: Seconds
  /**
   * One of `olderStatus`.
   * @also state, orderStatus
   */
  status?: number
  amount?: Figure
  /** 0 bought, 1 sold. */
  direction?: number
  price?: Figure
  sellCoin?: string
  sellCoinAmount?: Figure
  buyCoin?: string
  buyCoinAmount?: Figure
  /** The currency of a transfer, and of a rebate. */
  symboltype?: string
  symbol?: string
  fromAccount?: string
  toAccount?: string
}

declare module '@/api/operations' {
  interface Operations {
    getTransactionRecordDetail: {
      sends: {
        pageNum: number
        pageSize: number
        type: FiatRecordType
        isFiat: true
        /** "0" leaves what is done. */
        ctcStatus?: string
        /** In seconds since 1970; the last day counts whole. */
        createAtStart?: number
        createAtEnd?: number
      }
      gives: PagedResult<FiatRecord>
    }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** The exchange whose page was opened from the list. */
    fiatRecord: FiatRecord
  }
}
