import { deflateSync } from 'node:zlib'
import type { WebSocket } from 'ws'
import { report } from '../frame/failures.ts'
import { type FrameParts, mannerOf, retellFrame } from '../frame/manners.ts'
import { perWorld, type Session, textOf, type World } from '../frame/index.ts'

type Frame = Record<string, unknown>

/** A channel that the sandbox keeps moving while somebody listens. */
export interface LiveChannel {
  name: RegExp
  /** Milliseconds from one frame to the next. */
  every: number
  /** The fields of the next frame beside its channel; nothing when there is none. Gets the groups of the name. */
  frame(groups: string[], time: number): Frame | undefined
  /** Told each time, also when nothing has changed: by such a channel the app knows that the line lives. */
  isPulse?: boolean
  /** For one user only: the name holds the user's id. Channels that nobody offers are private as well. */
  isPrivate?: boolean
  /** As what the app reads the fields of its frames. */
  parts?: FrameParts
  /** Answers a request for history, which may end before a given second. */
  history?(groups: string[], time: number, before: number | undefined): Frame | undefined
}

interface Listener {
  socket: WebSocket
  session: Session | null
  channels: Set<string>
  /** The line stays open and passes nothing. */
  isMute: boolean
}

interface Topic {
  channel: LiveChannel
  groups: string[]
  due: number
  last: string | undefined
}

const beat = 250

/** Channels take their turns together, so that a price is the same on all of them. */
const nextTurn = ({ every }: LiveChannel, now: number) => (Math.floor(now / every) + 1) * every

/** Notices travel as text, everything else is compressed. */
export function encode(channel: string, frame: Frame): string | Buffer {
  const text = JSON.stringify({ channel, ...frame })
  return channel.startsWith('user_notice_') ? text : deflateSync(text, { level: 1 })
}

class Feed {
  readonly channels: LiveChannel[] = []
  readonly listeners = new Set<Listener>()
  private readonly topics = new Map<string, Topic>()
  private stopBeating: (() => void) | undefined
  private muteUntil = 0

  constructor(private readonly world: World) {
    world.onPublish(({ channel, frame }) => this.send(channel, frame))
  }

  find(name: string): { channel: LiveChannel; groups: string[] } | undefined {
    for (const channel of this.channels) {
      const match = channel.name.exec(name)
      if (match) return { channel, groups: match.slice(1) }
    }
    return undefined
  }

  /** Lines that are open pass nothing any more, and neither do those that open within so many milliseconds. */
  mute(length: number): void {
    this.muteUntil = this.world.clock.now() + length
    for (const listener of this.listeners) listener.isMute = true
  }

  join(socket: WebSocket, session: Session | null): Listener {
    const listener = { socket, session, channels: new Set<string>(), isMute: this.world.clock.now() < this.muteUntil }
    this.listeners.add(listener)
    return listener
  }

  mayHear({ session }: Listener, name: string): boolean {
    const found = this.find(name)
    if (found && !found.channel.isPrivate) return true
    const isSignedIn = session !== null && this.world.people.session(session.token) !== null
    return isSignedIn && name.split(/[-_]/).includes(session.uid)
  }

  subscribe(listener: Listener, name: string): void {
    if (!this.mayHear(listener, name)) return
    listener.channels.add(name)
    const found = this.find(name)
    if (!found) return
    const now = this.world.clock.now()
    const frame = found.channel.frame(found.groups, now)
    if (frame) listener.socket.send(this.put(name, frame))
    const last = JSON.stringify(frame)
    if (!this.topics.has(name)) this.topics.set(name, { ...found, due: nextTurn(found.channel, now), last })
    this.stopBeating ??= this.world.clock.every(beat, () => this.move())
  }

  unsubscribe(listener: Listener, name: string): void {
    listener.channels.delete(name)
    if ([...this.listeners].some(({ channels }) => channels.has(name))) return
    this.topics.delete(name)
    if (this.topics.size > 0) return
    this.stopBeating?.()
    this.stopBeating = undefined
  }

  leave(listener: Listener): void {
    this.listeners.delete(listener)
    for (const name of listener.channels) this.unsubscribe(listener, name)
  }

  request(listener: Listener, name: string, before: number | undefined): void {
    const found = this.find(name)
    const frame = found?.channel.history?.(found.groups, this.world.clock.now(), before)
    if (frame) listener.socket.send(this.put(name, { event_rep: 'rep', ...frame }))
  }

  private put(name: string, frame: Frame): string | Buffer {
    return encode(name, retellFrame(mannerOf(this.world).name, frame, this.find(name)?.channel.parts ?? {}))
  }

  private move(): void {
    const now = this.world.clock.now()
    for (const [name, topic] of this.topics) {
      if (now < topic.due) continue
      topic.due = nextTurn(topic.channel, now)
      const frame = topic.channel.frame(topic.groups, now)
      const text = JSON.stringify(frame)
      if (!frame || (text === topic.last && !topic.channel.isPulse)) continue
      topic.last = text
      this.send(name, frame)
    }
  }

  private send(name: string, frame: Frame): void {
    let message: string | Buffer | undefined
    for (const listener of this.listeners) {
      if (listener.isMute || !listener.channels.has(name) || !this.mayHear(listener, name)) continue
      message ??= this.put(name, frame)
      listener.socket.send(message)
    }
  }
}

export const feedOf = perWorld(world => new Feed(world))

/** Adds a channel to the feed. Whoever only now and then has something to tell uses `world.publish` instead. */
export function offerChannel(world: World, channel: LiveChannel): void {
  feedOf(world).channels.push(channel)
}

/** Serves one connection for as long as it lasts. */
export function serveFeed(world: World, socket: WebSocket, session: Session | null): void {
  const feed = feedOf(world)
  const listener = feed.join(socket, session)
  socket.on('close', () => feed.leave(listener))
  socket.on('error', () => socket.terminate())
  socket.on('message', data => {
    const command = readCommand(String(data))
    if (!command || listener.isMute) return
    try {
      if (command.event === 'sub') feed.subscribe(listener, command.channel)
      if (command.event === 'unsub') feed.unsubscribe(listener, command.channel)
      if (command.event === 'req') feed.request(listener, command.channel, command.endIdx)
    } catch (error) {
      report(`the feed's ${command.channel}`, error)
    }
  })
}

function readCommand(text: string): { event: string; channel: string; endIdx?: number } | undefined {
  try {
    const { event, params } = JSON.parse(text) as { event?: unknown; params?: Record<string, unknown> }
    const channel = textOf(params?.channel)
    const endIdx = typeof params?.endIdx === 'number' ? params.endIdx : undefined
    return channel ? { event: textOf(event), channel, endIdx } : undefined
  } catch {
    return undefined
  }
}
