import type { Outcome } from '@/money/outcome'
import type { Payment } from './payment'

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** A payment to another user, and what the bank has said about it. */
    paidUser: { payment: Payment; outcome: Outcome; time?: number; orderId?: string }
  }
}
