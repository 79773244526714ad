import type { HttpBindings } from '@hono/node-server'
import type { Hono } from 'hono'
import { readFile, stat } from 'node:fs/promises'
import { extname, join, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants } from 'node:zlib'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.mp4': 'video/mp4',
  '.mp3': 'audio/mpeg',
}

const compress = promisify(brotliCompress)
const compressible = new Set(['.html', '.js', '.css', '.json', '.svg'])

function decodePath(path: string): string {
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

/** Serves the built app; the names of its assets change with their content, so they may be kept for good. */
export function serveApp(app: Hono<{ Bindings: HttpBindings }>, folder: string): void {
  const root = resolve(folder)
  const packed = new Map<string, Buffer>()

  async function content(file: string, brotli: boolean): Promise<Buffer> {
    if (!brotli) return readFile(file)
    const key = `${file} ${(await stat(file)).mtimeMs}`
    const known = packed.get(key)
    if (known) return known
    const plain = await readFile(file)
    const small = await compress(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } })
    packed.set(key, small)
    return small
  }

  /** The file behind an address. The web app's own base is the root too, and pages may leave out ".html". */
  async function find(path: string): Promise<string | undefined> {
    const wanted = path.replace(/^\/h5(?=\/|$)/, '') || '/'
    for (const name of [wanted, `${wanted}.html`, `${wanted}/index.html`]) {
      const file = join(root, name)
      if (file.startsWith(root + sep) && (await stat(file).catch(() => null))?.isFile()) return file
    }
    return undefined
  }

  app.get('*', async context => {
    const { path } = context.req
    const file = await find(decodePath(path))
    if (!file) {
      return path === '/' ? context.text('The app is not built yet: run "npm start".', 503) : context.notFound()
    }
    const extension = extname(file)
    const brotli = compressible.has(extension) && /\bbr\b/.test(context.req.header('accept-encoding') ?? '')
    const headers: Record<string, string> = {
      'content-type': types[extension] ?? 'application/octet-stream',
      'cache-control': path.startsWith('/assets/') ? 'public, max-age=31536000, immutable' : 'no-cache',
    }
    if (brotli) headers['content-encoding'] = 'br'
    return context.body(new Uint8Array(await content(file, brotli)), 200, headers)
  })
}
