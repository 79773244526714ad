/** The coins that are traded most, in the order in which they are offered. */
export const pillCoins = ['BTC', 'USDT', 'USDC', 'ETH', 'SOL']

/** Currencies that are exchanged like coins. */
export const pillCurrencies = ['USD', 'CAD', 'GBP', 'HKD', 'EUR']

/** The same in every language; other coins are called by their code. */
export const coinNames: Record<string, string | undefined> = {
  BTC: 'Bitcoin',
  USDT: 'Tether',
  USDC: 'USD Coin',
  ETH: 'Ethereum',
  SOL: 'Solana',
}
