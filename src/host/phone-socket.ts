import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'

/** What became of a connection, or a frame of it; binary ones travel in letters. */
export interface SocketNews {
  event: 'open' | 'text' | 'bytes' | 'lost'
  content: string
}

interface HeaderSocket {
  connect(request: { connection: string; url: string; headers: Record<string, string> }): Promise<void>
  send(message: { text: string }): Promise<void>
  close(): Promise<void>
  addListener(
    name: 'news',
    listener: (news: SocketNews & { connection: string }) => void,
  ): Promise<PluginListenerHandle>
}

const socket = registerPlugin<HeaderSocket>('HeaderSocket')

let connections = 0

/**
 * Lets the phone itself connect, because a web view sends no headers with a socket. News go down the line;
 * a text that comes up is sent, and nothing ends the connection. The phone holds one at a time.
 */
export function connectByPhone(url: string, token: string, line: MessagePort): void {
  const connection = String(++connections)
  const tell = ({ event, content }: SocketNews) => line.postMessage({ event, content })
  const listening = socket.addListener('news', news => {
    if (news.connection !== connection) return
    tell(news)
    if (news.event === 'lost') void listening.then(handle => handle.remove())
  })
  line.onmessage = ({ data: text }: MessageEvent<string | null>) => {
    // What an earlier connection still had to say is not meant for the one after it.
    if (connection !== String(connections)) return
    void (text === null ? socket.close() : socket.send({ text }))
  }
  listening
    .then(() => socket.connect({ connection, url, headers: token ? { Authorization: token } : {} }))
    .catch(() => tell({ event: 'lost', content: '' }))
}
