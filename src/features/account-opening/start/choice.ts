import type { BankCurrency } from '@/money/bank/transfer-records'

const offered = ['USD', 'EUR', 'GBP'] as const
type Offered = (typeof offered)[number]

/** Money is moved in more currencies than accounts are kept in. */
export const isOffered = (currency: BankCurrency): currency is BankCurrency & { coin: Offered } =>
  offered.some(coin => coin === currency.coin)

/** What is chosen after a tap. Several accounts always include the one in dollars. */
export function toggle(chosen: string[], coin: string, isMultiple: boolean): string[] {
  if (isMultiple && coin === 'USD') return chosen
  const others = chosen.filter(one => one !== coin)
  if (others.length < chosen.length) return others
  return isMultiple ? [...chosen, coin] : [coin]
}
