import type { CountedPage, PagedResult } from '@/api'
import type { Figure } from '@/lib/decimal'
import type { Milliseconds, Seconds } from '@/lib/times'
import type { PayType } from './payment-methods/methods'
import type { MarketCurrency } from './region'

/** How a buyer can pay a seller. */
export type { PayType }

/** On the wire Canadian dollars are "CAN". */
export type Fiat = string

/** A merchant's offer, as others see it. */
export interface C2CAdvert {
  orderNo: string
  shopId: string
  shopName: string
  shopAvatar?: string
  /** 1 the merchant sells, 0 the merchant buys. */
  type: 0 | 1
  coin: string
  coinUrl?: string
  fait: Fiat
  /** Of one coin. */
  price: Figure
  /** Coins that are still offered. */
  countNum: Figure
  /** The smallest and the largest order, in the currency and in coins. */
  minAmount: Figure
  maxAmount: Figure
  coinMin: Figure
  coinMax: Figure
  payTypeList: PayType[]
  onLine?: boolean
  dealCount?: number
  /** A fraction of 1. */
  dealRate?: Figure
}

/** The same offer, as its merchant sees it. */
export interface C2CMerchantAdvert {
  orderNo: string
  /** 0 the merchant buys, 1 the merchant sells. */
  orderType: 0 | 1
  /** 0 open, 1 used up, 2 cancelled, 3 being made. */
  status: 0 | 1 | 2 | 3
  price: Figure
  fiatType: Fiat
  coin: string
  totalNum: Figure
  totalAmount: Figure
  limitAmountStart: Figure
  limitAmountEnd: Figure
  payTypeList: PayType[]
}

/** What a merchant sends to publish an offer: the total and each customer's limits in coins, or in the currency. */
export interface C2CPublishRequest {
  /** 0 the merchant buys, 1 the merchant sells. */
  orderType: 0 | 1
  /** 0 in coins, 1 in the currency. */
  type: 0 | 1
  fiatType: Fiat
  coin: string
  price: number
  amount: string
  payTypeList: PayType[]
  sellCount?: string
  limitMinCount?: Figure
  limitMaxCount?: Figure
  sellAmount?: string
  limitMinAmount?: Figure
  limitMaxAmount?: Figure
}

export interface C2CSupportedCoin {
  coin: string
  coinUrl?: string
  coinDecimalCount?: number
  /** Of one offer. */
  allCoinCountMin?: Figure
  allCoinCountMax?: Figure
  /** Of one customer's order. */
  singleStrokeCoinCountLimitMin?: Figure
  singleStrokeCoinCountLimitMax?: Figure
}

/** How the other side can be reached. */
export interface C2CContactInfo {
  key: 'wx' | 'phone' | 'tg' | 'whatsApp'
  value: string
}

/** 0 waits for payment, 2 paid, 3 completed, 1 cancelled. */
export type TradeStatus = 0 | 1 | 2 | 3

/**
 * Where the buyer pays to: each way of payment has some of the fields.
 * @told
 */
interface PayeeDetails {
  /** A picture with a code to scan. */
  receiveCode?: string
  bankName?: string
  openAccountBank?: string
  accountNumber?: string
  financialInstitutionNumber?: string
  branchTransitNumber?: string
  payNote?: string
  username?: string
  email?: string
  phoneNumber?: string
  idCardNumber?: string
}

/** A trade between two users, as one of them sees it. */
export interface C2CTradeOrder extends PayeeDetails {
  orderNo: string
  status: TradeStatus
  /** 0 this user buys, 1 this user sells. */
  userBuyOrSellStatus: 0 | 1
  buyerIsAppeal: boolean
  sellerIsAppeal: boolean
  /** Whether this user may cancel it. */
  creator: boolean
  createTime: Milliseconds
  /** None before the buyer says that they have paid. */
  payTime: Seconds
  autoCancelTimeAt: Seconds
  payType: PayType
  fiat: Fiat
  fiatAmount: Figure
  coin: string
  coinUrl?: string
  coinCount: Figure
  coinPrice: Figure
  shopId: string
  sellerName: string
  sellerIconUrl?: string
  sellerIsShopUser: boolean
  buyerName: string
  buyerIconUrl?: string
  buyerIsShopUser: boolean
  /** Why the buyer cancelled; empty when the time ran out. */
  cancelMessage: string
  /** The payee's full name; `sellerName` where it is empty. */
  name: string
  sellerReceiveCode: string
  /** JSON of `C2CContactInfo` with `orderDirection`, who left it: "buy" or "sell". Empty when nobody did. */
  userExJson: string
}

/**
 * What a saved way of payment has been used for.
 * @told
 */
export interface C2CPayStats {
  tradeOrderNum?: number
  sellAllAmount?: Figure
  sell24HAllAmount?: Figure
  /** A fraction of 1. */
  sellTradeRate?: Figure
  orderNum?: number
}

/**
 * A way of payment in Canadian dollars; each type has some of the fields.
 * @told
 */
export interface C2CCadPayEntry {
  payType: PayType
  name: string
  openAccountBank?: string
  accountNumber?: string
  financialInstitutionNumber?: string
  branchTransitNumber?: string
  email?: string
  phoneNumber?: string
  payNote?: string
  username?: string
  qrCodeUrl?: string
  idCardNumber?: string
}

/**
 * Where the user can be paid: at most one account of each type.
 * @told
 */
