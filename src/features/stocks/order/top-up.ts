import { dec, type Figure } from '@/lib/decimal'
import type { Asset } from '@/money/balance/assets'

const stables = ['USDT', 'USDC']
const currencies = ['USD', 'HKD']

/** Less than this isn't worth a swap or a transfer. */
const worthwhile = 20

export interface Stable {
  symbol: string
  available: string
}

/** Ways to money for stocks that depend on what the user has; each is missing where it would lead to nothing. */
export interface Ways {
  stables: Stable[]
  /** What they are worth together; nothing while it is unknown. */
  stablesWorth?: string
  /** The coin that is worth most. */
  swap?: Stable
  /** USDT in the contract account. */
  transfer?: string
}

/** `assets` begin with what is worth most. */
export function findWays(assets: Asset[], inContracts: Figure): Ways {
  const held = assets.flatMap(({ symbol, available = '0', value }) =>
    dec.isPositive(available) ? [{ symbol, available, value }] : [],
  )
  const coins = held.filter(({ symbol }) => !currencies.includes(symbol))
  const stable = held.filter(({ symbol }) => stables.includes(symbol))
  const free = dec.cut(inContracts, 2)
  const usdt = stable.find(({ symbol }) => symbol === 'USDT')?.available
  return {
    stables: stable,
    stablesWorth: dec.sum(stable.map(({ value }) => value)),
    swap: dec.isAtLeast(usdt, worthwhile) ? coins[0] : undefined,
    transfer: dec.isAtLeast(free, worthwhile) ? free : undefined,
  }
}
