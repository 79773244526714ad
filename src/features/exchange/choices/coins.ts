import type { TextKey } from '@/i18n'

/** The coins that are traded most, in the order in which they are offered. */
export const pillCoins = ['BTC', 'USDT', 'USDC', 'ETH', 'SOL']

/** Currencies that are exchanged like coins. */
export const pillCurrencies = ['USD', 'CAD', 'GBP', 'HKD', 'EUR']

/** Names of coins; others are called by their code. */
export const coinNames: Record<string, TextKey | undefined> = {
  USDT: 'currencyName.USDT',
  USDC: 'currencyName.USDC',
}
