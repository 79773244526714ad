/*
 * Carries the frames of the market feed into the contract store. Each frame that is understood
 * becomes a named change, which waits in a map until the next write; a newer change of the same
 * name replaces it, so of several order books only the last is written. A frame that names a
 * contract counts only while the store shows that contract, which is tested on arrival and again
 * on writing.
 */
import { storage } from '@/host/storage'
import { useContract } from '@/store/contract'
import type { DepthBook, KlineBar, MarketTickerMap } from '@/store/records'
import { sessionEnd } from '@/store/session-life'
import { onFrame } from './feed'
import type { MarketSocketFrame } from './frames'
import { perPicture } from './per-picture'

interface Trade {
  id: string | number
  price: string | number
  side: string
}

type Level = [price: number | string, amount: number | string]

interface ContractInfo {
  nextFundRate: number
  currentFundRate: number
  rose: number
  indexPrice: number
}

/**
 * A missing side of the book becomes an empty list.
 */
const toLevels = (rows: Level[] = []) => rows.map(([price, amount]) => ({ price, amount }))

export function toDepthBook(data: { buys?: Level[]; asks?: Level[] }): DepthBook {
  return { buy: toLevels(data.buys), sell: toLevels(data.asks) }
}

/** The contract that a channel speaks of, if it speaks of one. */
const symbolOf = (channel: string) => /market_e_([a-z0-9]+)_/.exec(channel)?.[1]

/**
 * Gets the store only when it runs, so it can be made on arrival and applied later.
 */
type Change = (contract: ReturnType<typeof useContract>) => void

function tradeChange(tick: { id?: string | number; data?: Trade[] }): Change {
  const trades = tick.data ?? []
  // The trade that bears the tick's own id sets price and side. Without such a trade only the list
  // is stored.
  const last = trades.find(trade => trade.id === tick.id)
  return contract => {
    contract.changeDealNum(trades)
    if (!last) return
    contract.changePrice(last.price)
    contract.changeDetailsPriceNew(last.price)
    contract.changeSide(last.side)
    storage.set('_realPrice', last.price)
  }
}

function infoChange(info: ContractInfo): Change {
  return contract => {
    contract.changeIndexPrice(info.nextFundRate)
    contract.changeFundRate(info.currentFundRate)
    contract.changeRose(info.rose)
    contract.changeBprice(info.indexPrice)
  }
}

/** What a frame changes in the store, and under which name a newer one takes its place. */
function readFrame(frame: MarketSocketFrame, step: number): [string, Change] | undefined {
  const { channel = '', data, tick } = frame
  // Channels for the whole market wait under their full name, since they name no contract.
  if (channel === 'index_mark_price' && data)
    return [channel, c => c.setIndexPriceList(data as Record<string, unknown>)]
  if (channel === 'flash_prices' && data) return [channel, c => c.changeMarket_ticker_data(data as MarketTickerMap)]
  if (channel === 'rate_symbol_all' && data) return [channel, c => c.changeRateall(data as Record<string, unknown>)]
  if (channel.startsWith('user_position')) return ['position', c => c.changeUser_position(frame.position)]
  // These names carry no symbol, so after a switch the new contract's frame takes the place of one
  // still waiting from the old.
  if (channel.endsWith('_trade_ticker') && tick) return ['trades', tradeChange(tick)]
  if (channel.endsWith('_info') && data) return ['info', infoChange(data as ContractInfo)]
  // Only the depth step passed in is read; a frame of another step changes nothing. A frame
  // without data writes an empty object.
  if (channel.endsWith(`_depth_step${step}`)) return ['depth', c => c.changeDepths(data ? toDepthBook(data) : {})]
  if (channel.includes('_kline_') && tick) return ['bar', c => c.changeDetailsPriceNew((tick as KlineBar).close)]
  return undefined
}

/** Keeps the store's contract figures at the newest frame; screens see them change once a picture. */
export function followContractFrames(): void {
  const contract = useContract()
  const waiting = new Map<string, { symbol?: string; change: Change }>()

  const write = perPicture(() => {
    for (const { symbol, change } of waiting.values()) {
      // The store may have moved to another contract since the frame came, and the old one's price
      // must not land there. Changes without a symbol are written in any case.
      if (!symbol || symbol === contract.symbol) change(contract)
    }
    waiting.clear()
  })

  // The next user must not see the positions of the last.
  sessionEnd.add(() => waiting.clear())
  onFrame(frame => {
    // 'market_e_btcusdt_depth_step0' gives 'btcusdt', while 'flash_prices' gives undefined and
    // passes the next test.
    const symbol = symbolOf(frame.channel ?? '')
    if (symbol && symbol !== contract.symbol) return
    const read = readFrame(frame, contract.pricePrecision)
    if (!read) return
    waiting.set(read[0], { symbol, change: read[1] })
    write()
  })
}
