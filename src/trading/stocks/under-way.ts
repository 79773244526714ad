import { createTurns } from '@/kit/patience'
import { sessionEnd } from '@/store/session-life'
import { holdingKey } from './holding-value'
import type { StockHolding } from './records'
import { renewStockRows } from './rows'

const sales = createTurns<string>()
sessionEnd.add(sales.freeAll)

/** Whether a sale of these shares was sent, from whatever page, and its seller waits for the answer. */
export const isBeingSold = (holding: StockHolding): boolean => sales.isTaken(holdingKey(holding))

/** Sends a sale of a holding. Until its answer has come, or is given up, there is no other one. */
export const sellOnce = <Reply>(
  holding: StockHolding,
  send: () => Promise<Reply | undefined>,
): Promise<Reply | undefined> => sales.take(holdingKey(holding), send, renewStockRows).finally(renewStockRows)
