import { formatAmount } from './amounts'
import type { Figure } from './decimal'
import { groupThousands, isEmpty, readNumber } from './numbers'

interface CurrencySigns {
  /** Stands by itself, in front of a price. */
  alone?: string
  /** Is joined to an amount by `formatCurrency`. */
  joined?: string
}

const CURRENCIES: Record<string, CurrencySigns | undefined> = {
  USD: { alone: '$', joined: '$' },
  CAD: { alone: 'C$', joined: 'C$' },
  CNY: { alone: '￥', joined: '¥' },
  GBP: { alone: '£', joined: '£' },
  EUR: { alone: '€', joined: '€' },
  HKD: { alone: 'HK$', joined: 'HK$' },
  HK: { alone: 'HK$' },
  BTC: { joined: 'BTC' },
  USDT: { joined: 'USDT' },
}

const WRITTEN_AFTER_THE_AMOUNT = new Set(['BTC', 'USDT'])

export const getCurrencySymbol = (code: string | null | undefined): string => CURRENCIES[code ?? '']?.alone ?? ''

/** The amount with its currency's sign: $1,234.50, with `space` $ 1,234.50, and 0.500000 BTC. */
export function formatCurrency(code: string, value: Figure, space = false): string {
  return joinSign(code, formatAmount(value), space)
}

/** The same with exactly 2 decimals. */
export function formatCurrency2(code: string, value: Figure): string {
  const number = readNumber(value)
  return Number.isNaN(number) ? '--' : joinSign(code, groupThousands(number.toFixed(2)))
}

function joinSign(code: string, amount: string, space = false): string {
  const sign = CURRENCIES[code]?.joined ?? ''
  if (WRITTEN_AFTER_THE_AMOUNT.has(code)) return `${amount} ${sign}`
  return `${sign}${space ? ' ' : ''}${amount}`
}

/**
 * What one of something costs: 96,448.10, 2.6936 or 0.00001234. Cheap things show the digits that matter.
 * A currency without a sign stands by its name, so that no figure is without a currency.
 */
export function formatPrice(code: string, value: Figure): string {
  const price = isEmpty(value) ? Number.NaN : readNumber(value)
  if (Number.isNaN(price)) return '--'
  const text = joinSign(code, groupThousands(price.toFixed(priceDecimals(Math.abs(price)))))
  return CURRENCIES[code]?.joined ? text : `${text} ${code}`
}

function priceDecimals(size: number): number {
  if (size >= 100 || size === 0) return 2
  return size >= 1 ? 4 : Math.max(6, 3 - Math.floor(Math.log10(size)))
}
