import { Dice, seedOf } from './dice.ts'
import { type Book, bookAt, lastDay, lastTrades, type Trade } from './figures.ts'
import { type Instrument, instruments } from './instruments.ts'
import { type Bar, hour, lastBars, type Period, quoteAt } from './prices.ts'

/** A perpetual contract on a coin, settled in USDT. */
export interface Contract {
  id: number
  coin: Instrument
  /** Base and quote in lower case, as channels name it. */
  symbol: string
  /** Coins in one unit of its price: the cheapest coins are quoted by the thousand. */
  lot: 1 | 1000
  decimals: number
  /** Units in one contract. */
  multiplier: number
}

export const contracts: Contract[] = instruments
  .filter(({ kind, volatility }) => kind === 'coin' && volatility > 0)
  .map((coin, index) => {
    const lot = coin.code === 'SHIB' || coin.code === 'PEPE' ? 1000 : 1
    return {
      id: index + 1,
      coin,
      symbol: `${coin.code}USDT`.toLowerCase(),
      lot,
      decimals: lot === 1 ? coin.decimals : coin.decimals - 3,
      multiplier: 10 ** Math.round(Math.log10(100 / (coin.level * lot))),
    }
  })

const bySymbol = new Map(contracts.map(contract => [contract.symbol, contract]))

export const contractOf = (symbol: string): Contract | undefined => bySymbol.get(symbol.toLowerCase())

const inLots = (price: number, { lot, decimals }: Contract) =>
  lot === 1 ? price : Number((price * lot).toFixed(decimals))

/** The last price at which the contract was traded. */
export const contractPriceAt = (contract: Contract, time: number): number =>
  inLots(quoteAt(contract.coin.code, time), contract)

/** The mark price: near the last price, but calmer. */
export function markPriceAt(contract: Contract, time: number): number {
  const premium = Math.sin(time / hour + contract.id) * 0.0002
  return Number((contractPriceAt(contract, time) * (1 + premium)).toFixed(contract.decimals))
}

const fundingPeriod = 8 * hour

/** What longs pay to shorts at the end of the funding period in which the moment lies, as a fraction. */
export function fundingRateAt({ symbol }: Contract, time: number): number {
  const dice = new Dice(seedOf(symbol), Math.floor(time / fundingPeriod))
  return Number((0.0001 + dice.sway() * 0.00006).toFixed(6))
}

export function contractBars(contract: Contract, period: Period, count: number, to: number): Bar[] {
  return lastBars(contract.coin.code, period, count, to).map(bar => barInLots(bar, contract))
}

function barInLots(bar: Bar, contract: Contract): Bar {
  if (contract.lot === 1) return bar
  return {
    time: bar.time,
    open: inLots(bar.open, contract),
    high: inLots(bar.high, contract),
    low: inLots(bar.low, contract),
    close: inLots(bar.close, contract),
    volume: Math.round(bar.volume / contract.lot),
  }
}

/** The order book, with amounts in contracts. */
export function contractBook(contract: Contract, time: number, levels: number, step = 0): Book {
  const { coin, lot, multiplier } = contract
  const { bids, asks } = bookAt(coin, time, levels, step)
  const convert = (side: Book['bids']): Book['bids'] =>
    side.map(([price, amount]) => [inLots(price, contract), Math.max(1, Math.round(amount / lot / multiplier))])
  return { bids: convert(bids), asks: convert(asks) }
}

/** The last trades, with volumes in units of the base coin. */
export function contractTrades(contract: Contract, count: number, time: number): Trade[] {
  const { coin, lot, multiplier } = contract
  const decimals = Math.max(0, -Math.log10(multiplier))
  return lastTrades(coin.code, count, time).map(trade => ({
    ...trade,
    price: inLots(trade.price, contract),
    volume: Math.max(multiplier, Number((trade.volume / lot).toFixed(decimals))),
  }))
}

/** The contract as lists and detail pages read it. */
export function contractRecord(contract: Contract, time: number) {
  const { id, coin, decimals, multiplier } = contract
  const { open, high, low, close, volume, change } = lastDay(coin.code, time)
  const largest = Number((2_000_000 / (coin.level * contract.lot * multiplier)).toPrecision(1))
  return {
    id,
    contractId: id,
    contractName: `E-${coin.code}-USDT`,
    symbol: `${coin.code}-USDT`,
    base: coin.code,
    quote: 'USDT',
    closePrice: inLots(close, contract),
    openPrice: inLots(open, contract),
    highPrice: inLots(high, contract),
    lowPrice: inLots(low, contract),
    rate: (change * 100).toFixed(6),
    amount: Math.round(volume * close),
    pricePrecision: decimals,
    multiplier,
    minPiece: 1,
    maxPiece: largest,
    totalPiece: largest * 5,
    makerFee: 0.0002,
    takerFee: 0.0005,
    marketPriceLimit: 0.05,
    limitPriceLimit: 0.1,
    hot: id <= 3,
    inActivity: false,
    growthFastest: change > 0.05,
    newest: coin.code === 'TIA' || coin.code === 'SEI',
    popular: coin.code === 'SOL' || coin.code === 'DOGE',
  }
}
