/** A purchase that the user comes back to after a verification. */
export interface CardStart {
  coin: string
  fiat?: string
  method?: string
  amount?: string
  /** The same counted in the coin, where that was typed. */
  coins?: string
}

/** What the buy page was opened for; whatever it says, nothing is ordered before the user sees the provider's price. */
export function readStart(options: Record<string, string | undefined>): CardStart | undefined {
  if (options.isAuthBack !== '1' || !options.crypto) return undefined
  return {
    coin: options.crypto.toUpperCase(),
    fiat: options.fiat,
    method: options.paymentMethodId,
    amount: options.fiatAmount,
    coins: options.fiatAmount ? undefined : options.cryptoAmount,
  }
}
