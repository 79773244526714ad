import type { Figure } from '@/lib/decimal'
import { useContract } from '@/market/contracts/contract'
import { sessionEnd } from '@/store/session-life'
import { onChannelStart, onFrame } from '../feed'
import type { MarketSocketFrame } from '../frames'
import { perPicture } from '../per-picture'
import type { DepthBook, MarketTickerMap, Side } from './records'

type Level = [price: number | string, amount: number | string]

interface TradeRow {
  id: string | number
  price: Figure
  side: Side
  vol: Figure
  /** Day and time. */
  ds: string
}

interface QuoteRow {
  Lastestprice: Figure
  Rate: Figure
}

interface ContractInfo {
  nextFundRate: number
  currentFundRate: number
  rose: number
  indexPrice: number
}

const toLevels = (rows: Level[] = []) => rows.map(([price, amount]) => ({ price, amount }))

export function toDepthBook(data: { buys?: Level[]; asks?: Level[] }): DepthBook {
  return { buy: toLevels(data.buys), sell: toLevels(data.asks) }
}

/** What is told of all contracts at once comes by names such as "e_btcusdt". */
function bySymbol<Row, Value>(data: unknown, read: (row: Row) => Value): Record<string, Value> {
  return Object.fromEntries(
    Object.entries(data as Record<string, Row>).map(([key, row]) => [key.replace(/^e_/, ''), read(row)]),
  )
}

/** The contract that a channel speaks of, if it speaks of one. */
const symbolOf = (channel: string) => /market_e_([a-z0-9]+)_/.exec(channel)?.[1]

type Contract = ReturnType<typeof useContract>
type Change = Partial<Contract['$state']>

function tradeChange(tick: { id?: string | number; data?: TradeRow[] }): Change {
  const rows = tick.data ?? []
  const trades = rows.map(({ id, price, side, vol, ds }) => ({ id, price, side, volume: vol, time: ds?.split(' ')[1] }))
  const last = trades.find(trade => String(trade.id) === String(tick.id))
  return last ? { trades, price: last.price, side: last.side } : { trades }
}

const infoChange = (info: ContractInfo): Change => ({
  indexPrice: info.indexPrice,
  change: info.rose,
  fundingRate: info.currentFundRate,
  nextFundingRate: info.nextFundRate,
})

/** What a frame changes in the store, and under which name a newer one takes its place. */
function readFrame(frame: MarketSocketFrame, step: number): [string, Change] | undefined {
  const { channel = '', data, tick } = frame
  if (channel === 'index_mark_price' && data) {
    return [channel, { markPrices: bySymbol(data, (row: { indexPrice: Figure }) => row.indexPrice) }]
  }
  if (channel === 'flash_prices' && data) return [channel, { tickers: data as MarketTickerMap }]
  if (channel === 'rate_symbol_all' && data) {
    return [channel, { quotes: bySymbol(data, (row: QuoteRow) => ({ price: row.Lastestprice, change: row.Rate })) }]
  }
  if (channel.startsWith('user_position')) return ['position', { positions: frame.position }]
  if (channel.endsWith('_trade_ticker') && tick) return ['trades', tradeChange(tick)]
  if (channel.endsWith('_info') && data) return ['info', infoChange(data as ContractInfo)]
  if (channel.endsWith(`_depth_step${step}`)) return ['depth', { book: data ? toDepthBook(data) : {} }]
  return undefined
}

/** What a channel tells, unknown until it does. */
function forgottenBy(channel: string): Change | undefined {
  if (channel === 'index_mark_price') return { markPrices: {} }
  if (channel === 'rate_symbol_all') return { quotes: {} }
  if (channel.endsWith('_trade_ticker')) return { trades: [], price: undefined }
  if (/_depth_step\d$/.test(channel)) return { book: {} }
  if (!channel.endsWith('_info')) return undefined
  return { indexPrice: undefined, change: undefined, fundingRate: undefined, nextFundingRate: undefined }
}

/** Keeps the store's contract figures at the newest frame; screens see them change once a picture. */
export function followContractFrames(): void {
  const contract = useContract()
  const waiting = new Map<string, { symbol?: string; change: Change }>()

  const write = perPicture(() => {
    for (const { symbol, change } of waiting.values()) {
      if (!symbol || symbol === contract.symbol) Object.assign(contract, change)
    }
    waiting.clear()
  })

  // Orders are sized by these figures: those of an earlier look must not pass for the present ones.
  onChannelStart(channel => {
    const symbol = symbolOf(channel)
    if (!symbol || symbol === contract.symbol) Object.assign(contract, forgottenBy(channel))
  })
  // The next user must not see the positions of the last.
  sessionEnd.add(() => waiting.clear())
  onFrame(frame => {
    const symbol = symbolOf(frame.channel ?? '')
    if (symbol && symbol !== contract.symbol) return
    const read = readFrame(frame, contract.bookStep)
    if (!read) return
    waiting.set(read[0], { symbol, change: read[1] })
    write()
  })
}
