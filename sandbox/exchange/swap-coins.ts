import { coinPictureAddress, coins } from '../frame/coins.ts'
import { ok, textOf, type World } from '../frame/index.ts'

/** Held like other coins, but not exchanged at present. */
const resting = new Set(['TIA'])

export const isTradable = (...names: string[]): boolean => !names.some(name => resting.has(name))

export function operations(world: World): void {
  // All, or what one of them can be exchanged into.
  world.operation(
    'swapSupportCoin',
    ({ body, origin }) => {
      const paid = textOf(body.symbol).toUpperCase()
      const rows = coins
        .filter(({ name }) => name !== paid)
        .map(({ name }) => ({
          symbol: name,
          image: coinPictureAddress(origin, name),
          isTradable: isTradable(name, paid),
        }))
      return ok(rows)
    },
    { open: true },
  )
}
