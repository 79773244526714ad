import type { Gives } from '@/api'
import type { BalanceRow } from '@/money/balance/records'
import type { LetterGroup } from '@/ui/lists/LetterList.vue'

/** A coin or currency to choose. */
export type Coin = Gives<'symbolListPaged'>['data'][number]

const hotCoins = new Set(['USDC', 'USDT', 'BTC', 'ETH'])
const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']
const [hot, all] = ['★', '#']
export const coinMarks = [hot, all, ...letters]

const markOf = ({ symbol }: Coin): string => {
  const code = symbol.toUpperCase()
  if (hotCoins.has(code)) return hot
  return letters.find(letter => code.startsWith(letter)) ?? all
}

/** The usual ones, then all others by their letter. Those without one stand right under the heading of all. */
export function groupCoins(coins: Coin[], titles: { hot: string; all: string }): LetterGroup<Coin>[] {
  const hasOthers = coins.some(coin => markOf(coin) !== hot)
  return coinMarks
    .map(mark => ({
      mark,
      title: mark === hot ? titles.hot : mark === all ? titles.all : mark,
      rows: coins.filter(coin => markOf(coin) === mark),
    }))
    .filter(({ mark, rows }) => rows.length > 0 || (mark === all && hasOthers))
}

/** By the code alone, whatever the case. */
export function findCoins<Row extends { symbol: string }>(coins: Row[], search: string): Row[] {
  const wanted = search.toLowerCase()
  return coins.filter(({ symbol }) => symbol.toLowerCase().includes(wanted))
}

/** To a blockchain go coins alone; to another user anything, or currencies alone. */
export function sendable(rows: BalanceRow[], { isQx, isFiat }: { isQx?: string; isFiat?: string }): BalanceRow[] {
  if (isFiat) return rows.filter(row => row.isFiat)
  return isQx ? rows : rows.filter(row => !row.isFiat)
}
