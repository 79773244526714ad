import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'
import type { OtherSide } from '@/money/records/records'

/** How it stands; any other number is on its way, too. */
export const flowStatus = { processing: 1, cancelled: 4, done: 6, failed: 7 } as const

/**
 * One movement of a bank account. The platform sends codes as numbers or as texts.
 * @told
 */
export interface FundFlowRecord {
  id: string
  /** 8 marks a swap, 9 a movement that `info2` describes. */
  type: number
  /** 1 money in, 2 money out, 3 crypto bought, 4 crypto sold, 5 converted as it came in. */
  flowType: number
  /** One of `flowStatus`; without one it hasn't ended. */
  status?: number
  /** The currency; two of them with a hyphen where one was turned into the other. */
  asset: string
  /** Begins with the currency and a hyphen, then says by which way or with whom. */
  info?: string
  info2?: string
  /** Key of the text that names the movement. */
  detailType?: string
  /** What it did to the balance, which a conversion tells in `receiveAmount`. */
  changeAmount: Figure
  receiveAmount?: Figure
  /** The balance afterwards. */
  endAmount?: Figure
  ctime: Seconds
  /** The other side: 1 the user's own balance, 2 another user's bank account, 3 another user's balance. */
  transferDetail?: number
  /** By which way money is coming or leaving. */
  receiveType?: string
  /** Whom it went to, and from whom it came. */
  userName?: string
  detail?: string
}

/** @told */
interface Sides extends OtherSide {
  payAccount?: string
  acceptAccount?: string
  payAmount?: Figure
  bankFee?: Figure
}

/** @told */
interface PaidOut extends Sides {
  receiveAccount?: string
  orderId?: string
  userName?: string
  userId?: string
}

/** @told */
interface Exchanged extends Sides {
  gasFee?: Figure
  orderId?: string
}

/**
 * One movement with everything about it. Which side an account stands for depends on the kind: see `flowSides`.
 * @told
 */
export interface FundFlowDetail {
  transactionId: string
  amount: Figure
  coinSymbol: string
  status?: number
  /** 1 within the bank, 2 with another bank, 3 from the balance to the bank, 4 from the bank to a balance. */
  type?: number
  timeAt: Seconds
  faitDepositVO?: Sides
  fiatWithdrawVO?: PaidOut
  fiatBuyDetailVO?: Exchanged
}

declare module '@/api/operations' {
  interface Operations {
    fundFlowPage: {
      sends: {
        pageNum: number
        pageSize: number
        /** A kind of flow, and the number of an account. */
        types?: string
        accountIds?: string
        /** In seconds since 1970; the last day counts whole. */
        timeAtStart?: number
        timeAtEnd?: number
        /** Both together name the swaps. */
        flowType?: number
        type?: number
      }
      gives: PagedResult<FundFlowRecord>
    }
    fundFlowDetail: { sends: { id: string; type: string }; gives: FundFlowDetail }
    /** Answers with a document, or with an envelope that says why there is none. */
    remittanceVoucherPdf: { sends: { id: string }; gives: null }
  }
}
