import { computed } from 'vue'
import { $api, rowsOf } from '@/api'
import { dec } from '@/lib/decimal'
import type { CoinParts } from '@/money/balance/records'
import { usePriced } from '@/money/totals/priced'

/** One coin of the funding account alone. */
const oneCoin = 15

const none: CoinParts = { availableBalance: '0', freezeBalance: '0' }

/** What the user has of one coin or currency, how much of that is set aside, and what it is worth in dollars. */
export function useCoinBalance(symbol: string) {
  const worth = usePriced('USD', (convertCoin, options) =>
    $api.amount({ assetType: oneCoin, convertCoin, symbol }, options),
  )
  const rows = usePriced('USD', async (convertCoin, options) => {
    const reply = await $api.symbolBalanceNewListBySymbol({ account: 'FUNDS', convertCoin, symbol }, options)
    return reply && { ...reply, result: rowsOf(reply.result) }
  })
  return {
    worth: computed(() => worth.value.value?.amount),
    /** Without a row the user has nothing of it, unless it is worth something; without an answer that is unknown. */
    balance: computed(() => {
      const row = rows.value.value?.find(row => !row.symbol || row.symbol === symbol)
      const isNothing = rows.value.value && !dec.isPositive(worth.value.value?.amount)
      // What is set aside may be left away where nothing is.
      if (row) return { ...row, freezeBalance: row.freezeBalance ?? '0' }
      return isNothing ? none : undefined
    }),
    load: () => Promise.all([worth.load(), rows.load()]),
  }
}
