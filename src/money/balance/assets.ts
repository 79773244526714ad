import { computed, watch } from 'vue'
import { $api, type ApiResponse, type PagedResult, type RequestOptions, rowsOf } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { dec } from '@/lib/decimal'
import { coinPicture } from '@/lib/flags'
import type { BalanceQuery, BalanceRow, Coin } from './records'

/** A coin or currency of the funding account. */
export interface Asset {
  symbol: string
  /** A picture's address; empty when there is none. */
  icon: string
  /** Nothing while it is unknown. */
  available?: string
  /** What that is worth, in the unit that was asked for. */
  value?: string
}

/** What the part of a balance is worth that isn't set aside for orders and the like. */
export function availableValue({ availableBalance, balance, convertBalance }: BalanceRow): string | undefined {
  const share = balance === undefined ? 1 : (dec.div(availableBalance, balance) ?? 0)
  return dec.mul(convertBalance, share)
}

/** Every coin once, what is worth most first; then those of which the user has none. */
export function mergeAssets(held: BalanceRow[] | undefined, all: Coin[] = []): Asset[] {
  const own = (held ?? []).toSorted((a, b) => dec.compare(availableValue(b), availableValue(a)) ?? 0)
  const coins = new Map<string, Coin>()
  for (const coin of [...own, ...all]) if (coin.symbol && !coins.has(coin.symbol)) coins.set(coin.symbol, coin)
  return [...coins.values()].map(({ symbol, icon }) => {
    const row = own.find(row => row.symbol === symbol)
    return {
      symbol,
      icon: coinPicture(symbol, icon),
      available: row ? dec.plain(row.availableBalance) : held && '0',
      value: row ? availableValue(row) : held && '0',
    }
  })
}

/** A list of the funding account, valued in a unit. The coins stay known while they are valued in another one. */
function useRows<Row extends object>(
  unit: () => string,
  ask: (query: BalanceQuery, options: RequestOptions) => Promise<ApiResponse<PagedResult<Row>> | undefined>,
) {
  const found = useLoaded(async (_: true, options) => {
    const convertCoin = unit()
    const reply = await ask({ account: 'FUNDS', pageNum: 1, pageSize: 100, convertCoin }, options)
    return reply && { ...reply, result: { unit: convertCoin, rows: rowsOf(reply.result) } }
  })
  watch(unit, found.load)
  return found
}

/** What the user can pay with from the funding account, coin by coin. */
export function useAssets(unit: () => string = () => 'USD') {
  const held = useRows(unit, (query, options) => $api.symbolBalanceNewList(query, options))
  const all = useRows(unit, (query, options) => $api.assetCoinBalanceList({ ...query, showZero: true }, options))
  const assets = computed(() => {
    const known = mergeAssets(held.answer.value?.rows, all.answer.value?.rows)
    return held.answer.value?.unit === unit() ? known : known.map(asset => ({ ...asset, value: undefined }))
  })
  return {
    assets,
    /** The balances are known, so that a coin that isn't there is one that the user doesn't have. */
    isLoaded: computed(() => held.answer.value !== undefined),
    hasFailed: computed(() => held.hasFailed.value),
    /** Of any coin or currency; empty while there is none. */
    pictureOf: (symbol: string) => coinPicture(symbol, assets.value.find(asset => asset.symbol === symbol)?.icon),
    load: () => Promise.all([held.load(), all.load()]),
  }
}
