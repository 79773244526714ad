import type { TextKey } from 'virtual:text-keys'
import { amountText, fixedText } from './amounts'
import { dec, type Figure } from './decimal'

/** How banks send money to each other; `money/bank/rails.ts` says more about each way. */
export type Rail = 'ACH' | 'SWIFT' | 'FEDWIRE' | 'SEPA_CT' | 'FPS' | 'CHAPS'

interface Currency {
  /** Stands in front of an amount. */
  sign: string
  decimals: number
  /** Key of its name; those without one go by their code. */
  name?: TextKey
  /** The bank keeps accounts in it, which other banks reach by these, the usual one first. */
  rails?: Rail[]
}

const currency = (sign: string, { decimals = 2, ...more }: Partial<Currency> = {}): Currency => ({
  sign,
  decimals,
  ...more,
})

/**
 * Money of states. Coins have no sign: their code stands behind the amount. With `rails` a currency is one of the bank's,
 * in the app as in the sandbox: accounts are opened in it, and can be paid, received and converted.
 */
const currencies: Record<string, Currency | undefined> = {
  USD: currency('$', { name: 'currencyName.USD', rails: ['ACH', 'SWIFT', 'FEDWIRE'] }),
  HKD: currency('HK$', { name: 'currencyName.HKD' }),
  CNY: currency('¥', { name: 'currencyName.CNY' }),
  EUR: currency('€', { name: 'currencyName.EUR', rails: ['SEPA_CT', 'SWIFT'] }),
  GBP: currency('£', { name: 'currencyName.GBP', rails: ['FPS', 'CHAPS', 'SWIFT'] }),
  CAD: currency('C$', { name: 'currencyName.CAD' }),
  SGD: currency('S$', { name: 'currencyName.SGD' }),
  AUD: currency('A$', { name: 'currencyName.AUD' }),
  JPY: currency('JP¥', { name: 'currencyName.JPY', decimals: 0 }),
  CHF: currency('CHF ', { name: 'currencyName.CHF' }),
  AED: currency('AED ', { name: 'currencyName.AED' }),
  BRL: currency('R$'),
  CLP: currency('CLP ', { decimals: 0 }),
  COP: currency('COP '),
  CZK: currency('CZK '),
  DKK: currency('DKK '),
  IDR: currency('IDR '),
  INR: currency('₹'),
  KRW: currency('₩', { decimals: 0 }),
  MXN: currency('MX$'),
  NGN: currency('₦'),
  NOK: currency('NOK '),
  NZD: currency('NZ$'),
  PHP: currency('₱'),
  PLN: currency('PLN '),
  QAR: currency('QAR '),
  SAR: currency('SAR '),
  SEK: currency('SEK '),
  THB: currency('฿'),
  TRY: currency('₺'),
  TWD: currency('NT$'),
  VND: currency('₫', { decimals: 0 }),
  ZAR: currency('ZAR '),
}

export const isCurrency = (code: string): boolean => Object.hasOwn(currencies, code)

const stableCoins = ['USDT', 'USDC', 'USDS', 'BUSD', 'DAI']

export const isStable = (code: string): boolean => stableCoins.includes(code)

/** Worth a dollar, so that a price in one of them holds in the others. */
export const isDollar = (code: string | undefined): boolean => code === 'USD' || stableCoins.includes(code ?? '')

/** The bank keeps accounts in these. */
export const bankCurrencies = Object.keys(currencies).filter(code => currencies[code]?.rails)

export const isBankCurrency = (code: string): boolean => bankCurrencies.includes(code)

/** By which ways money reaches an account, the usual one first. */
export const railsOf = (code: string): Rail[] => currencies[code]?.rails ?? ['SWIFT']

/** Its name for `translate`: the key of a text, or the code where there is none. */
export const currencyName = (code: string): string => currencies[code]?.name ?? code

/** Decimals of an amount; nothing for coins, which have their own. */
export const currencyDecimals = (code: string): number | undefined => currencies[code]?.decimals

/** Decimals of what everything is worth together. Two would hide it all in coins that are worth thousands. */
export const totalDecimals = (code: string): number => ({ BTC: 6, ETH: 4 })[code] ?? 2

/** What stands in front of an amount; nothing for coins. */
export const currencySign = (code: string | null | undefined): string => currencies[code ?? '']?.sign ?? ''

function joinCode(code: string, amount: string): string {
  if (amount === '--') return amount
  const { sign } = currencies[code] ?? {}
  if (sign === undefined) return `${amount} ${code}`.trimEnd()
  return amount.startsWith('-') ? `-${sign}${amount.slice(1)}` : sign + amount
}

/** A sum of money in its currency, never rounded up: $1,234.50, -HK$0.07 or 0.0045 BTC. */
export function moneyText(code: string, amount: Figure): string {
  const decimals = currencies[code]?.decimals
  return joinCode(code, decimals === undefined ? amountText(amount) : fixedText(amount, decimals))
}

/** What one of something costs: $96,448.10, $2.6936 or $0.00001234. Cheap things show the digits that matter. */
export function priceText(code: string, value: Figure): string {
  const price = roundPrice(value)
  return price === undefined ? '--' : joinCode(code, fixedText(price, priceDecimals(value)))
}

/** The same price as a figure. */
export const roundPrice = (value: Figure): string | undefined => dec.round(value, priceDecimals(value))

function priceDecimals(price: Figure): number {
  const size = Math.abs(Number(dec.plain(price) ?? 0))
  if (size >= 100 || size === 0) return 2
  return size >= 1 ? 4 : Math.max(6, 3 - Math.floor(Math.log10(size)))
}
