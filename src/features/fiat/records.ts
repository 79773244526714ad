import type { Rail } from '@/lib/currencies'
import type { Figure } from '@/lib/decimal'
import type { Seconds } from '@/lib/times'

export interface InstructionAddress {
  address_line1?: string
  address_line2?: string
  city?: string
  state?: string
  postal_code?: string
  country_code?: string
}

/** Where to send money by one rail. */
export interface DepositInstruction {
  instruction_type: Rail
  institution_name?: string
  account_holder_name?: string
  account_number?: string
  iban?: string
  swift_bic?: string
  account_routing_number?: string
  sort_code?: string
  /** Has to stand in the transfer. */
  memo?: string
  account_holder_address?: InstructionAddress
  institution_address?: InstructionAddress
}

export interface DepositChange {
  id: string
  deposit_source: { deposit_instructions: DepositInstruction | DepositInstruction[] }
}

/** What a rail costs, in its currency. */
export interface CommissionConfig {
  /** The rail; "Fedwire" is written so. */
  paymentType: string
  feeIn: Figure
  feeOut: Figure
}

/** Says that money was sent, with pictures of the receipt. */
export interface DepositVoucherRequest {
  changeId: string
  /** Addresses of the pictures, joined by commas. */
  voucher: string
  amount: string
  type: Rail
  accountId: string
  bankName: string
  bankAccount: string
  coin: string
}

export interface DepositVoucherRecord {
  time: Seconds
  bankName: string
  bankAccount: string
  amount: Figure
  coin: string
  image?: string
}

/** Somebody's account with another bank, as the user saves it. */
export interface PayeeRequest {
  accountNumber: string | null
  bankArea: string
  bankName: string
  counterpartyType: 'INDIVIDUAL' | 'CORPORATION'
  code: string | null
  routingNumber: string | null
  iban: string | null
  sortCode: string | null
  paymentMethod: Rail
  receiverName: string
  relation: string
  coin: string
  bankAccountType: 'CHECKING'
  city: string
  country: string
  postalCode: string
  receiverAddress: string
  receiverAddress1: string | null
  state: string
  bankReceiverAddress?: string
  bankReceiverAddress1?: string
  bankCountry?: string
  bankState?: string
  bankCity?: string
  bankPostalCode?: string
  /** 0 for the user's own accounts, 1 for the balance. */
  type: 0 | 1
}

/**
 * The same as the bank lists it. Its numbers and its address go by several names.
 * @told
 */
export interface PayeeRecord {
  id: string
  counterpartyId: string
  status: 'ACTIVE' | 'PENDING' | 'FROZEN' | 'CLOSED'
  name: string
  bank: string
  /** @also coin */
  asset: string
  paymentType: Rail
  /** @also accountNumber account_number */
  account?: string
  /** @also routing_number */
  routingNumber?: string
  /** @also code swift_bic bic */
  swiftBic?: string
  /** @also ibanCode bankCode */
  iban?: string
  /** @also sort_code */
  sortCode?: string
  country?: string
  city?: string
  state?: string
  /** @also receiverAddress */
  address?: string
  /** @also receiverAddress1 */
  address1?: string
  postalCode?: string
}

/** @told */
export interface PayeeDetail extends PayeeRecord {
  /** A person or a company; some platforms tell the bank's country here. */
  counterpartyType?: string
  bankArea?: string
  relation?: string
  /** Where there is no `relation`, some platforms tell it here. */
  bankAccountType?: string
  bankCountry?: string
  bankReceiverAddress?: string
  bankReceiverAddress1?: string
  bankCity?: string
  bankState?: string
  bankPostalCode?: string
}

declare module '@/api/operations' {
  interface Operations {
    /** Where to send money for an account; a payer needs no login. */
    createDeposit: {
      sends: { depositType: 'ACH'; accountId: string; type: 0 | 1; isPayment?: 1; uid?: string }
      gives: DepositChange
    }
    /** The rails that work now. */
    getDepositChannel: { sends: object; gives: Rail[] | null }
    getWithdrawChannel: { sends: object; gives: Rail[] | null }
    getCommissionConfig: { sends: object; gives: CommissionConfig[] | null }
    uploadDepositVoucher: { sends: DepositVoucherRequest; gives: null }
    getMatchDepositChangeList: { sends: object; gives: DepositVoucherRecord[] | null }
    /** `type` 1 lists those of the balance. */
    bankAccounts: { sends: { type: 0 | 1; asset: string }; gives: PayeeRecord[] | null }
    bankAccountDetail: { sends: { id: string }; gives: PayeeDetail | null }
    createCounterParty: { sends: PayeeRequest; gives: null }
    deleteCounterParty: { sends: { counterpartyId: string }; gives: null }
    railWithdrawGetFee: {
      sends: { type: Rail; accountId: string; amount: string }
      gives: { fee: Figure; freeFee?: Figure; gasFee?: Figure }
    }
    createWithDraw: {
      sends: {
        assetType: 1
        purpose: 'INVESTMENT'
        sourceAccountId: string
        destinationCounterpartyId: string
        withdrawalRail: Rail
        memo: string
        amount: string
        /** The payment PIN, as it was encrypted. */
        tradePass: string
      }
      gives: null
    }
    /** Mails somebody the link to pay by; `uid` is that address. */
    sendDepositEmail: {
      sends: { uid: string; name: string; amount: string; coin: string; coinSymbol: string; url: string }
      gives: null
    }
    /** Tells the user who asked for money that it was sent. */
    sendPayEmail: { sends: { uid: string; coin: string; amount: string; taxId: '' }; gives: null }
    /** 1 buys coins with an account's money, 2 sells coins into it. */
    fiatExchangeCoin: {
      sends: { exchangeType: 1 | 2; qid: string; accountId: string }
      gives: { id: string; status: string; amount?: Figure }
    }
    /** What comes into the account is turned into the coin. */
    autoExchangeCoinAccount: { sends: { accountId: string; coin: 'USDT' | 'USDC' }; gives: null }
    cancelAutoExchangeCoinAccount: { sends: { accountId: string; coin: string }; gives: null }
  }
}
