import type { Figure } from '@/lib/decimal'

/** A way to pay the card provider in one currency. */
export interface CardPayMethod {
  id: string
  name: string
  /** Of one purchase, in the currency. */
  minimum: Figure
  maximum: Figure
}

/** A currency that the card provider takes. */
export interface CardFiat {
  /** Its code, such as "EUR". */
  id: string
  description: string
  symbol: string
  icon: string
  supportedPaymentMethods: CardPayMethod[]
}

declare module '@/api/operations' {
  interface Operations {
    getfiats: { sends: object; gives: CardFiat[] }
  }
}
