import type { TextKey } from '@/i18n'

/** The coins that are traded most, in the order in which they are offered. */
export const pillCoins = ['BTC', 'USDT', 'USDC', 'ETH', 'SOL']

/** Currencies that are exchanged like coins. */
export const pillCurrencies = ['USD', 'CAD', 'GBP', 'HKD', 'EUR']

/** Names of coins and currencies; others are called by their code. */
export const coinNames: Record<string, TextKey | undefined> = {
  USD: 'currencyName.USD',
  USDT: 'currencyName.USDT',
  USDC: 'currencyName.USDC',
  HKD: 'currencyName.HKD',
  EUR: 'currencyName.EUR',
  GBP: 'currencyName.GBP',
  CAD: 'currencyName.CAD',
  AED: 'currencyName.AED',
  AUD: 'currencyName.AUD',
  JPY: 'currencyName.JPY',
  SGD: 'currencyName.SGD',
  CHF: 'currencyName.CHF',
  CNY: 'currencyName.CNY',
}

const stableCoins = ['USDT', 'USDC', 'USDS', 'BUSD', 'DAI']

export const isStable = (code: string): boolean => stableCoins.includes(code)

/** Worth a dollar, so that a price in one of them holds in the others. */
export const isDollar = (code: string | undefined): boolean => code === 'USD' || stableCoins.includes(code ?? '')
