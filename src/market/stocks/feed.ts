import { useStock } from './stock'

/** Keeps the store's figures of the chosen stock, its rule and its market's status moving while the page is on screen. */
export function useStockFeed() {
  return useStock()
}
