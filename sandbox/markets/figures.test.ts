/*
 * Checks that order books and trades agree with the price path they are worked out from. Every
 * test uses the same fixed moment, and prices are reset before each, so a price set in one can't
 * leak into the next.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { contractBook, contractOf, contractPriceAt } from './contracts.ts'
import { bookAt, lastTrades } from './figures.ts'
import { instrumentOf } from './instruments.ts'
import { minute, quoteAt, resetPrices, setPrice, spanOf } from './prices.ts'

const now = Date.UTC(2026, 2, 4, 15, 47, 30) // New York trades

beforeEach(resetPrices)

describe('an order book', () => {
  it.each(['BTC', 'PEPE', 'DOGE', 'TSLA', '00939'])(
    'of %s never crosses and has the last price between its sides',
    code => {
      const instrument = instrumentOf(code)!
      for (let time = now; time < now + minute; time += 250) {
        for (const step of [0, 1, 2]) {
          const { bids, asks } = bookAt(instrument, time, 5, step)
          const prices = [...asks]
            .reverse()
            .concat(bids)
            .map(([price]) => price)
          // Asks turned round and then bids run from the dearest ask to the lowest bid. Dropping
          // doubles and sorting must change nothing, so a best bid equal to the best ask fails
          // too.
          expect(prices).toEqual([...new Set(prices)].sort((a, b) => b - a))
          expect(bids[0][0]).toBeLessThanOrEqual(quoteAt(code, time))
          expect(asks[0][0]).toBeGreaterThanOrEqual(quoteAt(code, time))
        }
      }
    },
  )

  it('of a contract that is quoted by the thousand lies around its own price, also after a jump', () => {
    const contract = contractOf('pepeusdt')!
    setPrice('PEPE', 0.00003, now)
    const { bids, asks } = contractBook(contract, now, 5)
    // A thousand coins at 0.00003 make 0.03.
    expect(contractPriceAt(contract, now)).toBe(0.03)
    expect([bids[0][0], asks[0][0]].map(price => Math.abs(price - 0.03) < 0.000002)).toEqual([true, true])
  })
})

it('trades make up the volume and the end of a bar', () => {
  // At `now` itself the newest trade would belong to the tick after the bar.
  const trades = lastTrades('ETH', 120, now - 1)
  const bar = spanOf('ETH', now - minute, now)!
  expect(trades[0]).toMatchObject({ price: bar.close })
  expect(trades.reduce((sum, { volume }) => sum + volume, 0)).toBeCloseTo(bar.volume, 1)
  // Trades carry only the closing price of their tick, so the bar's open has to be added.
  expect(Math.max(bar.open, ...trades.map(({ price }) => price))).toBe(bar.high)
})
