import { $api } from '@/api'
import { storage } from '@/host/storage'
import { inTime } from '@/kit/patience'
import type { StockMarket } from '@/lib/market-calendar'

/** Who holds the shares: the platform for all its users, or an account in the user's own name. */
export type AccountMode = 'platform' | 'personal'

const key = 'STOCK_ACCOUNT_MODE'

/** A choice of this phone; the platform isn't told. */
export const readMode = (): AccountMode => (storage.get(key) === 'personal' ? 'personal' : 'platform')
export const keepMode = (mode: AccountMode): void => storage.set(key, mode)

const markets: StockMarket[] = ['US', 'HK']

/** How many open orders and holdings there are in all, which other modes wouldn't show. Unknown without an answer. */
export async function countOpen(): Promise<number | undefined> {
  const options = inTime()
  const firstRow = { pageNum: 1, pageSize: 1 }
  const replies = await Promise.all(
    markets.flatMap(market => [
      $api.stockorder({ ...firstRow, market, queryType: 'current' }, options),
      $api.stockhold({ ...firstRow, market }, options),
    ]),
  )
  if (replies.some(reply => reply?.code !== 200)) return undefined
  return replies.reduce((sum, reply) => sum + (reply?.result?.total ?? reply?.result?.data?.length ?? 0), 0)
}
