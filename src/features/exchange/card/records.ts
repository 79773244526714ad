import type { Figure } from '@/lib/decimal'
import type { Milliseconds } from '@/lib/times'

/** One of the two amounts is enough to ask for a quote. */
interface CardPurchaseRequest {
  paymentMethodId: string
  crypto: string
  fiat: string
  fiatAmount?: string
  cryptoAmount?: string
}

export interface CardQuote {
  /** The amount that was asked about needn't be repeated. */
  fiatAmount?: Figure
  cryptoAmount: Figure
  /**
   * Part of the amount paid, in its currency, like `networkFee`.
   * @told
   */
  processingFee?: Figure
  /** @told */
  networkFee?: Figure
}

/** Where the outside provider takes the payment for an order. */
export interface CardCheckout {
  /** Empty when there is nothing to pay any more. */
  checkoutUrl: string
  externalOrderId: string
}

export interface CardOrderInfo {
  /** The provider's word for how the order stands. */
  status: string
  orderId: string
  exCrypto: string
  exCryptoAmount: Figure
  exFiat: string
  exFiatAmount: Figure
  updateAt?: Milliseconds
}

/** A coin that can be bought with a card. */
export interface CardCoin {
  id: string
  icoin?: string
  /**
   * In dollars.
   * @also price
   */
  lastPrice: Figure
  /** The change of a day: 0.05 is a rise of 5 %. */
  rait: Figure
  hot?: boolean
  inActivity?: boolean
  growthFastest?: boolean
  newest?: boolean
  popular?: boolean
  /**
   * Where it can be sent, with the least amount of one purchase.
   * @told
   */
  blockchains?: { minimum: Figure }[]
}

declare module '@/api/operations' {
  interface Operations {
    retrieveQuotes: { sends: CardPurchaseRequest; gives: CardQuote }
    createBuyOrder: { sends: CardPurchaseRequest; gives: CardCheckout }
    selectOrderBaseInfo: { sends: { orderId: string }; gives: CardOrderInfo | null }
    cryptocurrencies: {
      /** `currency` names what the bank does: 1 it sells coins, 2 it buys them. */
      sends: { pageNum?: number; pageSize?: number; keyword?: string; currency?: 1 | 2 }
      gives: CardCoin[]
    }
  }
}
