import { reactive } from 'vue'
import { holdingKey } from './holding-value'
import type { StockHolding } from './records'
import { renewStockRows } from './rows'
import { sessionEnd } from '@/store/session-life'

const underWay = reactive(new Set<string>())
sessionEnd.add(() => underWay.clear())

/** Whether a sale of these shares was sent, from whatever page, and has no answer yet. */
export const isBeingSold = (holding: StockHolding): boolean => underWay.has(holdingKey(holding))

/** Sends a sale of a holding. Until its answer has come, or is given up, there is no other one. */
export async function sellOnce<Reply>(
  holding: StockHolding,
  send: () => Promise<Reply | undefined>,
): Promise<Reply | undefined> {
  const key = holdingKey(holding)
  underWay.add(key)
  try {
    return await send()
  } finally {
    underWay.delete(key)
    renewStockRows()
  }
}
