import { listText } from '@/i18n'
import { bankCurrencies, type Rail, railsOf } from '@/lib/currencies'
import { atHome, rails } from './rails'

/** The ways to an account that cost little, because the money stays in its country. */
export const homeRails = (coin: string): Rail[] => railsOf(coin).filter(rail => rails[rail].fee === atHome)

/** "ACH, SWIFT or Fedwire": what reaches an account in a currency, or any account at all. */
export function railList(coin?: string): string {
  const codes = coin ? railsOf(coin) : [...new Set(bankCurrencies.flatMap(railsOf))]
  return listText(
    codes.map(code => rails[code].name),
    'disjunction',
  )
}
