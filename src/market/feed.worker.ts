import { connectSocket, relayedSocket, type SocketHandlers } from '@/host/socket'
import type { ConnectionOrder, ConnectionNews } from './feed-connection'
import { gather } from './gather'
import { textOfFrame } from './unpack'

/**
 * Each connection has a line of its own to the screen's thread, so that an earlier one can't speak for a later.
 * Where the phone itself connects, a second line leads there.
 */
addEventListener('message', ({ data: { url, token }, ports: [line, phone] }: MessageEvent<ConnectionOrder>) => {
  const tell = (news: ConnectionNews) => line?.postMessage(news)
  const addFrame = gather(tell)
  const handlers: SocketHandlers = {
    open: () => tell('open'),
    message: data => addFrame(textOfFrame(data)),
    lost: () => tell('lost'),
  }
  const socket = phone ? relayedSocket(phone, handlers) : connectSocket(url, token, handlers)
  if (!socket) tell('refused')
  line?.addEventListener('message', ({ data }: MessageEvent<string | null>) =>
    data === null ? socket?.close() : socket?.send(data),
  )
  line?.start()
})
