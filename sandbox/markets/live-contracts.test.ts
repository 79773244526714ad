/*
 * Hands one frame of each contract channel straight to the app's own reader and then looks at what
 * the app's contract store holds. No socket or timer takes part: frames are asked from the
 * channels that `liveContracts` offers.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { followContractFrames } from '@/market/contracts/feed'
import { useContract } from '@/market/contracts/contract'
import type { MarketSocketFrame } from '@/market/frames'
import type { User, World } from '../frame/index.ts'
import { feedOf } from './feed.ts'
import { liveContracts } from './live-contracts.ts'

/**
 * Vitest lifts `vi.mock` above the imports, and `vi.hoisted` lifts this object along with it.
 * `followContractFrames` fills `hear` by way of the mocked `onFrame`.
 */
const app = vi.hoisted(() => ({ hear: undefined as unknown as (frame: MarketSocketFrame) => void }))
// Reads the app's types from the disk, which a page can't.
vi.mock('../frame/manners.ts', () => ({}))
// Runs updates at once instead of once per picture, so the expectations needn't wait.
vi.mock('@/market/per-picture', () => ({ perPicture: (run: () => void) => run }))
vi.mock('@/market/feed', () => ({
  onFrame: (listener: typeof app.hear) => (app.hear = listener),
  onChannelStart: () => {},
}))

test('every figure of a contract that screens can show is told, and they agree', () => {
  setActivePinia(createPinia())
  followContractFrames()
  const lin = { uid: '7' } as User
  // Just what is touched here: the feed's constructor calls `onPublish`, and the position channel
  // looks up the user. A clock isn't needed, as nobody subscribes.
  const world = { people: { users: new Map([[lin.uid, lin]]) }, onPublish: () => () => {} } as unknown as World
  liveContracts(world)
  const feed = feedOf(world)
  const market = 'market_e_btcusdt'
  const channels = [
    ...['trade_ticker', 'info', 'depth_step0'].map(name => `${market}_${name}`),
    ...['rate_symbol_all', 'index_mark_price', 'flash_prices', `user_position_${lin.uid}`],
  ]
  // One moment for all channels; with a later one for each, the price could move in between and
  // the figures would differ.
  const now = Date.now()
  for (const channel of channels) {
    const found = feed.find(channel)!
    app.hear({ channel, ...found.channel.frame(found.groups, now) })
  }

  const { price, trades, book, change, indexPrice, fundingRate, nextFundingRate, ...all } = useContract()
  expect(trades).toHaveLength(50)
  expect(trades[0]).toEqual({
    id: expect.any(String),
    price,
    side: expect.stringMatching(/BUY|SELL/),
    volume: expect.any(Number),
    time: expect.stringMatching(/^\d\d:\d\d:\d\d$/),
  })
  const [buy, sell] = [book.buy!, book.sell!].map(side => side.map(row => Number(row.price)))
  // The depth channel asks for 30 levels a side.
  expect(Math.min(buy!.length, sell!.length)).toBeGreaterThanOrEqual(20)
  expect(buy).toEqual(buy!.toSorted((a, b) => b - a))
  expect(sell).toEqual(sell!.toSorted((a, b) => a - b))
  expect([buy![0]! < sell![0]!, buy![0]! <= Number(price), Number(price) <= sell![0]!]).toEqual([true, true, true])

  // Five digits, because `rate_symbol_all` rounds the change to six decimals and `info` doesn't.
  expect(all.quotes.btcusdt).toEqual({ price, change: expect.closeTo(Number(change), 5) })
  expect(all.markPrices.btcusdt).toBe(indexPrice)
  // Passes when the two lie less than half a percent apart.
  expect(Number(indexPrice) / Number(price)).toBeCloseTo(1, 2)
  for (const rate of [fundingRate, nextFundingRate]) expect(Math.abs(Number(rate))).toBeLessThan(0.0075)
  expect(Object.keys(all.markPrices)).toEqual(Object.keys(all.quotes))
  expect(all.tickers.b2c2_btcusd?.close).toBe(price)
  // Nothing was put into `positionsOf` for this user.
  expect(all.positions).toEqual([])
})
