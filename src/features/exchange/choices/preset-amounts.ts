import { currencySign } from '@/lib/currencies'
import { groupThousands } from '@/lib/numbers'

export interface AmountChip {
  label: string
  /** Nothing while it is unknown. */
  amount?: string
}

/** Round amounts to choose from, by what a currency is worth. */
const presets: [amounts: number[], currencies: string][] = [
  [[100, 300, 500, 1000], 'EUR USD AUD CAD NZD GBP SGD'],
  [[1000, 3000, 5000, 10_000], 'NOK CZK ZAR MXN TWD THB TRY'],
  [[200, 1000, 5000, 10_000], 'PLN QAR SAR AED'],
  [[100, 500, 1000, 5000], 'BRL'],
  [[500, 2000, 10_000, 50_000], 'DKK SEK'],
  [[200_000, 500_000, 2_000_000, 10_000_000], 'CLP COP'],
  [[1_000_000, 3_000_000, 5_000_000, 8_000_000], 'IDR VND'],
  [[50, 200, 1000, 5000], 'CHF'],
  [[300, 1000, 2000, 5000], 'HKD'],
  [[2000, 5000, 10_000, 25_000], 'PHP'],
  [[5000, 10_000, 20_000, 30_000], 'INR'],
  [[10_000, 30_000, 50_000, 100_000], 'JPY'],
  [[20_000, 50_000, 100_000, 200_000], 'NGN'],
  [[100_000, 300_000, 500_000, 1_000_000], 'KRW'],
]

/** Four amounts to choose from when a card or transfer pays in this currency. */
export function presetAmounts(currency: string): AmountChip[] {
  const [amounts = []] = presets.find(([, currencies]) => currencies.split(' ').includes(currency)) ?? []
  const shorten = (amounts.at(-1) ?? 0) < 100_000 ? (amount: number) => groupThousands(String(amount)) : inThousands
  return amounts.map(amount => ({ label: currencySign(currency) + shorten(amount), amount: String(amount) }))
}

/** Four of them stand in a row, also in currencies that count in millions. */
const inThousands = (amount: number) => (amount < 1_000_000 ? `${amount / 1000}K` : `${amount / 1_000_000}M`)
