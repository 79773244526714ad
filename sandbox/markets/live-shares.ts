/*
 * Puts share data on the feed. Four channels go through one helper, which reads the share's code
 * from the channel name and merges what a payload function returns into the frame. The fifth is
 * private and starts from the user's holdings instead, giving one price per share held.
 */
import type { World } from '../frame/index.ts'
import { offerChannel } from './feed.ts'
import { lastTrades } from './figures.ts'
import { quoteAt } from './prices.ts'
import { asText, type Share, shareBook, shareOf, shareQuote } from './shares.ts'

/** Quotes, books and trades of shares on the feed. Their payload is JSON text within the frame. */
export function liveShares(world: World): void {
  function offer(prefix: string, type: string, every: number, payload: (share: Share, time: number) => object): void {
    offerChannel(world, {
      name: new RegExp(`^${prefix}-(.+)$`),
      every,
      frame([code], time) {
        const share = shareOf(code)
        // An unknown code yields no frame. The timestamp is spread last, so a payload can't
        // override it.
        return share && { type, data: JSON.stringify({ symbol: share.code, ...payload(share, time), timestamp: time }) }
      },
    })
  }

  offer('stock-jbhq', 'jbhq', 500, shareQuote)

  offer('stock-sdhq', 'sdhq', 500, (share, time) => {
    const { bids, asks } = shareBook(share, time)
    // Turns a list of levels into parallel arrays, where one index means one level. The order
    // count follows from the volume, so it stays put while the volume does: 1200 % 9 is 3, which
    // gives 4 orders.
    const toColumns = (side: typeof bids) => ({
      price: side.map(({ price }) => price),
      volume: side.map(({ volume }) => volume),
      orderCount: side.map(({ volume }) => 1 + (volume % 9)),
    })
    return { bid: toColumns(bids), ask: toColumns(asks) }
  })

  offer('stock-zyjg', 'zyjg', 500, (share, time) => {
    const { bids, asks } = shareBook(share, time, 1)
    return { bidPrice: asText(bids[0].price, share), askPrice: asText(asks[0].price, share) }
  })

  offer('stock-zbhq', 'hqbd', 500, (share, time) => {
    // Rounding could turn a small trade into nothing, so 0.3 is reported as 1.
    const [{ price, volume, side }] = lastTrades(share.code, 1, time)
    return { price, volume: Math.max(1, Math.round(volume)), side }
  })

  offerChannel(world, {
    name: /^stock-laster-price-(\d+)$/,
    every: 1000,
    isPrivate: true,
    frame([uid], time) {
      // Holdings that are no shares drop out here, because flatMap swallows the empty array.
      const held = world.ledger.holdings(uid).flatMap(({ coin }) => shareOf(coin) ?? [])
      if (held.length === 0) return undefined
      const prices = held.map(share => [share.code, asText(quoteAt(share.code, time), share)])
      return { type: 'laster-price', data: JSON.stringify(Object.fromEntries(prices)) }
    },
  })
}
