import { createAdaptorServer, type HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { type Context, Hono } from 'hono'
import { cors } from 'hono/cors'
import type { Server } from 'node:http'
import { createServer } from 'node:https'
import { WebSocketServer } from 'ws'
import { practiceSettings } from '../defaults.ts'
import { report } from './failures.ts'
import { Faults } from './faults.ts'
import { serveFeed } from '../markets/markets.ts'
import { findManner, mannerOf, retell } from './manners.ts'
import { answer, Signatures } from './requests.ts'
import { closeServer, listenInPair } from './ports.ts'
import { decode, outsideSite, serveApp } from './static.ts'
import { serveSwitches } from './switches.ts'
import { serveFiles } from './files.ts'
import { serveCards } from '../prepaid-card/service.ts'
import { createWorld, type RunningWorld } from './world.ts'

type Environment = { Bindings: HttpBindings }

export interface SandboxOptions {
  /** A free port is taken when there is none. Pages that play outside companies lie at the next one. */
  port?: number
  /** Who may reach it: only this machine by default, everybody nearby with 0.0.0.0. */
  host?: string
  /** Folder of the built app. */
  dist?: string
  signingKey?: string
  /** For https, as a platform has it: a key and its certificate. */
  secure?: { key: string; cert: string }
  /** When its world begins: the variable SANDBOX_NOW says it, otherwise now. */
  now?: number
}

export interface Sandbox {
  url: string
  /** The present world; a reset puts another one in its place. */
  readonly world: RunningWorld
  stop(): Promise<void>
}

const pause = (milliseconds: number) => new Promise(resolve => void setTimeout(resolve, milliseconds))

async function bodyOf(context: Context): Promise<Record<string, unknown> | null> {
  if (context.req.method === 'GET') return context.req.query()
  const text = await context.req.text()
  if (!text) return {}
  try {
    const body: unknown = JSON.parse(text)
    return typeof body === 'object' && body !== null && !Array.isArray(body) ? { ...body } : null
  } catch {
    return null
  }
}

/** Plays the platform: the built app, its operations, uploads and the live feed, in one process. */
export async function startSandbox(options: SandboxOptions = {}): Promise<Sandbox> {
  const {
    port = 0,
    host = '127.0.0.1',
    dist = 'dist',
    signingKey = process.env.VITE_SIGNING_KEY ?? practiceSettings.VITE_SIGNING_KEY,
    secure,
    now,
  } = options
  const signatures = new Signatures(signingKey)
  const faults = new Faults()
  const dropped = new Set<string>()
  const feed = new WebSocketServer({ noServer: true, handleProtocols: names => [...names][0] ?? false })
  let world = createWorld(now)

  const dropSockets = () => {
    for (const socket of feed.clients) socket.terminate()
  }
  const reset = () => {
    world.clock.stop()
    faults.clear()
    dropSockets()
    world = createWorld(now)
  }

  const app = new Hono<Environment>()
  app.onError((error, context) => {
    report(context.req.path, error)
    return context.body(null, 500)
  })
  app.use('/blockchain/*', cors({ origin: '*', exposeHeaders: ['Date'] }))
  app.use('/sandbox/identity-review', cors())
  app.use('/files/*', cors())
  // Files keep the machine's date: by another one they would be old at once, or never.
  app.use('/blockchain/*', async (context, next) => {
    await next()
    context.header('Date', new Date(world.clock.now()).toUTCString())
  })
  serveFiles(app, () => world)
  app.all('/blockchain/*', async context => {
    const path = context.req.path.slice('/blockchain/'.length)
    const headers = context.req.header()
    // A browser repeats a request by itself when its connection broke; that one is lost as well.
    if (dropped.has(headers['x-nonce'] ?? '')) {
      context.env.incoming.socket.destroy()
      return RESPONSE_ALREADY_SENT
    }
    if (!signatures.accepts(headers)) return context.body(null, 403)
    const body = await bodyOf(context)
    if (!body) return context.body(null, 400)

    const fault = faults.take(path)
    const { remoteAddress: ip = '', localPort = 0 } = context.env.incoming.socket
    const { origin, hostname } = new URL(context.req.url)
    const outsideOrigin = `http://${hostname}:${localPort + 1}`
    const reply =
      fault?.act === false ? { status: 200 } : await answer(world, { path, headers, body, ip, origin, outsideOrigin })
    if (fault) {
      if (fault.delay) await pause(fault.delay)
      if (fault.answer !== 'normal') {
        if (fault.answer === 'drop') {
          dropped.add(headers['x-nonce'] ?? '')
          context.env.incoming.socket.destroy()
        }
        return RESPONSE_ALREADY_SENT
      }
      if (fault.status) return context.body(null, fault.status as 500)
      if (fault.code !== undefined) return context.json({ code: fault.code, msg: fault.msg })
    }
    if (reply.answer && 'file' in reply.answer) {
      const { content, type } = reply.answer.file
      return context.body(content, 200, { 'content-type': type, 'cache-control': 'no-store' })
    }
    return reply.answer
      ? context.json(retell(mannerOf(world).name, path, reply.answer))
      : context.body(null, reply.status as 500)
  })
  const speak = (wanted: unknown) => (mannerOf(world).name = findManner(wanted))
  serveSwitches(app, { world: () => world, faults, dropSockets, reset, speak })
  serveCards(app as unknown as Hono, () => world)
  serveApp(app, dist)

  const server = createAdaptorServer({
    fetch: app.fetch,
    ...(secure && { createServer, serverOptions: secure }),
  }) as Server
  const outside = createAdaptorServer({ fetch: outsideSite(app).fetch }) as Server
  server.on('upgrade', (request, socket, head) => {
    if (request.url?.split('?')[0] !== '/zelvo-wallet/ws') return socket.destroy()
    // A browser cannot set headers on a socket, so there the login token travels as the second protocol name.
    const [, offered = ''] = request.headers['sec-websocket-protocol']?.split(',') ?? []
    const login = world.people.session(request.headers.authorization ?? decode(offered.trim()))
    feed.handleUpgrade(request, socket, head, client => serveFeed(world, client, login?.session ?? null))
  })
  const ownPort = await listenInPair(server, outside, port, host)

  return {
    url: `${secure ? 'https' : 'http'}://127.0.0.1:${ownPort}`,
    get world() {
      return world
    },
    async stop() {
      world.clock.stop()
      dropSockets()
      await Promise.all([closeServer(server), closeServer(outside)])
    },
  }
}
