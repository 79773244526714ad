import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { useContract } from '@/market/contracts/contract'
import type { ConnectionOrder, FeedHandlers } from './feed-connection'
import type { MarketSocketFrame } from './frames'

interface Socket extends FeedHandlers {
  token: string
  sent: string[]
}
const sockets: Socket[] = []

vi.mock('./feed-connection', () => ({
  connectFeed({ token }: ConnectionOrder, handlers: FeedHandlers) {
    const sent: string[] = []
    sockets.push({ ...handlers, token, sent })
    return {
      send(text: string) {
        const { event, params } = JSON.parse(text)
        return sent.push(`${event} ${params.channel}`) > 0
      },
      close: handlers.lost,
    }
  },
}))

let feed: typeof import('./feed')
let requestFrame: typeof import('./questions').requestFrame

beforeEach(async () => {
  vi.useFakeTimers()
  vi.resetModules()
  setActivePinia(createPinia())
  sockets.length = 0
  storage.set('token', 'a.b.c')
  storage.set('uid', '7')
  feed = await import('./feed')
  requestFrame = (await import('./questions')).requestFrame
  feed.startSocket()
  sockets[0]!.open()
})

const latest = () => sockets.at(-1)!
const push = (frame: MarketSocketFrame) => latest().frame(frame)

test('a lost connection comes back with every channel that is still wanted', () => {
  const release = feed.subscribe('flash_prices')
  feed.subscribe('market_e_btcusdt_info')
  feed.sendSubscriptionMessage({ event: 'sub', params: { channel: 'depth', cb_id: '' } })
  feed.sendSubscriptionMessage({ event: 'unsub', params: { channel: 'depth', cb_id: '' } })
  release()

  latest().lost()
  vi.advanceTimersByTime(1000)
  expect(sockets).toHaveLength(2)
  latest().open()
  expect(latest().sent.filter(line => !line.includes('7'))).toEqual(['sub market_e_btcusdt_info'])
  expect(latest().sent).toContain('sub user_notice_7_zh-CN')
})

test('a channel stays open until the last one who needs it lets go', () => {
  const [first, second] = [feed.subscribe('flash_prices'), feed.subscribe('flash_prices')]
  first()
  first()
  expect(latest().sent).not.toContain('unsub flash_prices')
  second()
  expect(latest().sent.filter(line => line.endsWith('flash_prices'))).toEqual([
    'sub flash_prices',
    'unsub flash_prices',
  ])
})

test('an order to end channels leaves those that a screen holds', () => {
  const release = feed.subscribe('flash_prices')
  const order = (event: 'sub' | 'unsub', channel: string) =>
    feed.sendSubscriptionMessage({ event, params: { channel, cb_id: '' } })
  order('sub', 'flash_prices')
  order('sub', 'market_price')
  order('unsub', 'flash_prices')
  feed.clearAllSubscriptions()
  expect(latest().sent.filter(line => line.startsWith('unsub'))).toEqual(['unsub market_price'])
  release()
  expect(latest().sent.at(-1)).toBe('unsub flash_prices')
})

test('another login gets a connection of its own without the channels of the earlier user', () => {
  feed.subscribe('user_position_7')
  feed.subscribe('flash_prices')
  storage.set('token', 'd.e.f')
  storage.set('uid', '8')
  feed.renewConnection()
  vi.advanceTimersByTime(300)
  latest().open()
  expect(latest().token).toBe('d.e.f')
  expect(latest().sent.filter(line => line.includes('7'))).toEqual([])
  expect(latest().sent).toContain('sub flash_prices')
})

test('another language or network leaves the screen its channels', () => {
  feed.subscribe('user_position_7')
  storage.set('__language__', 'en')
  feed.renewConnection()
  vi.advanceTimersByTime(300)
  latest().open()
  expect(latest().sent).toContain('sub user_position_7')
  expect(latest().sent.filter(line => line.includes('notice'))).toEqual(['sub user_notice_7_en-US'])
})

test('hiding the app forgets the channels, and a page that hides late does not disturb the new ones', () => {
  const release = feed.subscribe('flash_prices')
  feed.onSocketOpen()
  vi.advanceTimersByTime(300)
  latest().open()
  expect(latest().sent).not.toContain('sub flash_prices')
  feed.subscribe('flash_prices')
  release()
  expect(latest().sent).not.toContain('unsub flash_prices')
})

test('history answers the request for its own channel, and a lost answer ends after a while', async () => {
  const minute = requestFrame({ channel: 'x_kline_1min', cb_id: '1' })
  const hour = requestFrame({ channel: 'x_kline_60min', cb_id: '1' })
  push({ event_rep: 'rep', channel: 'x_kline_60min', data: [60] })
  expect((await hour)?.data).toEqual([60])
  vi.advanceTimersByTime(10_000)
  expect(await minute).toBeUndefined()
})

test('a question for history outlives the connection, or waits for the first one', async () => {
  latest().lost()
  const answer = requestFrame({ channel: 'x_kline_1min', cb_id: '1' })
  for (let tries = 0; tries < 30; tries++) {
    vi.advanceTimersByTime(300)
    latest().lost()
  }
  vi.advanceTimersByTime(300)
  latest().open()
  expect(latest().sent).toContain('req x_kline_1min')
  push({ event_rep: 'rep', channel: 'x_kline_1min', data: [60] })
  expect((await answer)?.data).toEqual([60])
})

test('two questions on one channel get an answer each', async () => {
  const newest = requestFrame({ channel: 'x_kline_1min', cb_id: '1' })
  const older = requestFrame({ channel: 'x_kline_1min', cb_id: '1', endIdx: 60 })
  push({ event_rep: 'rep', channel: 'x_kline_1min', data: [60, 120] })
  expect((await newest)?.data).toEqual([60, 120])
  await vi.advanceTimersByTimeAsync(1)
  push({ event_rep: 'rep', channel: 'x_kline_1min', data: [0] })
  expect((await older)?.data).toEqual([0])
})

test('figures of an earlier contract or user do not reach the store', async () => {
  const { followContractFrames } = await import('./contracts/feed')
  const { endSession } = await import('@/store/session-life')
  const contract = useContract()
  followContractFrames()
  const trade = (symbol: string, price: number) =>
    push({
      channel: `market_e_${symbol}_trade_ticker`,
      tick: {
        id: 1,
        data: [
          { id: 2, price: 1, side: 'BUY' },
          { id: 1, price, side: 'SELL' },
        ],
      },
    })
  trade('ethusdt', 3300)
  trade('btcusdt', 97_000)
  expect(contract.price).toBeUndefined()
  vi.advanceTimersByTime(20)
  expect(contract.price).toBe(97_000)

  trade('btcusdt', 97_001)
  contract.show('ETHUSDT')
  vi.advanceTimersByTime(20)
  expect(contract.price).toBeUndefined()

  push({ channel: 'user_position_7', position: { mine: 1 } })
  endSession()
  vi.advanceTimersByTime(20)
  expect(contract.positions).toEqual({})
})
