/*
 * Adds one upload route and three reading routes to a Hono app. An upload is kept in a map of the
 * current world under a fresh random name, and the address sent back leads to the last route,
 * which reads the same map. Drawings and releases come from other modules. The world is passed as
 * a function and asked for within each request, not fixed at the start.
 */
import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import { randomUUID } from 'node:crypto'
import { extname } from 'node:path'
import { coinPicture } from './coins.ts'
import { bannerPicture } from './pictures.ts'
import { packageOf } from './releases.ts'
import { ok, perWorld, refuse, type World } from './frame.ts'

interface StoredFile {
  type: string
  bytes: Uint8Array<ArrayBuffer>
}

const largest = 20 * 1024 * 1024

const filesOf = perWorld(() => new Map<string, StoredFile>())

/** Takes uploads with the login token alone, and gives them back under addresses that nobody can guess. */
export function serveFiles(app: Hono<{ Bindings: HttpBindings }>, world: () => World): void {
  app.post('/blockchain/zelvora/appApi/oss/:kind{uploadImage|uploadFile}', async (context, next) => {
    // Other kinds of body are passed on, so that a later handler of the same path can take them.
    if (!context.req.header('content-type')?.startsWith('multipart/form-data')) return next()
    // Comes before parseBody, so a caller without a session is turned away before the body is
    // read.
    if (!world().people.session(context.req.header('authorization') ?? '')) return context.body(null, 401)
    const { file } = await context.req.parseBody()
    if (!(file instanceof File) || file.size === 0) return context.json(refuse(400, 'No file'))
    if (file.size > largest) return context.json(refuse(400, 'The file is too large'))
    // Of the sender's file name only the ending survives: "Photo.JPG" becomes a random id with
    // .jpg.
    const name = `${randomUUID()}${extname(file.name).toLowerCase()}`
    filesOf(world()).set(name, { type: file.type, bytes: new Uint8Array(await file.arrayBuffer()) })
    const url = `${new URL(context.req.url).origin}/files/${name}`
    return context.json({ ...ok(url), url })
  })

  const drawings = { coins: (name: string) => coinPicture(name.replace('.svg', '')), banners: bannerPicture }
  const drawingHeaders = {
    'content-type': 'image/svg+xml',
    'cache-control': 'max-age=86400',
    'access-control-allow-origin': '*',
  }
  app.get('/files/:kind{coins|banners}/:name', context => {
    const picture = drawings[context.req.param('kind') as keyof typeof drawings](context.req.param('name'))
    return picture ? context.body(picture, 200, drawingHeaders) : context.notFound()
  })

  app.get('/files/releases/:name', async context => {
    const found = packageOf(world(), context.req.param('name'))
    if (!found) return context.notFound()
    // Waits in real time, so moving the world's clock does not shorten it.
    await new Promise(resolve => void setTimeout(resolve, found.delay))
    return context.body(found.content, 200, { 'access-control-allow-origin': '*' })
  })

  app.get('/files/:name', context => {
    const file = filesOf(world()).get(context.req.param('name'))
    if (!file) return context.notFound()
    // Uploads are other people's content: shown as pictures or saved, never run as pages.
    const type = /^(image\/(png|jpeg|gif|webp)|application\/pdf|video\/\w+)$/.test(file.type)
      ? file.type
      : 'application/octet-stream'
    // Types outside the list above, such as text/html and image/svg+xml, go out as plain bytes,
    // and nosniff keeps the browser from guessing a type from the content.
    return context.body(file.bytes, 200, {
      'content-type': type,
      'x-content-type-options': 'nosniff',
      'access-control-allow-origin': '*',
    })
  })
}
