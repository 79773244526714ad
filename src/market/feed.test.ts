/*
 * Runs the feed against a fake connection and fake timers, so that lost lines, silence and late
 * answers are played out without a network. Connections that the feed asks for land in one list; a
 * test takes the newest, opens it, pushes frames through it or drops it, and reads which commands
 * were sent. A test begins with a freshly loaded feed, user 7 signed in and a first line already
 * open. The times follow from the feed's constants, such as 300 ms before a retry.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/host/storage'
import { useContract } from '@/market/contracts/contract'
import type { ConnectionOrder, FeedHandlers } from './feed-connection'
import type { MarketSocketFrame } from './frames'

interface Socket extends FeedHandlers {
  token: string
  sent: string[]
  isClosed: boolean
}
const sockets: Socket[] = []

// Vitest lifts this call above the imports. That works because the factory only defines
// connectFeed, which touches the list of sockets when the feed calls it, long after the list
// exists.
vi.mock('./feed-connection', () => ({
  connectFeed({ token }: ConnectionOrder, handlers: FeedHandlers) {
    let isOpen = false
    // Closing reports a loss, as the real connection does. The feed schedules its next attempt in
    // that handler, so without the report nothing would reconnect.
    const end = (how: 'lost' | 'refused') => () => {
      isOpen = false
      socket.isClosed = true
      handlers[how]()
    }
    const open = () => {
      isOpen = true
      handlers.open()
    }
    // The handlers are spread first so that open and lost replace them: a test that calls these
    // also switches isOpen, which decides whether send records anything.
    const socket: Socket = { token, sent: [], isClosed: false, ...handlers, open, lost: end('lost') }
    sockets.push(socket)
    return {
      send(text: string) {
        const { event, params } = JSON.parse(text)
        if (isOpen) socket.sent.push(`${event} ${params.channel}`)
        return isOpen
      },
      close: end('lost'),
    }
  },
}))

let feed: typeof import('./feed')
let requestBars: typeof import('./contracts/history').requestBars
let connection: ReturnType<typeof import('@/store/connection').useConnection>

beforeEach(async () => {
  vi.useFakeTimers()
  // The feed keeps its channels, timers and counts in module variables. Forgetting the loaded
  // modules gives the imports below new ones, so they have to come after this line and can't stand
  // at the top.
  vi.resetModules()
  setActivePinia(createPinia())
  sockets.length = 0
  storage.set('token', 'a.b.c')
  storage.set('uid', '7')
  feed = await import('./feed')
  requestBars = (await import('./contracts/history')).requestBars
  connection = (await import('@/store/connection')).useConnection()
  feed.startSocket()
  sockets[0]!.open()
})

const latest = () => sockets.at(-1)!
const push = (frame: MarketSocketFrame) => latest().frame(frame)

test('a lost connection comes back with every channel that is still wanted', () => {
  const release = feed.subscribe('flash_prices')
  feed.subscribe('market_e_btcusdt_info')
  release()

  latest().lost()
  vi.advanceTimersByTime(1000)
  expect(sockets).toHaveLength(2)
  latest().open()
  // The filter leaves out what the feed subscribes by itself for user 7. The released flash_prices
  // must not come back.
  expect(latest().sent.filter(line => !line.includes('7'))).toEqual(['sub market_e_btcusdt_info'])
  expect(latest().sent).toContain('sub user_notice_7_zh-CN')
})

test('a channel stays open until the last one who needs it lets go', () => {
  const [first, second] = [feed.subscribe('flash_prices'), feed.subscribe('flash_prices')]
  first()
  // A second call of the same release must not count. One of two holders is left here, and only
  // the other's release sends the unsub.
  first()
  expect(latest().sent).not.toContain('unsub flash_prices')
  second()
  expect(latest().sent.filter(line => line.endsWith('flash_prices'))).toEqual([
    'sub flash_prices',
    'unsub flash_prices',
  ])
})

test('another login gets a connection of its own without the channels of the earlier user', () => {
  feed.subscribe('user_position_7')
  feed.subscribe('flash_prices')
  storage.set('token', 'd.e.f')
  storage.set('uid', '8')
  feed.renewConnection()
  // Renewing closes the line, and the loss brings a new one after 300 ms.
  vi.advanceTimersByTime(300)
  latest().open()
  expect(latest().token).toBe('d.e.f')
  // The position channel ends in 7, which is no longer the uid, so renewing dropped it;
  // flash_prices belongs to nobody and stays.
  expect(latest().sent.filter(line => line.includes('7'))).toEqual([])
  expect(latest().sent).toContain('sub flash_prices')
})

test('screens hear that something may have been told while the line was away, unless somebody else signed in', () => {
  latest().lost()
  vi.advanceTimersByTime(300)
  latest().open()
  // A gap is counted after a random part of 3000 ms, so this is long enough for whatever was
  // drawn.
  vi.advanceTimersByTime(3000)
  expect(connection.gaps).toBe(1)
  storage.set('token', 'd.e.f')
  feed.renewConnection()
  vi.advanceTimersByTime(300)
  latest().open()
  vi.advanceTimersByTime(3000)
  // The line last opened for another token, so no gap is counted and the earlier 1 remains.
  expect(connection.gaps).toBe(1)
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

/** Lets seconds pass in which now and then something is told. */
function pass(seconds: number, channel?: string): void {
  for (let second = 0; second < seconds; second++) {
    if (channel) push({ channel })
    vi.advanceTimersByTime(1000)
  }
}

