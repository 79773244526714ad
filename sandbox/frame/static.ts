import type { HttpBindings } from '@hono/node-server'
import { type Handler, Hono } from 'hono'
import { readFile, stat } from 'node:fs/promises'
import { extname, join, relative, resolve, sep } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants } from 'node:zlib'

type Environment = { Bindings: HttpBindings }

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

/** What can't be decoded stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Serves folders; the names of the app's assets change with their content, so they may be kept for good. */
function serveFolders(folders: string[], policyOf?: (file: string) => string): Handler<Environment> {
  const roots = folders.map(folder => resolve(folder))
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
    const wanted = path.replace(/^\/h5(?=\/|$)/, '').replace(/^\/hc\/.*/, '/pages/help') || '/'
    for (const root of roots) {
      for (const name of [wanted, `${wanted}.html`, `${wanted}/index.html`]) {
        const file = join(root, name)
        if (file.startsWith(root + sep) && (await stat(file).catch(() => null))?.isFile()) return file
      }
    }
    return undefined
  }

  return async context => {
    const { path } = context.req
    const file = await find(decode(path))
    // Links and QR codes name a page of the web app by its own address. Invited friends register there, too.
    const [, page] = /^\/h5(\/pages\w*\/.+)/.exec(path.replace(/^\/agent\/signup\/?$/, registration)) ?? []
    if (!file && page) return context.redirect(`/#${page}${new URL(context.req.url).search}`)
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
    if (policyOf && extension === '.html') headers['content-security-policy'] = policyOf(relative(roots[0] ?? '', file))
    return context.body(new Uint8Array(await content(file, brotli)), 200, headers)
  }
}

/**
 * No other site may put the app into a frame. The short web pages beside it may hold other companies' scripts, so they
 * never get its origin, in whatever way they are opened: its storage holds the login.
 */
function policyOf(file: string): string {
  if (file === 'index.html') return "frame-ancestors 'none'"
  // The partners' dashboard is the platform's own, and works with the login that it is handed.
  if (file.includes('agent/')) return "frame-ancestors 'self'"
  const rights = ['scripts', 'forms', 'modals', 'downloads', 'popups', 'popups-to-escape-sandbox']
  return `sandbox ${rights.map(right => `allow-${right}`).join(' ')}`
}

const registration = '/h5/pages/project/login/register'

/** What else lies at a platform's addresses: its documents, and the scripts of the companies that it works with. */
const practiceSite = 'sandbox/site'

export function serveApp(app: Hono<Environment>, folder: string): void {
  app.get('*', serveFolders([folder, practiceSite], policyOf))
}

/**
 * Pages that run outside companies' scripts, or play such a company: the identity check, which may use the camera, the slide
 * check and the card provider's checkout. Their origin has nothing else.
 */
export function outsideSite(app: Hono<Environment>): Hono<Environment> {
  const site = new Hono<Environment>()
  for (const path of ['/static/:file{kyc.*|slide.*|page.css|language.js}', '/pages/:file{checkout.*}'])
    site.get(path, serveFolders(['public', practiceSite]))
  return site.post('/sandbox/:name{identity-review|card-checkout}', context => app.fetch(context.req.raw, context.env))
}
