import { dec, type Figure } from '@/lib/decimal'

/** Merchants earn less than this. A price so far from the market is a slip of the finger, or a trap. */
const farOff = 5

/** By how many percent of the market's price the user would lose at another price, if that is much. */
export function priceLoss(isSale: boolean, price: Figure, rate: Figure): string | undefined {
  if (!dec.isPositive(price)) return undefined
  const loss = isSale ? dec.sub(rate, price) : dec.sub(price, rate)
  const percent = dec.round(dec.mul(dec.div(loss, rate), 100), 0)
  return dec.isAtLeast(percent, farOff) ? dec.plain(percent) : undefined
}
