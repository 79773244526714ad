// @vitest-environment node
import { afterAll, beforeAll, describe, expect, it } from 'vitest'
import { unzlibSync } from 'fflate'
import { WebSocket } from 'ws'
import { Client } from '../client.ts'
import { demo, friend } from '../demo.ts'
import { quoteAt } from './prices.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

/**
 * One sandbox and one signed-in client serve all tests here, so frozen prices, a moved clock and
 * favourites carry over from one test to the next.
 */
let sandbox: Sandbox
let client: Client

beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterAll(() => sandbox.stop())

interface Frame {
  channel: string
  event_rep?: string
  /**
   * Depending on the channel, data is an object or a list of bars; the intersection lets tests
   * read either without a cast.
   */
  data: Record<string, unknown> & Array<{ idx: number; close: number }>
  tick: { idx: number; close: number }
  position?: unknown
}

/** A phone on the feed: it remembers what it hears. */
class Phone {
  readonly heard: Frame[] = []
  private readonly socket: WebSocket

  constructor(token: string) {
    // Replacing "http" also turns "https" into "wss". The token travels as the second WebSocket
    // subprotocol, after a fixed name.
    this.socket = new WebSocket(`${sandbox.url.replace('http', 'ws')}/zelvo-wallet/ws`, ['zelvora', token])
    this.socket.on('message', (data: Buffer, isBinary) => {
      // Binary messages are zlib-compressed JSON, text messages plain JSON.
      this.heard.push(JSON.parse(isBinary ? new TextDecoder().decode(unzlibSync(data)) : String(data)) as Frame)
    })
  }

  open = () => new Promise<this>(resolve => this.socket.once('open', () => resolve(this)))
  close = () => this.socket.close()

  send(event: 'sub' | 'unsub' | 'req', channel: string, endIdx?: number): void {
    this.socket.send(JSON.stringify({ event, params: { channel, cb_id: '', endIdx } }))
  }

  /**
   * Gives the oldest unread frame of a channel that matches, and takes it out of the list, so a
   * second call finds a later one and whatever is left in "heard" was never asked for. Frames of
   * other channels stay. It looks 200 times with pauses of 10 ms, so it gives up after about two
   * seconds.
   */
  async next(channel: string, matches: (frame: Frame) => boolean = () => true): Promise<Frame> {
    for (let tries = 0; tries < 200; tries++) {
      const place = this.heard.findIndex(frame => frame.channel === channel && matches(frame))
      if (place >= 0) return this.heard.splice(place, 1)[0]
      await new Promise(resolve => setTimeout(resolve, 10))
    }
    throw new Error(`nothing came on ${channel}`)
  }
}

/** Lets the channels take several turns. */
async function pass(milliseconds: number): Promise<void> {
  // Each step is awaited before the next: pass(2000) moves the clock five times by 400 ms rather
  // than once by 2000, which would give the channels just one jump to react to.
  for (let step = 0; step < 5; step++) await client.steer('clock', { move: milliseconds / 5 })
}

const uidOf = (email: string) => sandbox.world.people.byEmail(email)?.uid ?? ''

