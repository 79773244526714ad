import { phone } from '@/host/phone'
import { connectByPhone } from '@/host/phone-socket'
import type { Connection } from '@/host/socket'
import { type MarketSocketFrame, parseFrame } from './frames'

export interface ConnectionOrder {
  url: string
  token: string
}

/** Frames, or what became of the connection. */
export type ConnectionNews = string[] | 'open' | 'lost' | 'refused'

export interface FeedHandlers {
  open(): void
  frame(frame: MarketSocketFrame): void
  /** Nothing comes after this. */
  lost(): void
  /** There was no attempt to connect. */
  refused(): void
}

let thread: Worker | undefined

function lineToPhone({ url, token }: ConnectionOrder): MessagePort {
  const { port1, port2 } = new MessageChannel()
  connectByPhone(url, token, port1)
  return port2
}

/** Connects in a thread of its own, where frames are unpacked and sorted out without holding up the screen. */
export function connectFeed(order: ConnectionOrder, handlers: FeedHandlers): Connection {
  thread ??= new Worker(new URL('./feed.worker.ts', import.meta.url), { type: 'module', name: 'feed' })
  const { port1: line, port2 } = new MessageChannel()
  let isOpen = false

  function finish(how: 'lost' | 'refused'): void {
    isOpen = false
    line.close()
    handlers[how]()
  }
  line.onmessage = ({ data: news }: MessageEvent<ConnectionNews>) => {
    if (news === 'open') {
      isOpen = true
      handlers.open()
    } else if (typeof news === 'string') finish(news)
    else for (const frame of news.map(parseFrame)) if (frame) handlers.frame(frame)
  }
  thread.onerror = () => {
    thread?.terminate()
    thread = undefined
    finish('lost')
  }
  thread.postMessage(order, phone.isReal ? [port2, lineToPhone(order)] : [port2])

  return {
    send(text) {
      if (isOpen) line.postMessage(text)
      return isOpen
    },
    close() {
      line.postMessage(null)
      finish('lost')
    },
  }
}
