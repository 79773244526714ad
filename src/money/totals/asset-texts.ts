import { fixedText } from '@/lib/amounts'
import { isCurrency, moneyText, totalDecimals } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'
import type { AssetChange } from './records'

/** The total with its currency's sign: $48,204.16. The code of a coin stands beside it. */
export function totalText(total: Figure, coin: string): string {
  const places = totalDecimals(coin)
  const worth = dec.round(total, places)
  return isCurrency(coin) ? moneyText(coin, worth) : fixedText(worth, places)
}

const amountText = (size: Figure, coin: string): string => totalText(size, coin) + (isCurrency(coin) ? '' : ` ${coin}`)

const withSign = (figure: Figure, write: (size: Figure) => string): string => {
  const isLoss = dec.compare(figure, 0) === -1
  const sign = isLoss ? '-' : dec.isPositive(figure) ? '+' : ''
  return sign + write(isLoss ? dec.sub(0, figure) : figure)
}

/** How much more or less it is than at the period's beginning, as an amount and a share: +$612.40 and (+1.29%) */
export function changeTexts(change: AssetChange | undefined, coin: string): [amount: string, share: string] {
  if (!change) return ['--', '(--%)']
  const percent = dec.round(dec.mul(change.increaseRate || 0, 100), 2)
  const amount = withSign(change.incrementAmount || 0, size => amountText(size, coin))
  return [amount, `(${withSign(percent, size => dec.pad(size, 2) ?? '--')}%)`]
}

/** Long totals are written smaller, so that they stay in one line. */
export function totalSize(text: string): number {
  const sizes: [length: number, size: number][] = [
    [17, 34],
    [20, 28],
    [24, 24],
  ]
  return sizes.find(([length]) => text.length <= length)?.[1] ?? 18
}
