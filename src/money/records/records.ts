import type { PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'

/** How a movement stands. */
export const recordStatus = { accepted: 1, processing: 2, done: 3, refused: 4, inReview: 5 } as const

/** How it stands in the older lists. */
export const olderStatus = { cancelled: 1, processing: 2, done: 3, ended: 4 } as const

/** The families by which the statement is filtered. */
export type MovementFamily =
  | 'DEPOSIT'
  | 'WITHDRAW'
  | 'REAL_DEPOSIT'
  | 'REAL_WITHDRAW'
  | 'TRANSFER'
  | 'C2C'
  | 'BUY'
  | 'RAIL_SELL'
  | 'STOCK'
  | 'FLASH'
  | 'REBATE'
  | 'ACTIVITY'
  | 'AIRDROP'

/** What a statement may tell already of who is at the other end. */
type Ends = Pick<
  MovementDetails,
  'depositInSideVO' | 'withdrawInSideVO' | 'faitDepositVO' | 'fiatWithdrawVO' | 'transferVO'
>

/** One movement of the user's money, as the statement tells it. */
export interface FundsTransaction extends Ends {
  transactionId: string
  /**
   * The order behind it, where it has one.
   * @told
   */
  relatedId?: string
  /**
   * 41 marks a rebate that is a settlement.
   * @told
   */
  relatedType?: number
  /** The platform's number for this kind of movement. */
  type: number
  /** What kind it is, in the user's language, and more closely. */
  showType: string
  detailType: string
  coinSymbol: string
  coinIcon: string
  /** What it did to the balance: above 0, money came in. */
  amount: Figure
  /** Afterwards. */
  balance?: Figure
  /** One of `recordStatus`. */
  status: number
  timeAt: Seconds
  /** @told */
  stockType?: string
  /** What a swap turned it into, or from. */
  otherCoin?: string
}

/** What the other side paid or received, where that is another currency. */
export interface OtherSide {
  otherAmount?: Figure
  otherCoin?: string
}

/** How a coin left for an address on a blockchain. */
export interface ChainWithdrawal {
  network: string
  destinationAddress: string
  /** Where all users of an exchange share one address. */
  memo?: string
  fee: Figure
  txHash?: string
}

/** @told */
interface OwnWithdrawal extends ChainWithdrawal {
  amount?: Figure
  account?: string
}

interface P2pTrade extends OtherSide {
  amount: Figure
  coin: string
  price: Figure
  /** The currency paid with. */
  fait: string
  totalNumber: Figure
  /** Of the other side, if that is a merchant. */
  shopId?: string | number
}

/**
 * What belongs to one kind of movement alone.
 * @told
 */
export interface MovementDetails {
  depositOffSideVO?: { network: string; depositAccount: string; destinationAddress: string; txHash?: string }
  depositInSideVO?: { depositAccount: string; nickName: string; email: string }
  withdrawOffSideVO?: OwnWithdrawal
  withdrawInSideVO?: { nickName: string; email: string }
  faitDepositVO?: OtherSide & {
    payerName: string
    payerUid: string
    payAmount: Figure
    qxFee: Figure
    orderId: string
  }
  fiatWithdrawVO?: OtherSide & {
    userName: string
    userId: string
    payAmount: Figure
    qxFee: Figure
    orderId: string
  }
  /** Between the user's own accounts: `FUNDS`, `CONTRACT`, `STOCK_US`, `STOCK_HK`. */
  transferVO?: { sourceAccount: string; destinationAccount: string }
  rebateRailOpenAccountVO?: {
    frontUid: string
    openAccountStatus: number
    rebateTransactionId: string
    openAccountSuccessTime?: Seconds
    rebateSettleTime?: Seconds
  }
  quickBuyDetailVO?: {
    cryptoAmount: Figure
    cryptoCoinSymbol: string
    thirdPart: string
    payOutFait: Figure
    fiatCoinSymbol: string
    payOutMethod: string
    thirdPartNetworkCost?: Figure
    thirdPartFee?: Figure
  }
  c2cSellDetailVO?: P2pTrade & { buyerName: string }
  c2cBuyDetailVO?: P2pTrade & { sellerName: string }
}

/** One movement with all that is known of it. */
export type FundsTransactionDetail = FundsTransaction & MovementDetails

/** An exchange of one currency for another, as it was carried out. */
export interface SwapOrderDetail {
  orderId: string
  fromCoin: string
  fromCoinAmount: Figure
  toCoin: string
  toCoinAmount: Figure
  /** "BANK" when paid from a bank account. */
  payType: string
  /** The bank account that paid, or that got what was received. */
  railAccountId?: string
  flashAt: Seconds
}

declare module '@/api/operations' {
  interface Operations {
    b2c2OrderDetail: { sends: { orderId: string }; gives: SwapOrderDetail }
    getFundsTransactionDetail: { sends: { transactionId: string }; gives: FundsTransactionDetail }
    searchFundsTransactionList: {
      sends: {
        pageNum: number
        pageSize: number
        coinSymbol?: string
        showType?: MovementFamily | ''
        /** In seconds since 1970; the last day counts whole. */
        timeAtStart?: number
        timeAtEnd?: number
      }
      gives: PagedResult<FundsTransaction>
    }
  }
}
