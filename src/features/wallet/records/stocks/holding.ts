/*
 * Asks for up to 100 holdings of a market and picks the one whose `holdingKey` equals the given
 * key.
 */
import { $api, rowsOf } from '@/api'
import type { StockMarket } from '@/lib/market-calendar'
import { holdingKey } from '@/trading/stocks/holding-value'
import { useRecord } from '@/money/records/load-record'

/** One of the user's holdings as it is now. */
export const useHolding = (key: string, market: StockMarket) =>
  useRecord(async options => {
    const reply = await $api.stockhold({ market, pageNum: 1, pageSize: 100 }, options)
    // A refusal keeps its code and gets a null result, while no reply at all stays undefined. With
    // code 200, null means that no row had the key.
    if (reply?.code !== 200) return reply && { ...reply, result: null }
    return { ...reply, result: rowsOf(reply.result).find(row => holdingKey(row) === key) ?? null }
  })
