import { computed, ref, shallowRef, watch } from 'vue'
import { $api, type ApiResponse, type PagedResult, rowsOf } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { dec } from '@/lib/decimal'
import { coinPicture } from '@/lib/flags'
import { forThisLogin, useSession } from '@/store/session'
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

function useRows<Row extends object>(ask: () => Promise<ApiResponse<PagedResult<Row>> | undefined>) {
  const session = useSession()
  const rows = shallowRef<Row[]>()
  const hasFailed = ref(false)
  const latest = useLatest()

  async function load(): Promise<void> {
    if (!session.isLogin) return
    const reply = await latest(forThisLogin(ask()))
    if (!reply) return
    hasFailed.value = reply.answer?.code !== 200
    if (reply.answer?.code === 200) rows.value = rowsOf(reply.answer.result)
  }
  watch(
    () => session.isLogin,
    () => {
      rows.value = undefined
      void load()
    },
  )
  return { rows, hasFailed, load }
}

/** What the user can pay with from the funding account, coin by coin; asked anew whenever the page is shown. */
export function useAssets(unit: () => string = () => 'USD') {
  const query = (): BalanceQuery => ({ account: 'FUNDS', pageNum: 1, pageSize: 100, convertCoin: unit() })
  const held = useRows(() => $api.symbolBalanceNewList(query()))
  const all = useRows(() => $api.assetCoinBalanceList({ ...query(), showZero: true }))
  const load = () => Promise.all([held.load(), all.load()])
  onPageShow(load)
  const assets = computed(() => mergeAssets(held.rows.value, all.rows.value))
  return {
    assets,
    /** The balances are known, so that a coin that isn't there is one that the user doesn't have. */
    isLoaded: computed(() => held.rows.value !== undefined),
    hasFailed: computed(() => held.hasFailed.value),
    /** Of any coin or currency; empty while there is none. */
    pictureOf: (symbol: string) => coinPicture(symbol, assets.value.find(asset => asset.symbol === symbol)?.icon),
    load,
  }
}
