import type { Frequency, RfqRequest } from '@/money/quotes/records'
import type { Deal, Entry } from './trade'

/** An order that the platform carries out once the price is there. */
export interface TargetPriceSubscription extends Omit<RfqRequest, 'supportSplitOrderStatus'> {
  /** What one base coin costs in the target coin. It is bought when that is as low, and sold when it is as high. */
  triggerPrice: string
  rept: Frequency
  frequency: Frequency
}

/** What the sell page asks to have confirmed. */
export interface SaleDraft {
  deal: Deal
  entry: Entry
  /** Waits until one coin brings this much; sold at once without it. */
  target?: string
}

declare module '@/api/operations' {
  interface Operations {
    addSubscription: { sends: TargetPriceSubscription; gives: unknown }
  }
}

declare module '@/kit/hand-over' {
  interface HandedRecords {
    sellConfirmRfqParams: SaleDraft
    /** A price in dollars that was typed on a page of its own, for the order of this coin that is being made. */
    pendingCustomTargetPrice: { coin: string; price: string }
  }
}
