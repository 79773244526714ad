import { fixedText } from '@/lib/amounts'
import { currencySign, isCurrency } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'

/** A price to wait for can be entered with so many decimals, which is enough for a coin that costs a millionth of another. */
export const targetDecimals = 18

/** The same price the other way round. Sent with more digits than are read back, it is again what was entered. */
export const turnPrice = (price: Figure, digits: number): string | undefined => dec.precise(dec.div(1, price), digits)
export const [sentDigits, readDigits] = [15, 12]

/** Such a price stands everywhere to the last digit, as it was entered. */
export function targetText(money: string, price: Figure): string {
  const plain = dec.plain(price)
  if (!plain) return '--'
  const text = fixedText(plain, Math.max(2, plain.split('.')[1]?.length ?? 0))
  return isCurrency(money) ? currencySign(money) + text : `${text} ${money}`
}
