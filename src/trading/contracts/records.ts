import type { CountedPage, PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Milliseconds, Seconds } from '@/lib/times'
import type { Side } from '@/market/contracts/records'
import type { UserCoupon } from '@/money/coupons/records'

/** @told */
export interface WithCoupon {
  couponInfo?: Partial<UserCoupon> | null
  /** So spelled: trial funds. */
  trailCouponInfo?: Partial<UserCoupon> | null
}

/** An open position of the user; a text in place of a figure means that there is none yet. */
export interface ContractPosition extends WithCoupon {
  positionId: string
  contractId: number
  /** Such as "E-BTC-USDT". */
  contractName: string
  icon?: string
  side: Side
  leverageLevel: number
  /** In contracts, like what open orders are about to close of it. */
  volume: Figure
  pendingCloseVolume: Figure
  avgPrice: Figure
  /** Coins in one contract. */
  multiplier: Figure
  pricePrecision?: number
  /** Its margin. */
  holdAmount: Figure
  /** At this price it is closed by force. */
  reducePrice: Figure
  otoProfitPrice: Figure
  otoLossPrice: Figure
  /** Goes back unchanged when those two are set. */
  price?: Figure
  openTradeFee: Figure
  /** Its place in the queue for forced reduction, 1 to 5. */
  adlRiskLevel?: number
  /**
   * Then the platform closes what was opened with trial funds.
   * @told
   */
  autoCloseTime?: Seconds
  createAt: Milliseconds
}

/** How an order stands. */
export const contractOrderStatus = {
  placing: 0,
  open: 1,
  filled: 2,
  partlyFilled: 3,
  cancelled: 4,
  cancelling: 5,
  expired: 6,
} as const
export type ContractOrderStatus = (typeof contractOrderStatus)[keyof typeof contractOrderStatus]

/**
 * What there is to tell of an order depends on how it went, and on whether it was asked for alone.
 * @told
 */
interface ContractOrderCourse {
  /** What all of it is worth at the order's price, in USDT. */
  positionValue?: Figure
  /** The filled part, a fraction of 1. */
  tradePercent?: Figure
  updateAt?: Milliseconds
  realizedAmount?: Figure
  dealDetail?: ContractFill[]
}

/** @told */
interface ContractFill {
  ctime?: Milliseconds
  volume?: Figure
  price?: Figure
  fee?: Figure
  role?: string
}

/** An order for a contract, pending or past. */
export interface ContractOrder extends WithCoupon, ContractOrderCourse {
  id: string
  /** Where it is there, requests name the order by it. */
  Entruid?: string
  contractId: number
  /** @also symbol */
  contractName: string
  side: Side
  kind: 'OPEN' | 'CLOSE'
  /** 1 limit, 2 market. */
  type: 1 | 2
  status: ContractOrderStatus
  leverageLevel: number
  price: Figure
  /** In contracts; of a market order that opens, in USDT. `dealVolume` is the filled part. */
  volume: Figure
  dealVolume: Figure
  /** Turns USDT of a market order into contracts. */
  curPrice: Figure
  avgPrice: Figure
  multiplier: Figure
  pricePrecision?: number
  /** 1 when the user's positions of one contract are merged. */
  mergeType: 0 | 1
  tradeFee: Figure
  dealMoney: Figure
  margin: Figure
  createAt: Milliseconds
}

/** A position that was closed, in whole or in part. */
export interface ContractPositionHistory extends WithCoupon {
  /** Those of its coupon, where the row carries that itself. */
  type?: string
  extraInfo?: UserCoupon['extraInfo']
  positionId: string
  contractId: number
  contractName: string
  symbol: string
  icon?: string
  side: Side
  mergeType: 0 | 1
  leverageLevel: number
  openPrice: Figure
  closePrice: Figure
  /** In contracts; `volume` is what is still open. */
  closeVolume: Figure
  volume: Figure
  multiplier: Figure
  pricePrecision?: number
  realizedPnl: Figure
  closeProfit: Figure
  /** A fraction of 1. */
  pnlPercent: Figure
  capitalFee: Figure
  fee: Figure
  openTradeFee: Figure
  closeTradeFee: Figure
  openAmount: Figure
  orderPositionValue: Figure
  reducePrice: Figure
  coinSymbol?: string
  isForceClose: boolean
  isAdl: boolean
  isPartialClose: boolean
  isExperienceGoldClose: boolean
  createAt: Milliseconds
  updateAt: Milliseconds
}

