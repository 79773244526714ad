import type { Milliseconds } from '@/lib/times'

/** A currency in which the bank keeps accounts. */
export interface BankCurrency {
  coin: string
  coinUrl: string
}

/** How a user is known to the bank in one currency. */
export interface TransferAccount {
  /** Stands for the user's funding account. */
  uidTo: string
  /**
   * The user's bank account, where there is one.
   * @told
   */
  accountId?: string
}

/** Money for somebody else takes the payment PIN, as it was encrypted; between own accounts there is none. */
interface WithPin {
  tradePass?: string
}

/** The bank's words for what it has taken. */
export const bankStatus = { pending: 'PENDING', accepted: 'ACCEPTED', posted: 'POSTED', rejected: 'REJECTED' } as const

/** `status` is one of `bankStatus`, which mean different things for different orders: see `outcomeOf`. */
export type BankTransferResult = { status?: string; time?: Milliseconds; payerOrderId?: string } | null

/** Of money that comes from a bank account or goes to one, the bank says how it stands. */
interface TakenTransfer extends NonNullable<BankTransferResult> {
  /** @told */
  status?: string
}

interface BankTransfer extends WithPin {
  assetType: 1
  sourceAccountId: string
  destinationCounterpartyId: string
  amount: string
  /** 1 for money that comes back from a bank account. */
  fiatTransferDirection?: 0 | 1
}

/** Between two bank accounts. */
export interface BankToBankRequest extends BankTransfer {
  memo: string
}

/** Between funding account and bank account: 3 goes to the bank, 4 comes from it. */
export interface FundsAndBankRequest extends BankTransfer {
  type: 3 | 4
  uidTo: string
  feeType: 1
  coinSymbol: string
}

/** At a quote: 1 between balances, 2 between bank accounts, 3 from the balance to the bank, 4 from the bank to a balance. */
export interface ConvertedTransferRequest extends WithPin {
  rfqId: string
  type: 1 | 2 | 3 | 4
  fromAccountId?: string
  toAccountId?: string
  uidTo?: string
}

declare module '@/api/operations' {
  interface Operations {
    /** From the user's balance to another user's. */
    createQxTransfers: {
      sends: WithPin & { uidTo: string; amount: string; coinSymbol: string }
      gives: BankTransferResult
    }
    qxTransferRailDifferentCoin: { sends: ConvertedTransferRequest; gives: BankTransferResult }
    supplyCoinList: { sends: { supportCoin?: 1 }; gives: BankCurrency[] }
    /** Of any user, whom either field names. */
    getTransferAccount: {
      sends: { frontUid?: string | null; email?: string | null; coin: string }
      gives: TransferAccount
    }
    createTransfers: { sends: BankToBankRequest; gives: TakenTransfer | null }
    qxTransferRail: { sends: FundsAndBankRequest; gives: TakenTransfer | null }
  }
}
