import { dec, type Figure } from '@/lib/decimal'

export interface Level {
  price: Figure
  amount: Figure
}

/** What is offered on both sides of a market, the best prices first. */
export interface Levels {
  buy: Level[]
  sell: Level[]
}

/** How a market writes its levels for the eye. */
export interface Writing {
  price: (price: Figure) => string
  amount: (level: Level) => string
}

export interface Offer {
  /** As it would be ordered. */
  value: string
  price: string
  amount: string
  /** How far its bar reaches, up to 1. */
  share: number
}

export const largestOf = (levels: Level[]): number => Math.max(0, ...levels.map(({ amount }) => Number(amount) || 0))

/** The best levels of one side beside the largest amount, with nothing in the places that stay empty. */
export function offersOf(levels: Level[], count: number, write: Writing, largest: number): (Offer | undefined)[] {
  return Array.from({ length: count }, (_, place) => {
    const level = levels[place]
    return (
      level && {
        value: dec.plain(level.price) ?? '',
        price: write.price(level.price),
        amount: write.amount(level),
        share: largest ? Math.max(0.03, Number(level.amount) / largest) : 0,
      }
    )
  })
}

/** How much of what is offered nearest to the market is wanted by buyers, in percent; unknown without any offer. */
export function buyerShare({ buy, sell }: Levels, decimals: number, most = Infinity): string | undefined {
  const total = (levels: Level[]) => dec.sum(levels.slice(0, most).map(({ amount }) => amount))
  return dec.round(dec.mul(dec.div(total(buy), dec.add(total(buy), total(sell))), 100), decimals)
}
