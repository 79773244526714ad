import { fixedText } from '@/lib/amounts'
import { currencySign } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { coinPicture } from '@/lib/flags'
import { useSession } from '@/store/session'
import { homeCurrency, type MarketCurrency, marketCurrencies, readCurrency } from './region'

export const currencyChoice = (code: string) => ({ value: code, label: code, image: coinPicture(code) })
export const marketCurrencyChoices = marketCurrencies.map(currencyChoice)

/** What is traded where the user is. That is known late, and then changes nothing that they have chosen. */
export async function findHomeCurrency(): Promise<MarketCurrency> {
  const session = useSession()
  await session.getIpInfo()
  return homeCurrency(session.ipCountry)
}

/** Some currencies have another name on the wire. */
export const fiatCode = (fiat: string): string => readCurrency(fiat) ?? fiat

/** A currency by the code and the sign that people read. */
export function currencyOf(fiat: string): { code: string; sign: string } {
  const code = fiatCode(fiat)
  return { code, sign: currencySign(code) }
}

/** What one coin costs, to the last digit. */
export function unitPrice(fiat: string, price: Figure): string {
  const decimals = dec.plain(price)?.split('.')[1]?.length ?? 0
  return currencyOf(fiat).sign + fixedText(price, Math.max(2, decimals))
}
