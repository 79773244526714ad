// @vitest-environment node
import type { AddressInfo } from 'node:net'
import { expect, test, vi } from 'vitest'
import { WebSocket, WebSocketServer } from 'ws'
import { connectSocket } from './socket'

/** Like a browser it takes no name that is none, and hangs up when it offered names and got none in return. */
vi.stubGlobal('WebSocket', WebSocket)

test.each([
  ['', undefined],
  ['eyJh.eyJ1.c2ln-_', 'eyJh.eyJ1.c2ln-_'],
  ['Bearer a/b+c==', 'Bearer a/b+c=='],
  ['a%2F(b), "c"', 'a%2F(b), "c"'],
])('a browser reaches the feed with the login %j', async (token, expected) => {
  const handleProtocols = () => token !== '' && 'zelvora'
  const server = new WebSocketServer({ port: 0, host: '127.0.0.1', handleProtocols })
  const heard = vi.fn<(names?: string) => void>()
  server.on('connection', (_, { headers }) => heard(headers['sec-websocket-protocol']))
  await new Promise(resolve => void server.once('listening', resolve))
  const { port } = server.address() as AddressInfo
  const handlers = { open: vi.fn<() => void>(), message() {}, lost: vi.fn<() => void>() }
  const connection = connectSocket(`ws://127.0.0.1:${port}`, token, handlers)
  await expect.poll(() => handlers.open.mock.calls.length).toBe(1)

  const login = heard.mock.lastCall?.[0]?.split(',')[1]
  expect(login && decodeURIComponent(login)).toBe(expected)
  connection?.close()
  server.close()
})