export interface C2CPayInfo {
  phone?: string
  usernameWx?: string
  accountWx?: string
  codeWx?: string
  wxExInfo?: C2CPayStats
  usernameZfb?: string
  accountZfb?: string
  codeZfb?: string
  zfbExInfo?: C2CPayStats
  usernameBank?: string
  bankCode?: string
  bankName?: string
  bankAddress?: string
  bankExInfo?: C2CPayStats
  shopAuth?: boolean
  payInfoListForCan?: C2CCadPayEntry[]
  bankCanExInfo?: C2CPayStats
  interacExInfo?: C2CPayStats
  payoneerExInfo?: C2CPayStats
  airtmExInfo?: C2CPayStats
  revolutExInfo?: C2CPayStats
  paysendExInfo?: C2CPayStats
}

/** What is sent to save one of them. */
export interface C2CPayMethodForm extends Omit<C2CCadPayEntry, 'payType'> {
  payType: PayType
  phone?: string
  accountCode?: string
  ewUrl?: string
  bankName?: string
  subBranchName?: string
  /** Ways in yuan are sent without one. */
  currency?: MarketCurrency
}

/**
 * -1 no merchant, 0 applied, 1 merchant, 2 refused, 3 frozen, 4 and 5 an appeal against that, 6 leaving, 7 disabled.
 */
export type ShopStatus = -1 | 0 | 1 | 2 | 3 | 4 | 5 | 6 | 7

/**
 * How somebody trades with others. Rates are fractions of 1.
 * @told
 */
export interface C2CUserInfo {
  shopStatus?: ShopStatus
  shopName?: string
  userName?: string
  /** Of others only whether there is one. */
  email?: string
  icon?: string
  country?: string
  registerTime?: Milliseconds
  toShopTime?: Milliseconds
  cancelShopTime?: Seconds
  /** 1 when it was passed. */
  realNameStatus?: number
  seniorAuthStatus?: number
  /** Whether the deposit is set aside. */
  isBond?: boolean
  bongAmount?: Figure
  bongCoin?: string
  hasC2cForUserBidden?: boolean
  c2cForbiddenTime?: string
  hasC2cForUserAppeal?: boolean
  hasC2c2OrderForbidden?: boolean
  hasC2c2OrderAppeal?: boolean
  tradeCount?: number
  tradeRate?: Figure
  /** How many seconds it took. */
  avgPayTime?: number
  avgReleaseTime?: number
  tradeCountLast30Days?: number
  tradeRateLast30Days?: Figure
  tradePartnerCountLast30Days?: number
  buyPercent?: number
  sellPercent?: number
}

/** Coins for so much money (1), or so many coins (0). What comes of it the platform computes itself. */
export interface TradeWish {
  shopOrderId: string
  operType: 0 | 1
  amount?: string
  canGetCount?: number
  countNum?: string
  canGetAmount?: number
  userExJson?: string
  /** Empty where the offer names none. */
  payType: PayType | ''
}

interface Page {
  pageNum: number
  pageSize: number
}

declare module '@/api/operations' {
  interface Operations {
    shopOrderList: {
      sends: Page & {
        /** 1 to buy from merchants, 0 to sell to them. */
        type?: 0 | 1
        faitType?: Fiat
        coin?: string
        amount?: number
        payTypeList?: PayType[]
        shopId?: string
      }
      gives: PagedResult<C2CAdvert>
    }
    c2cShopOrderMyList: { sends: Page & { shopId?: string }; gives: PagedResult<C2CMerchantAdvert> }
    c2cShopOrderAdd: { sends: C2CPublishRequest & { emailCode: string }; gives: null }
    c2cShopOrderCancel: { sends: { orderNo: string }; gives: null }
    /** The user's own record, or what everybody may know of a merchant. */
    c2cuserInfo: { sends: { shopId?: string }; gives: C2CUserInfo }
    c2csupportCoin: { sends: { coin?: string }; gives: C2CSupportedCoin[] }
    /** Gives the order's number. */
    c2cOrderCreate: { sends: TradeWish; gives: string }
    /** One order, or those that are open (0) or have ended (1). */
    c2corderlist: {
      sends: { orderId: string } | (Page & { orderStatus: 0 | 1 })
      gives: CountedPage<C2CTradeOrder>
    }
    c2corderalreadyPaid: { sends: { orderNo: string }; gives: null }
    c2cOrderConfirmReceipt: { sends: { orderNo: string; tradePass: string }; gives: null }
    c2cOrderCancel: { sends: { orderNo: string; cancelMsg: string }; gives: null }
    c2cOrderAppeal: {
      sends: {
        /** 1 by the buyer, 2 by the seller. */
        type: 1 | 2
        orderNo: string
        content: string
        feedback: string
        attachments: string[]
      }
      gives: null
    }
    getContactInformation: {
      sends: { operType: 'list' } | { operType: 'update'; c2cContactInformation: string }
      /** By their keys, those that the user has saved. */
      gives: Record<string, C2CContactInfo & { ut: number }> | null
    }
    c2cPayList: { sends: object; gives: C2CPayInfo }
    c2cAddUpdate: { sends: C2CPayMethodForm & { emailCode: string }; gives: null }
    c2cPayRemove: { sends: { payType: PayType; emailCode: string }; gives: null }
    c2cForbidAppeal: {
      sends: { c2cForbidTypeEnum: 'USER' | 'SHOP'; content: string; feedback: string; attachments: string[] }
      gives: null
    }
    /** Status 3 begins the return of a banned merchant's deposit. */
    c2cshopiceback: { sends: { status: number; message: string }; gives: null }
    /** The deposit that this user would have to set aside; 0 for none. */
    c2cShopIceInfo: {
      sends: object
      gives: {
        /** @told */
        coin?: string
        /** @needed */
        iceAmount: Figure
      }
    }
    c2cShopApply: { sends: object; gives: null }
    c2cShopCancel: { sends: { csMsg: string }; gives: null }
    c2cMerchantDepositInfo: { sends: object; gives: { shopAllOrderOK: boolean; shopIsAppeal: boolean } }
  }
}
