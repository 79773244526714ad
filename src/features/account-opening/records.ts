import type { Figure } from '@/lib/decimal'

/** What opening costs, in US dollars. */
export interface OpeningFeeInfo {
  /** Once, for the currencies that were asked about. */
  open: Figure
  year: Figure
  /**
   * What a coupon code takes off.
   * @told
   */
  coupon?: Figure
  /** Once, for a single account, under its currency's code in small letters. */
  [currency: string]: Figure
}

/** A balance that can pay the fee. */
export interface CommissionCoin {
  symbol: string
  icon: string
  balance: Figure
  /** The fee in that coin. */
  commissionConvertAmount: Figure
}

/** A document that the bank still wants. */
export interface RequiredDocument {
  documentId: string
  /** Its kind, such as "BANK_STATEMENT". */
  document: string
  /**
   * What is on record already.
   * @told
   */
  documentFile?: string
}

/** 0 a person, 1 a company. */
type IsCompany = 0 | 1

interface Priced {
  /** Currencies, joined by commas. */
  symbol: string
  isCompany: IsCompany
  coupon?: string
}

declare module '@/api/operations' {
  interface Operations {
    openCommissionInfo: { sends: Priced; gives: OpeningFeeInfo }
    /** `type` 0 for a new customer, 1 for a further account. */
    getCommissionCoinList: { sends: Priced & { type: 0 | 1; convertCoin: 'USD' }; gives: CommissionCoin[] }
    /** Pays the fee of an application; `amount` is told before a coupon. */
    openApplicationCommission: {
      sends: { coin: string; amount: Figure; asset: string; isCompany: IsCompany; coupon?: string }
      gives: null
    }
    /** Whether a fee was paid that no application has used. */
    checkApplicationCommission: { sends: object; gives: boolean }
    /** 0 can be used, 1 has been used, 2 unknown. */
    checkCoupon: { sends: { coupon: string }; gives: { status: number } }
    /** What is due through WeChat, in yuan: a number, or a text for display. */
    wxPayCoupon: { sends: Priced; gives: { payCoupon: string } }
    wxPayCall: {
      sends: Priced & { amount: string }
      gives: {
        payUrl: string
        /** @needed */
        orderNo: string
      }
    }
    /** 200 when that order is paid. */
    wxPayComplete: { sends: { orderNo: string }; gives: null }
    /** Lists the documents that are still wanted. */
    applyOpenApplication: { sends: Record<string, unknown>; gives: RequiredDocument[] }
    getOpenApplicationInfo: { sends: object; gives: RequiredDocument[] }
    applyOpenApplicationFile: {
      sends: { documents: { documentId: string; documentFiles: string[] }[] }
      gives: null
    }
    applyOpenApplicationCompany: { sends: Record<string, unknown>; gives: { applicationId: string } }
    /** The people behind a company, as JSON. */
    applyOpenApplicationPersonal: { sends: { applicationId: string; personList: string }; gives: null }
    /** Makes room for a new application after a refusal. */
    clearOpenCustomerInfo: { sends: object; gives: null }
    /** Where the user heard of the account, joined by commas. */
    openApplicationSource: { sends: { source: string }; gives: null }
    /** Pays for one more account and applies for it. */
    applyOpenAccount: {
      sends: {
        assetTypeId: string
        productId: 'DEPOSIT_BASIC'
        accountType: 0
        payCoin: string
        isCompany: IsCompany
      }
      gives: null
    }
  }
}
