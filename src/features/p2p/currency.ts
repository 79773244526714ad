import { currencySign } from '@/lib/currencies'

/** Canadian dollars have another name on the wire. */
export const fiatCode = (fiat: string): string => (fiat === 'CAN' ? 'CAD' : fiat)

/** A currency by the code and the sign that people read. */
export function currencyOf(fiat: string): { code: string; sign: string } {
  const code = fiatCode(fiat)
  return { code, sign: currencySign(code) }
}
