/*
 * Runs `connectByPhone` against a plugin mocked in memory and reads the outcome through
 * `relayedSocket` at the other end of a MessageChannel. What the app asks of the phone lands in
 * `service`, and `say` plays the phone's news to the listeners. Messages cross the channel
 * asynchronously, so the test polls for outcomes before it goes on.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { SocketNews } from './phone-socket'
import { connectByPhone } from './phone-socket'
import { relayedSocket } from './socket'

/** The phone's side: one connection at a time, which tells the app what comes. */
const service = vi.hoisted(() => ({
  listeners: new Set<(news: SocketNews & { connection: string }) => void>(),
  requests: [] as { connection: string; headers: Record<string, string> }[],
  sent: [] as string[],
}))
// Vitest moves this call above the imports, and the plugin is registered while its module loads,
// so `service` has to come from `vi.hoisted`.
vi.mock('@capacitor/core', () => ({
  registerPlugin: () => ({
    addListener: async (_: string, listener: (news: SocketNews & { connection: string }) => void) => {
      service.listeners.add(listener)
      return { remove: async () => service.listeners.delete(listener) }
    },
    connect: async (request: (typeof service.requests)[number]) => void service.requests.push(request),
    send: async ({ text }: { text: string }) => void service.sent.push(text),
    // Shares the list with the texts, so that a close which got through would show up between
    // them.
    close: async () => void service.sent.push('end'),
  }),
}))

const say = (request: number, event: SocketNews['event'], content = '') => {
  const { connection } = service.requests[request]!
  for (const listener of [...service.listeners]) listener({ connection, event, content })
}

function connect(token: string) {
  const { port1, port2 } = new MessageChannel()
  const seen: unknown[] = []
  connectByPhone('wss://example.com/ws', token, port1)
  const socket = relayedSocket(port2, {
    open: () => seen.push('open'),
    message: data => seen.push(typeof data === 'string' ? data : [...new Uint8Array(data)]),
    lost: () => seen.push('lost'),
  })
  return { seen, socket }
}

beforeEach(() => {
  service.requests.length = 0
})

test('a phone connects with the login as a header, and its frames arrive as they were sent', async () => {
  const first = connect('a.b.c')
  await expect.poll(() => service.requests).toHaveLength(1)
  expect(service.requests[0]!.headers).toEqual({ Authorization: 'a.b.c' })
  say(0, 'open')
  say(0, 'bytes', btoa('\u0000\u007F\u00FF'))
  first.socket.send('sub')
  await expect.poll(() => service.sent).toEqual(['sub'])

  const second = connect('')
  await expect.poll(() => service.requests).toHaveLength(2)
  expect(service.requests[1]!.headers).toEqual({})
  // The first connection still hears its own news after the second was requested. Its listener
  // then removes itself, which leaves one at the end.
  say(0, 'lost')
  say(1, 'text', '{}')
  await expect.poll(() => second.seen).toEqual(['{}'])
  expect(first.seen).toEqual(['open', [0, 127, 255], 'lost'])
  // The second connection is the latest by now, so what comes up the first line is dropped: no
  // 'end' precedes 'req'.
  first.socket.close()
  second.socket.send('req')
  await expect.poll(() => service.sent).toEqual(['sub', 'req'])
  expect(service.listeners.size).toBe(1)
})