/**
 * A movement of the contract account: 1 funding, 2 opening fee, 3 closing fee, 4 profit or loss, 5 transfer in,
 * 6 transfer out, 7 forced reduction, 8 liquidation.
 */
export interface ContractBillRecord {
  symbol?: string
  type: 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8
  /** In USDT; negative when money left the account. */
  size: Figure
  createdAt: Milliseconds
}

/** Money that came into the contract account, or left it for another one. */
export interface ContractTransactionRecord {
  coinIcon: string
  coinSymbol: string
  /** Above 0 into the contract account. */
  amount: Figure
  detailType: string
  time: Milliseconds
  balance: Figure
}

interface Page {
  pageNum: number
  pageSize: number
}

/** Of one contract, or of all. */
type Chosen = Page & { contractSymbolId?: number | string }

declare module '@/api/operations' {
  interface Operations {
    /** Between the contract account and the others. */
    queryTransaction: { sends: Page & { type: 'TRANSFER' }; gives: PagedResult<ContractTransactionRecord> }
    createOrder: {
      sends: {
        price: string
        orderVolumeType: 'CONTRACT' | 'QUOTE' | 'BASE'
        volume: string
        leverageLevel: number
        contractSymbolId: number | string
        /** 1 limit, 2 market. */
        orderType: 1 | 2
        side: Side
        /** How much worse than shown a market price may be, as a fraction of 1. */
        slippageRate?: string
        trialCouponId?: string
        trialCouponAmount?: Figure
        couponId?: string
      }
      /** The order's id. */
      gives: string
    }
    currentPosition: { sends: Chosen; gives: CountedPage<ContractPosition> }
    delegatingOrder: { sends: Chosen; gives: CountedPage<ContractOrder> }
    historyOrder: { sends: Chosen; gives: PagedResult<ContractOrder> }
    historyOrderDetail: { sends: { orderIdStr: string; contractSymbolId?: number | string }; gives: ContractOrder }
    orderStatus: { sends: { contractSymbolId: number | string; orderIdStr: string }; gives: ContractOrderStatus }
    cancelOrder: { sends: { contractSymbolId: number | string; orderIdStr: string }; gives: null }
    allback: { sends: { contractId?: number | string }; gives: null }
    closePosition: {
      sends: {
        contractId: number | string
        positionId: number | string
        orderType: 1 | 2
        price: string
        /** In contracts. */
        volume: string
      }
      gives: null
    }
    closePositionAll: { sends: { contractId?: number | string }; gives: null }
    /** Takes the place of what was set before. */
    otoPosition: {
      sends: {
        positionId: number | string
        takeProfitPrice: string
        stopLossPrice: string
        price?: Figure
        /** In contracts. */
        volume: string
        /** The price of a limit order in place of a market order. */
        closeProfitPrice?: string
      }
      gives: null
    }
    resetOtoPosition: { sends: { positionId: number | string }; gives: null }
    totalHisPosition: { sends: Page; gives: PagedResult<ContractPositionHistory> }
    queryBill: {
      sends: Page & { userId?: string; typeList?: number[]; contractId?: number | string }
      gives: PagedResult<ContractBillRecord>
    }
    /** Whether the user's positions of one contract are merged; flips it, and only without open positions. */
    changeMergeStatus: { sends: object; gives: null }
    getUserInfos: { sends: object; gives: { isMerge: boolean } }
  }
}
