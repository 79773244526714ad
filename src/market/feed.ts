import { globalData } from '@/config'
import { createHook } from '@/host/hooks'
import { serverLanguage } from '@/host/language'
import type { Connection } from '@/host/socket'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { useConnection } from '@/store/connection'
import { connectFeed } from './feed-connection'
import type { MarketSocketFrame, SocketCommand } from './frames'

/** A channel that screens hold. */
interface Entry {
  holders: number
  cb_id: string
  /** Whether it has told anything since the connection stands. */
  isHeard: boolean
}

const refusalLimit = 20
const retryPause = 300

/** Prices that move every second, day and night. While a screen holds one of them, silence is a loss. */
const restless = /^(?:flash_prices|index_mark_price|rate_symbol_all|market_e_[a-z0-9]+_(?:trade_ticker|info))$/
/** Held beside what may rest, such as shares or the user's own news, this one tells whether the line lives. */
const pulse = 'market_e_btcusdt_info'
/** Coins keep the prices of an earlier look, so these count only once they are told anew. */
const coinPrices = 'flash_prices'
/** What was told while the line was away is asked for, but not by all apps in the same moment. */
const spread = 3000
/** Seconds without a word until the line counts as lost, and until an attempt to connect does. */
const patience = { open: 5, connecting: 15, longest: 300 }
/** So many lines in a row that open and tell nothing aren't dead: what they should tell is. */
const silentLines = 2

const frames = createHook<[MarketSocketFrame]>()
const opened = createHook()
const begun = createHook<[string]>()
const table = new Map<string, Entry>()

let connection: Connection | undefined
let isOpen = false
let refusals = 0
let retryTimer: ReturnType<typeof setTimeout> | undefined
/** For whose login the line was open last. Another login has loaded everything just now. */
let heardFor: string | undefined
let gapTimer: ReturnType<typeof setTimeout> | undefined
/** Whether this line has told anything, and how many before it were given up without a word. */
let hasSpoken = false
let mutes = 0
let silence = 0
let silenceTimer: ReturnType<typeof setInterval> | undefined

/** Every listener gets every frame, decoded once. Of a state that was told again at once, only the newest comes. */
export const onFrame = frames.add
export const onFeedOpen = opened.add
/** A channel begins, perhaps anew after a lost line: what it told before may be old. */
export const onChannelStart = begun.add

export function startSocket(): void {
  if (connection || signedIn.isReplaced) return
  clearTimeout(retryTimer)
  const url = globalData.socket_wallet_Api
  if (!url) return console.error('The feed has no address.')
  const token = signedIn.token
  connection = connectFeed({ url, token }, { open, frame: hear, lost, refused })
  silence = 0
  silenceTimer = setInterval(countSilence, 1000)
}

function open(): void {
  isOpen = true
  silence = 0
  for (const channel of userChannels()) sendCommand({ event: 'sub', params: { channel, cb_id: '' } })
  for (const [channel, { cb_id }] of table) {
    begun.call(channel)
    sendCommand({ event: 'sub', params: { channel, cb_id } })
  }
  tellScreens()
  opened.call()
  const login = signedIn.token
  clearTimeout(gapTimer)
  if (login === heardFor) gapTimer = setTimeout(() => void useConnection().gaps++, Math.random() * spread)
  heardFor = login
}

function hear(frame: MarketSocketFrame): void {
  silence = mutes = 0
  const entry = table.get(frame.channel ?? '')
  const isNews = !hasSpoken || entry?.isHeard === false
  hasSpoken = true
  if (entry) entry.isHeard = true
  if (isNews) tellScreens()
  frames.call(frame)
}

/** Seconds are counted as they pass here: a screen that was busy or asleep hasn't missed anything yet. */
function countSilence(): void {
  const isNewsDue = !isOpen || [...table.keys()].some(channel => restless.test(channel))
  silence = isNewsDue ? silence + 1 : 0
  // Where only a service is silent, another line changes nothing.
  const longest = isOpen ? Math.min(patience.longest, patience.open * 2 ** mutes) : patience.connecting
  if (silence < longest) return
  if (isOpen) mutes++
  connection?.close()
}

/** Any word vouches for the line, whichever service it comes from. */
function tellScreens(): void {
  const isTold = table.get(coinPrices)?.isHeard !== false
  useConnection().isLive = isOpen && isTold && (hasSpoken || mutes >= silentLines)
}

function end(): void {
  connection = undefined
  isOpen = hasSpoken = false
  clearInterval(silenceTimer)
  for (const entry of table.values()) entry.isHeard = false
  tellScreens()
}

/** Without a network a connection is lost as soon as it is tried, so there is no end to trying. */
function lost(): void {
  end()
  refusals = 0
  retry()
}

function refused(): void {
  end()
  if (refusals < refusalLimit) return retry()
  refusals = 0
  console.warn('The feed is given up after too many tries.')
}

function retry(): void {
  clearTimeout(retryTimer)
  retryTimer = setTimeout(startSocket, retryPause * ++refusals)
}

/** What the platform tells the user wherever they are. No screen can end these channels. */
function userChannels(): string[] {
  const uid = signedIn.uid
  if (!uid || !signedIn.token) return ['user_setting_']
  const language = serverLanguage(storage.get<string>('__language__') ?? 'zh')
  return [`user_setting_${uid}`, `user_notice_${uid}_${language}`, `contract-experience-gold-reminder-${uid}`]
}

/** Nothing is sent without a connection; the next one begins with every channel that is held. */
export function sendCommand(command: SocketCommand): void {
  connection?.send(JSON.stringify(command))
}

/** Holds a channel until the returned function is called. Screens use `useChannels`, which ends with them. */
export function subscribe(channel: string, cb_id = ''): () => void {
  const releasePulse = channel.startsWith('stock-') ? subscribe(pulse) : undefined
  const entry = table.get(channel) ?? { holders: 0, cb_id, isHeard: false }
  table.set(channel, entry)
  if (!entry.holders++) {
    begun.call(channel)
    sendCommand({ event: 'sub', params: { channel, cb_id } })
  }
  tellScreens()
  let isHeld = true
  return () => {
    if (!isHeld) return
    isHeld = false
    releasePulse?.()
    if (--entry.holders || table.get(channel) !== entry) return
    table.delete(channel)
    sendCommand({ event: 'unsub', params: { channel, cb_id: entry.cb_id } })
    tellScreens()
  }
}

let releasePulse: (() => void) | undefined

/** While somebody is signed in and looks at the app, a dead line is noticed on every page: it may bring news of money. */
export function holdPulse(isWanted: boolean): void {
  if (isWanted) releasePulse ??= subscribe(pulse)
  else {
    releasePulse?.()
    releasePulse = undefined
  }
}

const privateChannel =
  /^(?:user_\w+_|contract-experience-gold-reminder-|stock-(?:laster-price|order-status|close-position-filled)-)(\w*)$/

/** For another login, language or network, and when the app leaves the front. The channels of an earlier user go. */
export function renewConnection(): void {
  const uid = signedIn.uid
  for (const channel of table.keys()) {
    const owner = privateChannel.exec(channel)?.[1]
    if (owner !== undefined && owner !== uid) table.delete(channel)
  }
  connection?.close()
}
