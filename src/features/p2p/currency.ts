import { fixedText } from '@/lib/amounts'
import { currencySign } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import { readCurrency } from './region'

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
