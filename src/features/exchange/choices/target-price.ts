import { fixedText } from '@/lib/amounts'
import { currencySign, isCurrency } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'

/** A price to wait for can be entered with so many decimals. */
export const targetDecimals = 8

/** Such a price stands everywhere to the last digit, as it was entered. */
export function targetText(money: string, price: Figure): string {
  const text = fixedText(price, Math.max(2, dec.plain(price)?.split('.')[1]?.length ?? 0))
  return isCurrency(money) ? currencySign(money) + text : `${text} ${money}`
}
