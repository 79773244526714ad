import type { TransferRequest } from './transfer'

declare module '@/api/operations' {
  interface Operations {
    /** Asks customer service to move shares between a broker and the platform. */
    recordStock: { sends: TransferRequest; gives: unknown }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** An application that the platform has taken; `date` is the day, as the user reads it. */
    stockTransferSent: { request: TransferRequest; date: string }
  }
}
