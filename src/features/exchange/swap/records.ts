import type { Figure } from '@/lib/decimal'

/** A currency that can be swapped. */
export interface SwapCoin {
  symbol: string
  image: string
  isTradable: boolean
}

/** What was exchanged, as it was confirmed. */
export interface SwapResult {
  pay: string
  paid: Figure
  receive: string
  received: Figure
}

declare module '@/api/operations' {
  interface Operations {
    /** All of them, or those that one currency can be swapped into. */
    swapSupportCoin: { sends: { symbol?: string }; gives: SwapCoin[] }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    /** A swap that was carried out, at the price that its user confirmed. */
    swapped: SwapResult & { price: string }
  }
}
