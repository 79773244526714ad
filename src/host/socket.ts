import type { SocketNews } from './phone-socket'

export interface SocketHandlers {
  open(): void
  message(data: string | ArrayBuffer): void
  /** An error or the end of the connection; both may come. */
  lost(): void
}

export interface Connection {
  /** False when the text could not be handed over. */
  send(text: string): boolean
  close(): void
}

/** A login may hold what the name of a sub-protocol must not, such as `=` and `/`. */
const asName = (token: string) => encodeURIComponent(token).replaceAll('(', '%28').replaceAll(')', '%29')

/**
 * A browser can't send headers with the request, so the login travels as a sub-protocol. Whoever offers some is cut off
 * unless the answer names one, so visitors offer none. Nothing when it was refused.
 */
export function connectSocket(url: string, token: string, handlers: SocketHandlers): Connection | undefined {
  try {
    const socket = new WebSocket(url, token ? ['zelvora', asName(token)] : [])
    socket.binaryType = 'arraybuffer'
    socket.addEventListener('open', handlers.open)
    socket.addEventListener('message', event => handlers.message(event.data as string | ArrayBuffer))
    socket.addEventListener('error', handlers.lost)
    socket.addEventListener('close', handlers.lost)
    return {
      send(text) {
        if (socket.readyState !== WebSocket.OPEN) return false
        socket.send(text)
        return true
      },
      close: () => socket.close(),
    }
  } catch (error) {
    console.error(error)
    return undefined
  }
}

const bytesOf = (letters: string) => Uint8Array.from(atob(letters), letter => letter.charCodeAt(0)).buffer

/** A connection that the phone itself holds, at the other end of a line. */
export function relayedSocket(line: MessagePort, handlers: SocketHandlers): Connection {
  line.onmessage = ({ data: { event, content } }: MessageEvent<SocketNews>) => {
    if (event === 'open' || event === 'lost') handlers[event]()
    else handlers.message(event === 'text' ? content : bytesOf(content))
  }
  return {
    send(text) {
      line.postMessage(text)
      return true
    },
    close: () => line.postMessage(null),
  }
}
