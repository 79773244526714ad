import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import { randomUUID } from 'node:crypto'
import { extname } from 'node:path'
import { ok, perWorld, refuse, type User, type World } from './index.ts'
import type { RunningWorld } from './world.ts'

interface StoredFile {
  type: string
  bytes: Uint8Array<ArrayBuffer>
  /** Nobody for what a visitor has sent, to apply without an account or to write that signing in fails. */
  owner: User | undefined
  /** Others see it too, such as a profile picture. */
  isShared: boolean
}

const largest = 20 * 1024 * 1024

/** Of visitors only pictures are taken. */
const isFromVisitor = (kind: string, { type, size }: File) =>
  kind === 'uploadImage' && /^image\/(png|jpeg)$/.test(type) && size <= 2 * 1024 * 1024

const filesOf = perWorld(() => new Map<string, StoredFile>())

/** Opens an upload of the user's own to everybody: until then nobody else can load it. */
export function shareFile(world: World, user: User, address: string): void {
  const file = filesOf(world).get(address.split('/').at(-1) ?? '')
  if (file?.owner === user) file.isShared = true
}

/** Takes uploads with the login token, and gives them back to their owner with the same token. */
export function serveFiles(app: Hono<{ Bindings: HttpBindings }>, world: () => RunningWorld): void {
  app.post('/blockchain/zelvora/appApi/oss/:kind{uploadImage|uploadFile}', async (context, next) => {
    if (!context.req.header('content-type')?.startsWith('multipart/form-data')) return next()
    const token = context.req.header('authorization') ?? ''
    const owner = world().people.session(token)?.user
    const { file } = await context.req.parseBody()
    if (!(file instanceof File) || file.size === 0) return context.json(refuse(400, 'No file'))
    if (!owner && (token || !isFromVisitor(context.req.param('kind'), file))) return context.body(null, 401)
    if (file.size > largest) return context.json(refuse(400, 'The file is too large'))
    const name = `${randomUUID()}${extname(file.name).toLowerCase()}`
    const bytes = new Uint8Array(await file.arrayBuffer())
    filesOf(world()).set(name, { type: file.type, bytes, owner, isShared: false })
    const url = `${new URL(context.req.url).origin}/files/${name}`
    return context.json({ ...ok(url), url })
  })

  app.get('/files/:kind/:name', async context => {
    const found = world().files.get(context.req.param('kind'))?.(context.req.param('name'))
    if (!found) return context.notFound()
    await new Promise(resolve => void setTimeout(resolve, found.delay ?? 0))
    const isPicture = found.type.startsWith('image/')
    return context.body(found.content, 200, {
      'content-type': found.type,
      ...(isPicture && { 'cache-control': 'max-age=86400' }),
    })
  })

  app.get('/files/:name', context => {
    const file = filesOf(world()).get(context.req.param('name'))
    const reader = world().people.session(context.req.header('authorization') ?? '')?.user
    if (!file || !(file.isShared || file.owner === reader)) return context.notFound()
    // Uploads are other people's content: shown as pictures or saved, never run as pages.
    const type = /^(image\/(png|jpeg|gif|webp)|application\/pdf|video\/\w+)$/.test(file.type)
      ? file.type
      : 'application/octet-stream'
    return context.body(file.bytes, 200, {
      'content-type': type,
      'x-content-type-options': 'nosniff',
      'cache-control': file.isShared ? 'max-age=86400' : 'no-store',
    })
  })
}
