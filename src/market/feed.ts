import { globalData } from '@/config'
import { createHook } from '@/host/hooks'
import { serverLanguage } from '@/host/language'
import { connectSocket, type Connection } from '@/host/socket'
import { storage } from '@/host/storage'
import { useConnection } from '@/store/connection'
import { decodeFrame, type MarketSocketFrame, type SocketCommand } from './frames'

/** The last command for a channel; only those whose last one was "sub" come back after a loss. */
interface Entry {
  event: 'sub' | 'unsub'
  cb_id?: string
  subscribers: number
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

/** Every listener gets every frame, decoded once. */
export const onFrame = frames.add
export const onFeedOpen = opened.add

function retry(): void {
  if (retries >= retryLimit) return console.warn('The feed is given up after too many tries.')
  clearTimeout(retryTimer)
  retryTimer = setTimeout(startSocket, retryPause * ++retries)
}

export function startSocket(): void {
  if (connected || connection) return
  clearTimeout(retryTimer)
  if (!globalData.socket_wallet_Api) return console.error('The feed has no address.')

  const mine = connectSocket(globalData.socket_wallet_Api, storage.get<string>('token') ?? '', {
    open() {
      if (connection !== mine) return
      setConnected(true)
      retries = 0
      for (const channel of userChannels()) remember({ event: 'sub', params: { channel, cb_id: '' } })
      for (const [channel, { event, cb_id }] of table) if (event === 'sub') send({ event, params: { channel, cb_id } })
      opened.call()
    },
    message(data) {
      const frame = decodeFrame(data)
      if (frame) frames.call(frame)
    },
    lost() {
      if (connection !== mine) return
      connection = undefined
      setConnected(false)
      retry()
    },
  })
  connection = mine
  if (!mine) retry()
}

function setConnected(state: boolean): void {
  connected = state
  useConnection().updateSocketTask(state ? connection : null)
  useConnection().updateWebSocketStatus({ connected: state })
}

function userChannels(): string[] {
  const uid = storage.get<string>('uid') ?? ''
  if (!uid || !storage.get('token')) return ['user_setting_']
  const language = serverLanguage(storage.get<string>('__language__') ?? 'zh')
  return [`user_setting_${uid}`, `user_notice_${uid}_${language}`, `contract-experience-gold-reminder-${uid}`]
}

function send(command: SocketCommand): void {
  if (!connection?.send(JSON.stringify(command))) console.warn(`Not sent: ${command.event} ${command.params.channel}`)
}

function remember({ event, params }: SocketCommand): void {
  if (event === 'req') return
  const entry = table.get(params.channel)
  if (entry) Object.assign(entry, { event, cb_id: params.cb_id })
  else table.set(params.channel, { event, cb_id: params.cb_id, subscribers: 0 })
}

/** Sends a command as it is. Screens rather use `subscribe`, which leaves the channel to others who still need it. */
export function sendSubscriptionMessage(command: SocketCommand): void {
  send(command)
  remember(command)
}

/** Counts who needs a channel: the first one opens it, the last one to let go closes it. */
export function subscribe(channel: string, cb_id = ''): () => void {
  const known = table.get(channel)
  if (known?.event !== 'sub') {
    remember({ event: 'sub', params: { channel, cb_id } })
    if (connected) send({ event: 'sub', params: { channel, cb_id } })
  }
  const entry = table.get(channel)!
  entry.subscribers++
  let held = true
  return () => {
    if (!held) return
    held = false
    if (--entry.subscribers > 0 || table.get(channel) !== entry) return
    table.delete(channel)
    if (connected) send({ event: 'unsub', params: { channel, cb_id: entry.cb_id } })
  }
}

/** Ends every channel of the table, whoever needs it. */
export function clearAllSubscriptions(): void {
  const entries = [...table]
  table.clear()
  if (!connected) return
  for (const [channel, { cb_id }] of entries) send({ event: 'unsub', params: { channel, cb_id } })
}
export const forceClearAllSubscriptions = clearAllSubscriptions

function closeConnection(): void {
  retries = 0
  connection?.close()
}

/** The app goes to the background: pages subscribe again when they are shown. */
export function onSocketOpen(): void {
  table.clear()
  closeConnection()
}

/** Another user or language: the connection opens anew under the present login, without the old user's channels. */
export function renewConnection(): void {
  for (const channel of table.keys()) if (isPrivate(channel)) table.delete(channel)
  closeConnection()
}

const privateChannels = ['user_', 'contract-experience-gold-reminder-', 'stock-laster-price-', 'stock-order-status-']
const isPrivate = (channel: string) =>
  [...privateChannels, 'stock-close-position-filled-'].some(p => channel.startsWith(p))

const asking = new Map<string, Promise<unknown>>()

/**
 * Asks once for history; after ten seconds there is none. A reply names only its channel,
 * so a second question on the same one waits for the answer to the first.
 */
export async function requestFrame(
  params: SocketCommand['params'],
  timeout = 10_000,
): Promise<MarketSocketFrame | undefined> {
  const before = asking.get(params.channel)
  const answer = (async () => {
    if (before) await before
    return ask(params, timeout)
  })()
  asking.set(params.channel, answer)
  const frame = await answer
  if (asking.get(params.channel) === answer) asking.delete(params.channel)
  return frame
}

function ask(params: SocketCommand['params'], timeout: number): Promise<MarketSocketFrame | undefined> {
  return new Promise(resolve => {
    const finish = (frame?: MarketSocketFrame) => {
      stop()
      clearTimeout(timer)
      resolve(frame)
    }
    const stop = onFrame(frame => {
      if (frame.event_rep === 'rep' && frame.channel === params.channel) finish(frame)
    })
    const timer = setTimeout(finish, timeout)
    send({ event: 'req', params })
  })
}
