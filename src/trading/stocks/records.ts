import type { CountedPage, PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { StockMarket } from '@/lib/market-calendar'
import type { Seconds } from '@/lib/times'
import type { Side } from '@/market/contracts/records'
import type { UserCoupon } from '@/money/coupons/records'

interface Ending {
  /** @told */
  autoCloseTime?: Seconds
}

/** @told */
interface WithCoupon {
  /** `TRIAL`, `COMPENSATE`, `FEE` or `STOCK`. */
  userCouponType?: string
  userCouponId?: string
  /** The platform sells by itself at `autoCloseTime` what was bought with it. */
  coupon?: (Partial<UserCoupon> & Ending) | null
}

/** Shares of one company that the user holds; amounts are in the currency of the market. */
export interface StockHolding extends WithCoupon {
  /** @also positionId */
  id?: string
  symbol: string
  /** @also symbolNameUs, symbolNameHk */
  symbolName: string
  market: StockMarket
  /** Shares; `canUseTotal` is what no open order is about to sell. */
  holdTotal: Figure
  /** @told */
  canUseTotal?: Figure
  /**
   * What one share cost.
   * @also allBuyAmount, cost
   */
  avgPrice: Figure
  lastPrice: Figure
  /**
   * What all of them are worth.
   * @also allAmount, position
   */
  marketValue: Figure
  /** Open profit, and as a fraction of what was paid. */
  ykAmount: Figure
  ykRate: Figure
  /** Open profit of the day. */
  todayPL?: Figure
  fee?: Figure
}

/** How an order stands. An open one may be filled in part; `worthless` is a sale that wouldn't cover its fees. */
export const stockOrderStatus = {
  open: 0,
  expired: 1,
  cancelled: 2,
  filled: 3,
  partlyCancelled: 4,
  partlyExpired: 5,
  unaffordable: 6,
  partlyUnaffordable: 7,
  worthless: 8,
} as const
export type StockOrderStatus = (typeof stockOrderStatus)[keyof typeof stockOrderStatus]

export interface UsStockFee {
  commissionAmount?: Figure
  platformFeeAmount?: Figure
  settlementFeeAmount?: Figure
  /** Of sales only. */
  finraFeeAmount?: Figure
  auditFeeAmount?: Figure
}

export interface HkStockFee {
  commissionAmount?: Figure
  platformFeeAmount?: Figure
  settlementFeeAmount?: Figure
  stampDutyAmount?: Figure
  exchangeFeeAmount?: Figure
  sfcFeeAmount?: Figure
  frcFeeAmount?: Figure
}

/**
 * What there is to tell of an order depends on how it was placed and how it went.
 * @told
 */
interface StockOrderCourse {
  /** What was ordered, in the other unit, as estimated. */
  estimate?: Figure
  /** Such as "50%". */
  dealpercent?: string
  /**
   * Of what was filled.
   * @also avgFillPrice
   */
  avgPrice?: Figure
  tradeTime?: Seconds
  cancelAt?: Seconds
  lotSize?: Figure
  /** What the user paid where a coupon paid the rest. */
  actualAmount?: Figure
  couponInfo?: { id?: string; type?: string } | null
}

/** An order for shares, open or past; amounts are in the currency of the market. */
export interface StockOrder extends WithCoupon, StockOrderCourse {
  id: string
  symbol: string
  /** @also symbolNameUs, symbolNameHk */
  symbolName: string
  market: StockMarket
  orderType: Side
  /** 0 limit, 1 market. */
  algoStrategy: 0 | 1
  orderingMethod: 'byQuantity' | 'byAmount'
  /** 0 so many shares, 1 shares for so much money; `priceoramount` is what was ordered, in that unit. */
  entruType: 0 | 1
  priceoramount: Figure
  filledQuantity: Figure
  filledCashAmount: Figure
  /** The limit. */
  wtPrice: Figure
  status: StockOrderStatus
  /** It can still be cancelled. */
  canCancel: boolean
  ct: Seconds
  timeInForce: string
  /** The latest price of a share. */
  closePrice: Figure
  /** What a share had cost that was sold. */
  holdAvgPrice?: Figure
  /** Of a sale, what went back to the trial funds that had paid for the shares. */
  returnedAmount?: Figure
  /** What was charged so far; only the record of its market is filled. */
  stockFeeInfo?: { usFee?: UsStockFee | null; hkFee?: HkStockFee | null } | null
}

/** A part of an order that was carried out at one price. */
export interface StockTrade {
  id?: string
  /** The order. */
  orderId?: string
  symbol: string
  symbolName?: string
  market?: StockMarket
  orderType?: Side
  /**
   * How its order stands, in the user's language.
   * @also dealStatus
   */
  status: string
  /** @also price */
  filledPrice: Figure
  /** @also amount */
  filledQuantity: Figure
  /** @also total */
  filledAmount: Figure
  /**
   * A moment, or a text for the eye.
   * @also time
   */
  transactedAt: Figure
  /** Of the order. */
  transactionTime: Figure
}

/** The order behind a record, or else its own number. */
interface Numbered {
  /** @told */
  id?: string
  /** @told */
  orderId?: string
}

/** What a purchase, a sale or a fee did to the account. */
export interface StockFundsRecord extends Numbered {
  /** `tFee` is what the market takes, `pFee` what the platform takes. */
  type: 'buy' | 'sell' | 'tFee' | 'pFee'
  symbol: string
  /** Below 0 when money left. */
  amount: Figure
  /** One of `olderStatus`. */
  status: number
  ct: Seconds
}

/** Money between the stock account and another one. */
export interface StockTransferRecord extends Numbered {
  type?: string
  coin: string
  amount: Figure
  /** `FUNDS`, `CONTRACT`, `STOCK_US` or `STOCK_HK`. */
  fromAccount: string
  toAccount: string
  status?: number
  ct: Seconds
}

/** An order for shares. What it must not say is left out. */
export interface StockOrderRequest {
  market: StockMarket
  symbol: string
  /** `DAY` ends with the day's trade, `GTC` after 90 days. */
  timeInForce?: 'DAY' | 'GTC'
  orderType: 'MKT' | 'LMT'
  actionType: Side
  orderingMethod: 'byQuantity' | 'byAmount'
  /** A purchase is paid from the funding account, or from the bank account that `accountId` names. */
  payType?: 'FUND' | 'BANK'
  accountId?: string
  limitPrice?: string
  /** Shares, or how much money. */
  quantity?: Figure
  amount?: Figure
  /** Of a purchase. */
  userCouponId?: string | number
  /** Sells a position as it stands: open orders to sell the same shares are cancelled first. */
  isClosePosition?: boolean
  /** The coupon with which the shares were bought that are sold. */
  sellUserCouponId?: string | number
}

export interface StockOrderTaken {
  id?: string
  /** The session in which it was taken, or something to tell the user. */
  msg?: string
  /** Into so many orders a large sale was split; 0 when it wasn't. */
  split?: number
}

/**
 * What the platform expects of a sale at the market's price before it is ordered.
 * @told
 */
export interface StockCloseInfo {
  /** What the shares would bring. */
  closeAmount?: Figure
  /** 1 when open orders to sell the same shares are cancelled first. */
  orderCancel?: number
  /** When each market opens next, as a text for the eye. */
  nextTradeTimeUs?: string
  nextTradeTimeHk?: string
  /** Of a sale of everything: the shares whose orders are cancelled. */
  orderWillCancelSymbolsUs?: string[]
  orderWillCancelSymbolsHk?: string[]
}

/** @told */
export interface StockCloseAllResult {
  /** 1 all sold, 2 some wait for their market, 3 all wait, 4 some were refused. */
  closeResult: 1 | 2 | 3 | 4
  closeCount?: number
  waitCount?: number
  /** So many orders were split because they were large. */
  splitCount?: number
}

interface StockPage {
  pageNum?: number
  pageSize?: number
  /** Both without it. */
  market?: StockMarket
}

declare module '@/api/operations' {
  interface Operations {
    /** What the shares are worth, their open profit, and the profit of those that were sold. */
    stockAccount: {
      sends: { market: StockMarket }
      gives: { marketValue: Figure; yjYkAmount: Figure; allYkAmount: Figure }
    }
    stockhold: { sends: StockPage & { symbol?: string }; gives: PagedResult<StockHolding> }
    /** Open orders, unless past ones are asked for; a past one that is named comes alone. */
    stockorder: {
      sends: StockPage & { symbol?: string; queryType?: 'current' | 'history'; orderId?: string }
      gives: CountedPage<StockOrder>
    }
    /** 200 when it was taken; 7777, 7771 and 7770 tell something about it that the user has to read. */
    stockOrderCreate: { sends: StockOrderRequest; gives: StockOrderTaken }
    /** What an order would be charged, by kind of fee. */
    orderHandFee: {
      sends: { market: StockMarket; symbol: string; price: Figure; quantity?: Figure }
      gives: {
        stockUsFeeDTO?: (UsStockFee & { stockAmount?: Figure }) | null
        stockHkFeeDTO?: (HkStockFee & { stockAmount?: Figure }) | null
      }
    }
    stockcancel: { sends: { orderId: string } | { orderIds: string[] }; gives: null }
    tradeLog: { sends: StockPage; gives: PagedResult<StockTrade> }
    accountLogFundsLog: { sends: StockPage; gives: PagedResult<StockFundsRecord> }
    accountLogTransferLog: { sends: StockPage; gives: PagedResult<StockTransferRecord> }
    queryStockCloseInfo: {
      sends: {
        uid: string
        /** 1 one holding, 2 all of them. */
        closeType: 1 | 2
        symbol: string
        market: StockMarket | ''
        closeCount?: Figure
        /** Of a coupon against losses, which changes what the sale brings. */
        userCouponId?: string | number
      }
      gives: StockCloseInfo
    }
    stockCloseAll: { sends: { symbols: string[] }; gives: StockCloseAllResult }
    /** Another limit for an order of which nothing is filled. */
    modifyOrder: { sends: { orderId: string; price: string }; gives: null }
  }
}
