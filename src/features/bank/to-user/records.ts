import type { BankOutcome } from '@/money/bank/outcome'
import type { Payment } from './payment'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** A payment to another user, and what the bank has said about it. */
    paidUser: { payment: Payment; outcome: BankOutcome; time?: number; orderId?: string }
  }
}
