import { createHook } from '@/host/hooks'

/** A page over the stock screen leads back to what lies beneath its menu. */
export const closeStockMenu = createHook()
