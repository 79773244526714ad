import { roundPrice } from '@/lib/currencies'
import { dec, type Figure } from '@/lib/decimal'

/** What alerts are about; BTC when nothing else is named. A dollar always costs a dollar, so nobody waits for that. */
export function watchedCoin(symbol = ''): string {
  const coin = symbol.toUpperCase()
  return coin && coin !== 'USD' ? coin : 'BTC'
}

/** How far the target lies from the price, in percent; nothing while one of them is unknown. */
export function distance(target: Figure, price: Figure): string | undefined {
  if (!dec.isPositive(target) || !dec.isPositive(price)) return undefined
  return dec.mul(dec.div(dec.sub(target, price), price), 100)
}

const offsets = [15, 10, 8, 5, -5, -8, -10, -15]

/** Prices around the present one to choose from, each exactly as it is shown and sent. */
export function suggestTargets(price: Figure): { percent: number; target: string }[] {
  if (!dec.isPositive(price)) return []
  return offsets.map(percent => {
    const target = roundPrice(dec.mul(price, dec.div(100 + percent, 100)))
    return { percent, target: target ?? '' }
  })
}
