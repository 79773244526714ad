import type { Rail } from '@/lib/currencies'

/** Money that the user has sent from another bank, as the page with the details knew it. */
export interface Remittance {
  changeId: string
  bankName: string
  accountId: string
  accountNumber: string
  coin: string
  rail: Rail
  /** What the receiving bank keeps; nothing while that isn't known. */
  fee?: string
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    remittance: Remittance
    /** What the user has told the bank to look out for. */
    toldRemittance: { amount: string; coin: string }
  }
}
