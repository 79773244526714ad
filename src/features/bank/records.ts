import type { Seconds } from '@/lib/times'

/**
 * Where statements are addressed to.
 * @told
 */
export interface StatementAddress {
  country: string
  city: string
  state: string
  postCode: string
  detailAddress1: string
  detailAddress2: string
}

/**
 * The same with the account, and since when that exists.
 * @told
 */
export interface StatementInfo extends StatementAddress {
  accountNumber: string
  /** The account's currency. */
  asset: string
  accountCtime: Seconds
}

declare module '@/api/operations' {
  interface Operations {
    /** Changes what the user calls the account. */
    updateAccountName: { sends: { accountNumber: string; remark: string }; gives: null }
    /** Closes it for good; only an empty one, soon after a mailed code was passed. */
    deleteAccount: { sends: { accountNumber: string }; gives: null }
    /** Nothing while there is no address. */
    getBankBillBaseInfo: { sends: { accountNumber: string }; gives: Partial<StatementInfo> | null }
    upsertBankBillAddress: { sends: StatementAddress; gives: null }
    /** Mails a statement of a time, told in seconds. */
    confirmSendingBankBill: {
      sends: {
        accountNumber: string
        /** The PIN, as it was encrypted. */
        tradePassword: string
        destEmail: string
        beginTime: number
        endTime: number
      }
      gives: null
    }
  }
}
