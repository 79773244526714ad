import { shallowRef } from 'vue'
import type { StockResult } from '@/trading/stocks/poster/story'
import type { StockCloseFill } from '@/market/stocks/records'
import type { StockHolding } from '@/trading/stocks/records'
import { sessionEnd } from '@/store/session-life'

/** What the picture over the stock screen tells; nothing while it is closed. */
export const shared = shallowRef<StockResult>()
sessionEnd.add(() => (shared.value = undefined))

/** Offers a picture of what shares have earned so far. */
export const shareHolding = (record: StockHolding) => void (shared.value = { kind: 'holding', record })

/** Offers a picture of what a closed position has earned. */
export const shareClosed = (record: StockCloseFill) => void (shared.value = { kind: 'closed', record })