test.each([
  ['prices of coins', 'flash_prices', undefined, true],
  ['a contract', 'market_e_ethusdt_trade_ticker', undefined, true],
  ['a share, whose market may be closed', 'stock-jbhq-TSLA', undefined, true],
  ['prices that still come', 'flash_prices', 'flash_prices', false],
  ['a closed market beside the pulse of an open one', 'stock-jbhq-TSLA', 'market_e_btcusdt_info', false],
  ['nothing that moves by itself', 'user_position_7', undefined, false],
])('a line that falls silent under %s is connected anew, another is left alone', (_, held, told, isRenewed) => {
  // Nothing restless is held yet, so a minute without a word must not count against the line.
  pass(60)
  feed.subscribe(held)
  pass(3, 'flash_prices')
  // Under a restless channel the fifth silent second closes the line. A share counts too, because
  // holding it also holds market_e_btcusdt_info; a frame on any channel starts the count again.
  pass(20, told)
  expect(sockets.length > 1).toBe(isRenewed)
})

test('a line that never opens is tried again', () => {
  latest().lost()
  // An attempt is given up after 15 seconds and repeated 300 ms later. New lines start at 0.3,
  // 15.6, 30.9 and 46.2 seconds, which makes five with the first.
  pass(60)
  expect(sockets.length).toBeGreaterThan(3)
  expect(sockets.slice(0, -1).every(({ isClosed }) => isClosed)).toBe(true)
})

test('prices are live from the first word on the line, whoever it is about, until that is lost or silent', () => {
  feed.subscribe('stock-jbhq-TSLA')
  const isLive = () => connection.isLive
  expect(isLive()).toBe(false)
  push({ channel: 'user_notice_7_zh-CN' })
  expect(isLive()).toBe(true)
  // These stand on screen from an earlier look.
  feed.subscribe('flash_prices')
  // Once flash_prices is held, the line counts as live only after that channel itself has spoken.
  expect(isLive()).toBe(false)
  push({ channel: 'flash_prices' })
  expect(isLive()).toBe(true)

  pass(5)
  expect(isLive()).toBe(false)
  vi.advanceTimersByTime(300)
  latest().open()
  // One silent line doesn't yet put the blame on the service; that takes two in a row, so this one
  // must speak first.
  expect(isLive()).toBe(false)
})

test('where line after line opens and only a service is silent, shares can be traded, and few lines are tried', () => {
  feed.subscribe('stock-jbhq-TSLA')
  // Patience doubles with each silent line: 5, 10, 20, 40, 80 and 160 seconds make 315, and the
  // seventh line may stay silent for 300 more, which outlasts the 600 seconds here.
  for (let second = 0, lines = 1; second < 600; second++) {
    vi.advanceTimersByTime(1000)
    if (sockets.length > lines) latest().open()
    lines = sockets.length
  }
  expect(connection.isLive).toBe(true)
  expect(sockets.length).toBeLessThan(10)
})

test('a contract that nobody has traded for a while costs what the list of all contracts says', async () => {
  const { followContractFrames } = await import('./contracts/feed')
  const contract = useContract()
  followContractFrames()
  const trades = 'market_e_btcusdt_trade_ticker'
  const release = feed.subscribe(trades)
  push({ channel: trades, tick: { id: 12, data: [{ id: '12', price: 90_000, side: 'BUY' }] } })
  vi.advanceTimersByTime(20)
  expect(contract.lastPrice).toBe(90_000)
  // The user comes back to the contract after a while.
  release()
  feed.subscribe(trades)
  // With its last holder gone, the channel began anew, and that clears the old price at once,
  // before any timer runs.
  expect(contract.lastPrice).toBeUndefined()
  push({ channel: 'rate_symbol_all', data: { e_btcusdt: { Lastestprice: 95_000, Rate: 0 } } })
  vi.advanceTimersByTime(20)
  expect([contract.lastPrice, connection.isLive]).toEqual([95_000, true])
})

