import { readFrame } from '@/api'
import type { Figure } from '@/lib/decimal'
import { useContract } from '@/market/contracts/contract'
import { sessionEnd } from '@/store/session-life'
import { onChannelStart, onFrame } from '../feed'
import type { MarketSocketFrame } from '../frames'
import { perPicture } from '../per-picture'
import type { DepthBook } from './records'

const toLevels = (rows: [price: Figure, amount: Figure][]) => rows.map(([price, amount]) => ({ price, amount }))

function readDepth(data: unknown): DepthBook {
  const depth = readFrame('contractDepth', data)
  return depth ? { buy: toLevels(depth.buys), sell: toLevels(depth.asks) } : {}
}

/** What is told of all contracts at once comes by names such as "e_btcusdt". */
function bySymbol<Row, Value>(rows: Record<string, Row> = {}, read: (row: Row) => Value): Record<string, Value> {
  return Object.fromEntries(Object.entries(rows).map(([key, row]) => [key.toLowerCase().replace(/^e_/, ''), read(row)]))
}

/** The contract that a channel speaks of, if it speaks of one. */
const symbolOf = (channel: string) => /market_e_([a-z0-9]+)_/.exec(channel)?.[1]

type Contract = ReturnType<typeof useContract>
type Change = Partial<Contract['$state']>

function tradeChange(tick: unknown): Change {
  const { id: latest, data = [] } = readFrame('contractTrades', tick) ?? {}
  const trades = data.map(({ id, price, side, vol, ds }) => ({ id, price, side, volume: vol, time: ds.split(' ')[1] }))
  const last = trades.find(({ id }) => id === latest)
  return last ? { trades, price: last.price, side: last.side } : { trades }
}

function infoChange(data: unknown): Change {
  const info = readFrame('contractInfo', data)
  return {
    indexPrice: info?.indexPrice,
    change: info?.rose,
    fundingRate: info?.currentFundRate,
    nextFundingRate: info?.nextFundRate,
  }
}

/** What a frame changes in the store, and under which name a newer one takes its place. */
function changeBy(frame: MarketSocketFrame, step: number): [string, Change] | undefined {
  const { channel = '', data, tick } = frame
  if (channel === 'index_mark_price' && data) {
    return [channel, { markPrices: bySymbol(readFrame('contractMarks', data), ({ indexPrice }) => indexPrice) }]
  }
  if (channel === 'flash_prices' && data) return [channel, { tickers: readFrame('coinPrices', data) }]
  if (channel === 'rate_symbol_all' && data) {
    const quotes = readFrame('contractQuotes', data)
    return [channel, { quotes: bySymbol(quotes, row => ({ price: row.Lastestprice, change: row.Rate })) }]
  }
  if (channel.startsWith('user_position')) return ['position', { positions: frame.position }]
  if (channel.endsWith('_trade_ticker') && tick) return ['trades', tradeChange(tick)]
  if (channel.endsWith('_info') && data) return ['info', infoChange(data)]
  if (channel.endsWith(`_depth_step${step}`)) return ['depth', { book: readDepth(data) }]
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
    const told = changeBy(frame, contract.bookStep)
    if (!told) return
    waiting.set(told[0], { symbol, change: told[1] })
    write()
  })
}