describe('the feed', () => {
  it('continues the history of a chart with live bars, and gives older pages', async () => {
    const phone = await new Phone(client.token).open()
    const channel = 'market_e_btcusdt_kline_1min'
    phone.send('req', channel)
    phone.send('sub', channel)
    const { data: history } = await phone.next(channel, frame => frame.event_rep === 'rep')
    const { tick } = await phone.next(channel, frame => Boolean(frame.tick))
    // Bar times are in seconds, so bars of a minute lie 60 apart without a gap.
    expect(history.map(({ idx }) => idx)).toEqual(history.map((_, index) => history[0].idx + index * 60))
    // The live bar is either the last one of the history or, if a minute began in between, the one
    // after it.
    expect([0, 60]).toContain(tick.idx - history[history.length - 1].idx)

    // The end index is exclusive: asking with the first known bar's time gives a page that ends
    // one minute before it, so pages neither overlap nor leave a gap.
    phone.send('req', channel, history[0].idx)
    const { data: older } = await phone.next(channel, frame => frame.event_rep === 'rep')
    expect(older[older.length - 1].idx).toBe(history[0].idx - 60)
    phone.close()
  })

  it('keeps private channels to their owner, for as long as the login lasts', async () => {
    const login = await new Client(sandbox.url).signIn(friend)
    // The owner, another signed-in user and a visitor with an invalid token. The visitor's line
    // opens as well; what is withheld is the private channel, not the connection.
    const [mara, lin, visitor] = await Promise.all(
      [login.token, client.token, 'made.up.token'].map(token => new Phone(token).open()),
    )
    const channel = `user_setting_${uidOf(friend.email)}`
    for (const phone of [mara, lin, visitor]) {
      phone.send('sub', channel)
      phone.send('sub', 'rate_symbol_all')
      await phone.next('rate_symbol_all') // commands are carried out in turn, so the first one is done as well
    }
    sandbox.world.publish(channel, { position: 1 })
    expect(await mara.next(channel)).toEqual({ channel, position: 1 })

    // The owner's line stays open after signing out, yet the second publication must not reach it.
    await login.call('signOut')
    sandbox.world.publish(channel, { position: 2 })
    await Promise.all([mara, lin, visitor].map(phone => phone.next('rate_symbol_all')))
    // The owner's first frame was already taken out by next, so for all three nothing of this
    // channel may be left.
    expect([mara, lin, visitor].flatMap(({ heard }) => heard.filter(frame => frame.channel === channel))).toEqual([])
    for (const phone of [mara, lin, visitor]) phone.close()
  })

  it('ends a channel on demand, and stays silent about a price that stands still', async () => {
    const phone = await new Phone(client.token).open()
    const [bars, info] = ['market_e_solusdt_kline_1day', 'market_e_solusdt_depth_step0']
    // With the price frozen, a repeated frame could only come from a channel that sends without a
    // change.
    await client.steer('freeze-prices', { symbol: 'SOL' })
    phone.send('sub', bars)
    phone.send('sub', info)
    await phone.next(bars)
    await phone.next(info)
    phone.send('unsub', info)
    await pass(2000)
    phone.send('sub', 'rate_symbol_all')
    await phone.next('rate_symbol_all')
    // One leftover frame is tolerated on each channel, since it may have been on its way already;
    // a channel that kept sending would leave more.
    expect(phone.heard.filter(({ channel }) => channel === info).length).toBeLessThan(2)
    expect(phone.heard.filter(({ channel }) => channel === bars).length).toBeLessThan(2)
    // Setting a price works while it is frozen, and the bars are still subscribed, so the change
    // must break the silence.
    await client.steer('price', { symbol: 'SOL', price: 250 })
    expect((await phone.next(bars, ({ tick }) => tick.close === 250)).tick.close).toBe(250)
    phone.close()
  })

  it('lets lines fall silent without closing them, for a while also those that open anew', async () => {
    const channel = 'market_e_btcusdt_info'
    const before = await new Phone(client.token).open()
    before.send('sub', channel)
    await before.next(channel)
    await client.steer('mute-sockets', { length: 500 })
    // Emptied after muting, so that frames from before don't count. The array itself stays, as the
    // message handler keeps pushing to it.
    before.heard.length = 0
    const during = await new Phone(client.token).open()
    // Moves the clock well past the 500 ms, so the next phone opens when new lines are served
    // again, while the one before opened within that time.
    await pass(2000)
    const after = await new Phone(client.token).open()
    // All three ask for the same channel, and the newest phone comes last. Its frame shows that
    // the channel does send, so the silence of the others is due to the muting.
    for (const phone of [before, during, after]) phone.send('sub', channel)
    await after.next(channel)
    expect([before.heard, during.heard]).toEqual([[], []])
    for (const phone of [before, during, after]) phone.close()
  })

  it('floods whoever listens with the frames that were ordered', async () => {
    const phone = await new Phone(client.token).open()
    phone.send('sub', 'market_e_btcusdt_depth_step0')
    await phone.next('market_e_btcusdt_depth_step0')
    const { sent } = await client.steer<{ sent: number }>('flood', { frames: 2000, seconds: 0.5 })
    // 2000 frames a second for half a second make 1000.
    expect(sent).toBe(1000)
    // The matcher ignores the frame it is given and looks at the length of the whole list, so this
    // waits until the flood has arrived in full.
    await phone.next('market_e_btcusdt_depth_step0', () => phone.heard.length >= sent)
    phone.close()
  })
})

