/*
 * Sorts the feed's frames by type and writes what concerns the chosen stock or the signed-in user
 * into the stock store. Quotes go through readQuoteFrame, which may return a hint that the
 * platform must be asked; the other types only change the store. The last session is kept in this
 * module, so it outlives a change of stock.
 */
import { readFrame, serverNow } from '@/api'
import { signedIn } from '@/host/signed-in'
import { readRecord } from '@/lib/values'
import type { Figure } from '@/lib/decimal'
import type { MarketSocketFrame } from '../frames'
import { type Dated, isFresh, isNearPrice, readColumns, readQuote } from './quotes'
import type { StockQuoteRow } from './records'
import { useStock } from './stock'

/** The trading session that the last quote told of. */
let session = ''

/** Something that the platform must be asked about: its market's session, or its clock. */
export type Hint = 'other session' | 'out of step' | undefined

function readQuoteFrame(row: StockQuoteRow): Hint {
  const stock = useStock()
  if (row.symbol !== stock.code) return undefined
  // Returns before session is touched, so every such quote gives the hint again; useStockFeed
  // limits how often it acts on it.
  if (!isFresh(row, serverNow())) return 'out of step'
  stock.showQuote({ ...stock.quote, ...readQuote(row) })
  // One text, such as "US PreMarket " when no status is told, so a change in any of the three
  // parts counts as another session.
  const told = [stock.market, row.hourTradingTag ?? row.hourTrading?.tag, row.marketStatus].join(' ')
  if (told === session) return undefined
  session = told
  return 'other session'
}

/** Puts into the store what the feed tells of the chosen stock and of the user's shares. */
export function readStockFrame(frame: MarketSocketFrame): Hint {
  const data = readRecord(frame.data)
  if (!data) return undefined
  const stock = useStock()
  const { symbol } = data as { symbol?: string }
  if (frame.type === 'jbhq') {
    const quote = readFrame('stockQuote', data)
    return quote && readQuoteFrame(quote)
  }
  // A missing symbol passes here, while readQuoteFrame demands the exact one.
  const isOfStock = (!symbol || symbol === stock.code) && isFresh(data as Dated, serverNow())
  // A frame without a channel yields undefined, which passes; only a channel with another ending
  // is refused. The dash keeps uid 7 from matching 17.
  const isOfUser = Boolean(signedIn.token) && frame.channel?.endsWith(`-${signedIn.uid}`) !== false

  if (frame.type === 'sdhq' && isOfStock) {
    const book = readColumns(data)
    if (isNearPrice(book, stock.price)) stock.book = book
  }
  if (frame.type === 'zyjg' && isOfStock) {
    const { bidPrice, askPrice } = data as { bidPrice?: Figure; askPrice?: Figure }
    if (bidPrice || askPrice) Object.assign(stock, { bestBid: bidPrice, bestAsk: askPrice })
  }
  // Merged in, so shares that this frame doesn't name keep their last price.
  if (frame.type === 'laster-price' && isOfUser) Object.assign(stock.heldPrices, data)
  if (frame.type === 'order-status' && isOfUser) stock.orderChange = data
  if (frame.type === 'close-position' && isOfUser) stock.closeFill = readFrame('stockCloseFill', data)
  return undefined
}