const bars = (...times: number[]) => times.map(idx => ({ idx, open: 1, high: 1, low: 1, close: 1, vol: 1 }))
const reply = (channel: string, ...times: number[]) => push({ event_rep: 'rep', channel, data: bars(...times) })

test('a lost answer holds up no other question, and a late one is not taken for the next', async () => {
  const channel = 'x_kline_1min'
  const older = requestBars(channel, 600)
  const newest = requestBars(channel)
  const hour = requestBars('x_kline_60min')
  reply(channel, 900, 960)
  // The answer reaches past 600, so it belongs to the question without an end, though the older
  // one was asked first.
  expect(await newest).toEqual(bars(900, 960))
  reply('x_kline_60min', 3600)
  expect(await hour).toEqual(bars(3600))

  vi.advanceTimersByTime(10_000)
  expect(await older).toBeUndefined()
  const next = requestBars(channel)
  // This is the late answer to the question that ended at 600 and has already been given up. The
  // new question has to wait for the bars after it.
  reply(channel, 480, 540)
  reply(channel, 960, 1020)
  expect(await next).toEqual(bars(960, 1020))
})

test('a question for bars is asked again after a while, and on the next connection', async () => {
  latest().lost()
  const answer = requestBars('x_kline_1min')
  for (let tries = 0; tries < 10; tries++) {
    vi.advanceTimersByTime(300)
    // A loss sets the count of refusals back, so the pause stays at 300 ms however many attempts
    // fail.
    latest().lost()
  }
  vi.advanceTimersByTime(300)
  latest().open()
  vi.advanceTimersByTime(4000)
  // The question was asked while no line stood. It goes out when this one opens and once more
  // within the four seconds.
  expect(latest().sent.filter(line => line === 'req x_kline_1min')).toHaveLength(2)
  reply('x_kline_1min', 60)
  expect(await answer).toEqual(bars(60))
})

test('bars that passed while the line was down come in order before the live one goes on', async () => {
  const { contractBars } = await import('./contracts/bars')
  const channel = 'market_e_btcusdt_kline_1min'
  const source = contractBars('BTCUSDT', 4)
  const first = source.history()
  reply(channel, 60, 120)
  await first
  const told: number[] = []
  const stop = source.live!(bar => told.push(bar.time / 1000))
  push({ channel, tick: { idx: 180 } })

  latest().lost()
  vi.advanceTimersByTime(300)
  latest().open()
  // This live bar arrives before the missing ones are known, so it must be held back until they
  // have been told.
  push({ channel, tick: { idx: 480 } })
  reply(channel, 360, 420, 480)
  await vi.advanceTimersByTimeAsync(0)
  // The first answer reaches back only to 360 and leaves a hole after 180, so a second question is
  // needed. Its bars from 180 on are told, and 180 comes twice.
  expect(latest().sent.filter(line => line === `req ${channel}`)).toHaveLength(2)
  reply(channel, 120, 180, 240, 300)
  await vi.advanceTimersByTimeAsync(0)
  push({ channel, tick: { idx: 540 } })
  expect(told).toEqual([180, 180, 240, 300, 360, 420, 480, 540])
  stop()
})

test('figures of an earlier contract or user do not reach the store', async () => {
  const { followContractFrames } = await import('./contracts/feed')
  const { endSession } = await import('@/store/session-life')
  const contract = useContract()
  followContractFrames()
  // The entry with another id than the tick comes first and costs 1, so taking simply the first
  // entry would fail the test.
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
  // The trade at 97,001 is still waiting for its 20 ms when the contract changes, and must be
  // dropped instead of becoming the price of the new one.
  contract.show('ETHUSDT')
  vi.advanceTimersByTime(20)
  expect(contract.price).toBeUndefined()

  push({ channel: 'user_position_7', position: { mine: 1 } })
  // The position is waiting in the same way when the session ends, so it must not show up
  // afterwards.
  endSession()
  vi.advanceTimersByTime(20)
  expect(contract.positions).toEqual({})
})
