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
    // The rule says how many decimals a price has.
    if (!ticket.isLimit || ticket.isPriceChosen || !stock.rule) return
    // Without a book that can be trusted there is no price: the latest one is none of the levels.
    if (ticket.followsBook) ticket.price = level.value ?? ''
    else if (!ticket.price) ticket.price = level.value ?? latest()
  }
  function begin(): void {
    if (!ticket.isPriceChosen) ticket.price = ''
    fill()
  }
  watch(() => ticket.side, begin, { immediate: true })
  watch([level, () => stock.price, () => stock.rule], fill)

  return {
    enter(price: string): void {
      if (price === ticket.price) return
      // The field also tells what was written into it, in its own way.
      const isChosen = ticket.isPriceChosen || dec.compare(price, ticket.price) !== 0
      Object.assign(ticket, { price, isPriceChosen: isChosen })
    },
    followBook(follows: boolean): void {
      Object.assign(ticket, { price: latest(), isPriceChosen: false, followsBook: follows })
      fill()
    },
  }
}
