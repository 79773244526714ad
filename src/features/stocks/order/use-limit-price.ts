import { computed, watch } from 'vue'
import { dec } from '@/lib/decimal'
import { useStock } from '@/market/stocks/stock'
import { pickLevel } from './best-price'
import { ticket } from './ticket'

/** Fills in the price of a limit order until the user chooses one, and keeps it at a level of the book if wished. */
export function useLimitPrice() {
  const stock = useStock()
  const level = computed(() => pickLevel(ticket.bestPrice, ticket.side, stock, stock.decimals))
  const latest = () => dec.pad(dec.round(stock.price, stock.decimals), stock.decimals) ?? ''

  function fill(): void {
    if (!ticket.isLimit || ticket.isPriceChosen) return
    // Without a book that can be trusted there is no price: the latest one is none of the levels.
    if (ticket.followsBook) ticket.price = level.value ?? ''
    else if (!ticket.price) ticket.price = level.value ?? latest()
  }
  watch([level, () => stock.price], fill, { immediate: true })
  watch(
    () => [ticket.side, ticket.isLimit],
    () => {
      if (!ticket.isPriceChosen) ticket.price = ''
      fill()
    },
  )

  return {
    enter(price: string): void {
      // The field also tells what was written into it.
      if (price === ticket.price) return
      Object.assign(ticket, { price, isPriceChosen: true, followsBook: false })
    },
    followBook(follows: boolean): void {
      Object.assign(ticket, { price: latest(), isPriceChosen: false, followsBook: follows })
      fill()
    },
  }
}