describe('market lists', () => {
  it('price a coin as the feed, the exchange rate and the price line do', async () => {
    // The price has to stand still, or the separate requests below would each see a different one
    // and exact comparison would fail.
    await client.steer('freeze-prices')
    const close = quoteAt('BTC', sandbox.world.clock.now())
    const board = await client.call<{ data: object[] }>('getCoinPriceList', { pageNum: 1, pageSize: 15 })
    expect(board.result.data[0]).toMatchObject({ coinSymbol: 'BTC', closePrice: close })
    const rates = await client.call('exchangeRate', { fromCoin: 'BTC', toCoin: 'HKD' })
    // A dollar is 7.8 Hong Kong dollars here, and the result is cut to 12 significant digits: a
    // close of 50,000 gives 390,000.
    expect(rates.result).toEqual({ result: { HKD: Number((close * 7.8).toPrecision(12)) } })
    const line = await client.call<Array<{ price: number }>>('priceLine', {
      pageNum: 1,
      fromCoin: 'BTC',
      toCoin: 'USD',
      priceLineType: 'hour',
    })
    // Price lines begin with the newest point, so the first is the present price.
    expect(line.result[0].price).toBe(close)
    await client.steer('release-prices')
  })

  it('sort before they page', async () => {
    const pages = await Promise.all(
      [1, 2, 3].map(pageNum =>
        client.call<{ data: Array<{ changeRate: number }>; hasNext: boolean }>('getCoinPriceList', {
          pageNum,
          pageSize: 15,
          priceOrder: 'asc',
        }),
      ),
    )
    // The pages are joined before checking, so an order that held only within each page would be
    // noticed.
    const prices = pages.flatMap(({ result }) =>
      result.data.map(row => (row as unknown as { closePrice: number }).closePrice),
    )
    // Sorting works in place, hence the copy; without it the list would be compared with itself.
    expect(prices).toEqual([...prices].sort((a, b) => a - b))
    // This fixes the size of the list between 31 and 45 coins at 15 a page; adding coins beyond
    // that breaks the last value.
    expect(pages.map(({ result }) => result.hasNext)).toEqual([true, true, false])
  })

  it('know each user’s favourites by an id of their own', async () => {
    const { result } = await client.call<{ id: string }>('addSelfStock', { symbol: 'TSLA', market: 'US' })
    await client.call('addSelfStock', { symbol: '00700', market: 'HK' })
    // The code exists in the other market, but code and market must fit together.
    expect((await client.call('addSelfStock', { symbol: '00700', market: 'US' })).code).not.toBe(200)
    // Adding a favourite again is no error and returns the same id instead of a second entry.
    expect((await client.call<{ id: string }>('addSelfStock', { symbol: 'TSLA', market: 'US' })).result).toEqual(result)

    const listOf = async (user: Client) =>
      (await user.call<{ data: object[] }>('selfStockList', { pageNum: 1, pageSize: 10, market: 'US' })).result.data
    expect(await listOf(client)).toMatchObject([{ id: result.id, symbol: 'TSLA', isSelf: true }])
    const mara = await new Client(sandbox.url).signIn(friend)
    expect(await listOf(mara)).toEqual([])
    // Another user's id is refused, and the owner's deletion right after succeeds, which shows
    // that the entry had survived.
    expect((await mara.call('delSelfStock', { id: result.id })).code).not.toBe(200)
    expect((await client.call('delSelfStock', { id: result.id })).code).toBe(200)
    expect(await listOf(client)).toEqual([])
  })
})
