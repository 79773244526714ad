import { globalData } from '@/config'
import { createHook } from '@/host/hooks'
import { serverLanguage } from '@/host/language'
import type { Connection } from '@/host/socket'
import { storage } from '@/host/storage'
import { useConnection } from '@/store/connection'
import { connectFeed } from './feed-connection'
import type { MarketSocketFrame, SocketCommand } from './frames'

/** A channel stays open for whoever ordered it by a command and for the screens that hold it. */
interface Entry {
  isOrdered: boolean
  holders: number
  cb_id?: string
}

const retryLimit = 20
const retryPause = 300

const frames = createHook<[MarketSocketFrame]>()
const opened = createHook()
const table = new Map<string, Entry>()

let connection: Connection | undefined
let connected = false
let retries = 0
let retryTimer: ReturnType<typeof setTimeout> | undefined

export const isConnected = () => connected
export const resetRetryCount = () => void (retries = 0)

/** Every listener gets every frame, decoded once. Of a state that was told again at once, only the newest comes. */
export const onFrame = frames.add
export const onFeedOpen = opened.add

export function startSocket(): void {
  if (connection) return
  clearTimeout(retryTimer)
  const url = globalData.socket_wallet_Api
  if (!url) return console.error('The feed has no address.')
  const token = storage.get<string>('token') ?? ''
  connection = connectFeed({ url, token }, { open: subscribeAgain, frame: frames.call, lost, refused })
}

function subscribeAgain(): void {
  setConnected(true)
  for (const channel of userChannels()) sendCommand({ event: 'sub', params: { channel, cb_id: '' } })
  for (const [channel, { isOrdered, holders, cb_id }] of table) {
    if (isOrdered || holders) sendCommand({ event: 'sub', params: { channel, cb_id } })
  }
  opened.call()
}

/** Without a network a connection is lost as soon as it is tried, so there is no end to trying. */
function lost(): void {
  connection = undefined
  setConnected(false)
  retries = 0
  retry()
}

function refused(): void {
  connection = undefined
  if (retries < retryLimit) return retry()
  retries = 0
  console.warn('The feed is given up after too many tries.')
}

function retry(): void {
  clearTimeout(retryTimer)
  retryTimer = setTimeout(startSocket, retryPause * ++retries)
}

function setConnected(state: boolean): void {
  connected = state
  useConnection().isConnected = state
}

/** What the platform tells the user wherever they are. No screen can end these channels. */
function userChannels(): string[] {
  const uid = storage.get<string>('uid') ?? ''
  if (!uid || !storage.get('token')) return ['user_setting_']
  const language = serverLanguage(storage.get<string>('__language__') ?? 'zh')
  return [`user_setting_${uid}`, `user_notice_${uid}_${language}`, `contract-experience-gold-reminder-${uid}`]
}

/** Sends a command and forgets it. */
export function sendCommand(command: SocketCommand): void {
  if (!connection?.send(JSON.stringify(command))) console.warn(`Not sent: ${command.event} ${command.params.channel}`)
}

function entryOf(channel: string): Entry {
  const entry = table.get(channel) ?? { isOrdered: false, holders: 0 }
  table.set(channel, entry)
  return entry
}

/**
 * Sends a command that outlives a lost connection. Screens rather use `useChannels`, which ends with them.
 * What a screen holds goes on, whoever orders its end.
 */
export function sendSubscriptionMessage(command: SocketCommand): void {
  const { event, params } = command
  if (event === 'req') return sendCommand(command)
  const entry = entryOf(params.channel)
  entry.isOrdered = event === 'sub'
  entry.cb_id = params.cb_id
  if (event === 'sub' || !entry.holders) sendCommand(command)
}

/** Holds a channel until the returned function is called. */
export function subscribe(channel: string, cb_id = ''): () => void {
  const entry = entryOf(channel)
  if (connected && !entry.isOrdered && !entry.holders) sendCommand({ event: 'sub', params: { channel, cb_id } })
  entry.cb_id ??= cb_id
  entry.holders++
  let isHeld = true
  return () => {
    if (!isHeld) return
    isHeld = false
    entry.holders--
    if (entry.holders || entry.isOrdered || table.get(channel) !== entry) return
    table.delete(channel)
    if (connected) sendCommand({ event: 'unsub', params: { channel, cb_id: entry.cb_id } })
  }
}

/** Ends every channel that was ordered by a command; those that screens hold go on. */
export function clearAllSubscriptions(): void {
  for (const [channel, entry] of [...table]) {
    entry.isOrdered = false
    if (entry.holders) continue
    table.delete(channel)
    if (connected) sendCommand({ event: 'unsub', params: { channel, cb_id: entry.cb_id } })
  }
}
export const forceClearAllSubscriptions = clearAllSubscriptions

/** The app goes to the background: pages subscribe again when they are shown. */
export function onSocketOpen(): void {
  table.clear()
  connection?.close()
}

const privateChannel =
  /^(?:user_\w+_|contract-experience-gold-reminder-|stock-(?:laster-price|order-status|close-position-filled)-)(\w*)$/

/** For another login, language or network. The channels of an earlier user go. */
export function renewConnection(): void {
  const uid = storage.get<string>('uid') ?? ''
  for (const channel of table.keys()) {
    const owner = privateChannel.exec(channel)?.[1]
    if (owner !== undefined && owner !== uid) table.delete(channel)
  }
  connection?.close()
}
