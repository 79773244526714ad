/*
 * Turns tickers into cards for a fixed set of coins. useCoinQuotes starts from the tickers in
 * memory if they are fresh, else from a fresh copy in storage, and then follows the feed. While it
 * runs it writes copies back, and once more when its scope ends. Prices older than five minutes
 * give way to cards without a price.
 */
import { computed, onScopeDispose, shallowRef, watch } from 'vue'
import { storage } from '@/host/storage'
import { useDeadline } from '@/kit/deadline'
import { priceText } from '@/lib/currencies'
import { changeOf, type Ticker, useTickers } from '@/market/tickers'
import { useChannels } from '@/market/use-channels'
import type { Quote } from './quotes'

const shownCoins = ['BTC', 'ETH', 'SOL', 'XRP', 'ADA']
const copyKey = 'market_ticker_data_cache'
const freshFor = 5 * 60_000
const copyEvery = 10_000

interface Copy {
  time: number
  tickers: Record<string, Ticker>
}

/** The cards of the coins that have a price; before any is known, all of them without one. */
export function toCoinQuotes(tickers: Record<string, Ticker>): Quote[] {
  // Filtering shownCoins rather than the tickers keeps the cards in this order, whatever order the
  // feed has.
  const known = shownCoins.filter(code => tickers[code])
  return (known.length ? known : shownCoins).map(code => {
    const ticker = tickers[code]
    return {
      code,
      title: code,
      price: priceText('USD', ticker?.close),
      change: ticker && changeOf(ticker),
      prices: ticker?.closes ?? [],
    }
  })
}

const isFresh = ({ time }: Pick<Copy, 'time'>) => Date.now() - time < freshFor

/** Live prices of the best known coins. Those of a few minutes ago bridge the first moment and a lost line. */
export function useCoinQuotes() {
  const live = useTickers()
  const shown = shallowRef<Copy>({ time: 0, tickers: {} })
  let copiedAt = 0

  function copy(): void {
    // Without this check, the copy made on leaving could replace a stored one with prices too old
    // to show.
    if (!isFresh(live)) return
    const tickers = Object.fromEntries(Object.entries(live.byCoin).filter(([code]) => shownCoins.includes(code)))
    storage.set(copyKey, { time: live.time, tickers } satisfies Copy)
    copiedAt = live.time
  }

  const stored = storage.get<Copy>(copyKey)
  if (isFresh(live)) shown.value = { time: live.time, tickers: live.byCoin }
  else if (stored?.tickers && isFresh(stored)) shown.value = stored

  useChannels(['flash_prices'], 'e_Index')
  watch(
    () => live.byCoin,
    tickers => {
      shown.value = { time: live.time, tickers }
      // copiedAt holds the tickers' own time and starts at 0, so the first fresh change is copied
      // at once and later ones only after more than ten seconds.
      if (live.time - copiedAt > copyEvery) copy()
    },
  )
  onScopeDispose(copy)
  const { isOver } = useDeadline(() => shown.value.time + freshFor, Date.now)
  return computed(() => toCoinQuotes(isOver.value ? {} : shown.value.tickers))
}
