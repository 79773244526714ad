/*
 * Builds the app with settings for invented origins, serves the result over HTTPS from this
 * process and drives it in a browser that is told where those origins lie. A local server plays
 * the web app, the checks and the site, while the sandbox answers for the API. The tests share
 * that one build, sandbox and browser, which must be up before the first test, but each opens a
 * page of its own. Page tests collect errors from the start and end by expecting none; the last
 * test searches the built files instead.
 */
import { execFileSync } from 'node:child_process'
import { readdirSync, readFileSync, statSync } from 'node:fs'
import { createServer } from 'node:https'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import type { Browser, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { demo } from '../sandbox/demo.ts'
import { practiceSettings } from '../sandbox/defaults.ts'
import { type Sandbox, startSandbox } from '../sandbox/frame/server.ts'
import { launchBrowser, openPhone } from '../scripts/look.ts'
import { tap } from './harness.ts'

/** The app as an operator releases it: the sandbox is the platform, at an origin of its own, and plays its partners. */
const dist = '.cache/platform'
const api = 'https://api.platform.test'
const app = 'https://app.platform.test'
const settings = {
  VITE_API_ORIGIN: api,
  VITE_SIGNING_KEY: practiceSettings.VITE_SIGNING_KEY,
  VITE_WEB_ORIGIN: 'https://www.platform.test',
  VITE_WEB_APP_URL: app,
  VITE_CHECKS_ORIGIN: 'https://checks.platform.test',
  VITE_VERIFICATION_SCRIPT: `${api}/static/kyc-practice.js`,
  VITE_SLIDE_SCRIPT: `${api}/static/slide-practice.js`,
  VITE_SUPPORT_EMAIL: 'help@platform.test',
  VITE_COMMUNITY: 'https://community.platform.test',
}

/**
 * One PEM text serves as key and as certificate, so the file must hold both.
 */
const certificate = readFileSync('e2e/platform.pem', 'utf8')
const secure = { key: certificate, cert: certificate }

/** The headers as operators read them. */
const guide = readFileSync('OPERATORS.md', 'utf8')
/**
 * Finds the table row that begins with the given page and takes the text between the first
 * backticks of its second column. The m flag lets ^ match at the start of a line within the guide.
 * Without such a row the result is an empty string, so a change to the table's layout changes what
 * the server sends.
 */
const policyOf = (page: string) => new RegExp(`^\\| ${page} +\\| \`([^\`]+)\``, 'm').exec(guide)?.[1] ?? ''
const policies = { app: policyOf('`index.html`'), others: policyOf('any other') }

const types: Record<string, string> = {
  html: 'text/html',
  js: 'text/javascript',
  css: 'text/css',
  svg: 'image/svg+xml',
}

/** What lies at the web app's origin, at that of the checks, and at the platform's site. */
const web = createServer(secure, ({ headers, url = '/' }, reply) => {
  // The request holds a path only, so URL needs a base; path and query are all that is used of the
  // result.
  const { pathname, search } = new URL(url, app)
  const [host = ''] = headers.host?.split('.') ?? []
  if (host === 'www') return reply.setHeader('content-type', 'text/html').end(`<h1>Our own words: ${pathname}</h1>`)
  // Routes live behind the #, which a browser doesn't send. So
  // /pages/project/login/register?code=LIN8 is led to /#/pages/project/login/register?code=LIN8,
  // and the query goes along.
  if (host === 'app' && pathname.startsWith('/pages'))
    return reply.writeHead(302, { location: `/#${pathname}${search}` }).end()
  const file = join(dist, pathname === '/' ? 'index.html' : pathname)
  // The app's origin may serve whatever was built; another host gets only the kyc, slide and page
  // files under /static.
  const isThere = host === 'app' || /^\/static\/(kyc|slide|page)\./.test(pathname)
  // With throwIfNoEntry off, a missing file gives undefined and not an exception, so it ends as a
  // 404, and so does a folder.
  if (!isThere || !statSync(file, { throwIfNoEntry: false })?.isFile()) return reply.writeHead(404).end()
  const ending = pathname === '/' ? 'html' : (pathname.split('.').at(-1) ?? '')
  reply.setHeader('content-type', types[ending] ?? 'application/octet-stream')
  // The policy goes with HTML from the app's origin only: the start page has its own, other pages
  // share the second.
  if (host === 'app' && ending === 'html')
    reply.setHeader('content-security-policy', pathname === '/' ? policies.app : policies.others)
  reply.end(readFileSync(file))
})

let platform: Sandbox
let browser: Browser

beforeAll(async () => {
  // The settings come last and so win over variables of the same name. An undefined NODE_ENV isn't
  // handed on, which keeps the test runner's value out of the build.
  const environment = { ...process.env, ...settings, NODE_ENV: undefined }
  // This blocks until the build ends and throws if it fails, so no test runs against a build that
  // broke.
  execFileSync('npm', ['run', 'build', '--', '--outDir', dist], { env: environment })
  platform = await startSandbox({ secure, now: Date.now() })
  // Port 0 lets the system pick a free one. It is known only once the server listens, so the
  // browser's rules can't be written earlier.
  await new Promise<void>(resolve => void web.listen(0, '127.0.0.1', resolve))
  const { port } = web.address() as AddressInfo
  // The rule for the API must stand before the wildcard, which would match that host too. Pages
  // still see the invented names as their origins; only the connection goes elsewhere.
  const rules = `MAP api.platform.test ${new URL(platform.url).host}, MAP *.platform.test 127.0.0.1:${port}`
  browser = await launchBrowser('--ignore-certificate-errors', `--host-resolver-rules=${rules}`)
}, 300_000)

afterAll(async () => {
  // Connections that the browser keeps alive would hold the server open after close.
  web.closeAllConnections()
  web.close()
  await Promise.all([browser.close(), platform.stop()])
})

/** Whatever the page's own policy or another origin forbids is a fault of the build or of the guide. */
async function open(address: string): Promise<{ page: Page; faults: string[] }> {
  const page = await openPhone(browser)
  // The same array is returned and goes on filling while the test runs, so it has to be read at
  // the end. The listeners are attached before the page loads, or early errors would be lost.
  const faults: string[] = []
  page.on('pageerror', ({ message }) => faults.push(message))
  page.on('console', message => message.type() === 'error' && faults.push(message.text()))
  await page.goto(address)
  return { page, faults }
}

/**
 * Sends the order from within the page, whose origin isn't the API's. With no-cors it goes out
 * without a preflight, but its answer can't be read, so a refusal shows only in what the page does
 * next.
 */
const steer = (page: Page, name: string, record: object) =>
  page.evaluate(
    ([url, body]) => fetch(url!, { method: 'POST', body, mode: 'no-cors' }),
    [`${api}/sandbox/${name}`, JSON.stringify(record)],
  )

test('an invited person reads the terms, registers with a mailed code and is verified', async () => {
  const email = `ada${Date.now()}@example.org`
  const { page, faults } = await open(`${app}/pages/project/login/register?code=LIN8`)
  const press = (name: string) => tap(page.getByRole('button', { name, exact: true }).last())

  await tap(page.getByRole('link', { name: /Terms/ }))
  await page.frameLocator('iframe').getByText('Our own words: /link/').waitFor()
  await press('Back')

  await page.getByLabel('Email', { exact: true }).fill(email)
  await press('Get code')
  const slider = page.frameLocator('iframe').getByRole('slider')
  await slider.focus()
  // The slider may vanish between the look and the key press; the failed press is swallowed and
  // the loop then ends.
  while (await slider.isVisible()) await slider.press('ArrowRight').catch(() => {})
  await page.getByRole('timer').waitFor()
  // The sandbox runs in this process, so its inbox is read directly, for up to 30 seconds.
  const code = await vi.waitUntil(() => platform.world.inbox.of(email)[0]?.code, { timeout: 30_000 })
  await tap(page.getByRole('checkbox'))
  await page.getByLabel('Verification code', { exact: true }).fill(code)
  await press('Create account')
  await press('Close')
  await page.waitForFunction(() => document.title.startsWith('Home'))
  // The code from the link has outlived the redirect and the visit to the terms.
  expect(platform.world.people.byEmail(email)?.invitedWith).toBe('LIN8')

  await steer(page, 'verification', { user: email, status: 'PASS', applyForCf: 1, kyc: 0 })
  await page.goto(`${app}/#/pagesA/project/user/realNameHigh`)
  await press('Advanced verification')
  await tap(page.frameLocator('iframe').getByRole('button', { name: 'Pass', exact: true }))
  await page.waitForFunction(() => document.title.startsWith('Home'))
  expect(faults).toEqual([])
})

test('a customer signs in with the password and sees prices move', async () => {
  const { page, faults } = await open(`${app}/#/pages/project/login/login`)
  await tap(page.getByRole('radio', { name: 'Use password' }))
  await page.getByLabel('Email', { exact: true }).fill(demo.email)
  await page.getByLabel('Password', { exact: true }).fill(demo.password)
  await tap(page.getByRole('checkbox'))
  await page.getByLabel('Password', { exact: true }).press('Enter')
  await page.waitForFunction(() => document.title.startsWith('Home'))
  // Climbs from the coin's name to the nearest ancestor whose text has a dollar sign: the smallest
  // block with both name and price.
  const price = page.getByText('BTC', { exact: true }).locator('xpath=ancestor::*[contains(., "$")][1]')
  const before = await price.innerText()
  await expect.poll(() => price.innerText()).not.toBe(before)
  expect(faults).toEqual([])
})

test('a visitor orders a card and learns that it was paid', async () => {
  const { page, faults } = await open(`${app}/#/pagesA/project/zelvocard/index`)
  await tap(page.getByRole('radio', { name: '$100' }))
  await tap(page.getByRole('button', { name: 'Pay $113.30' }))
  await page.getByText('113.30 USDT', { exact: true }).waitFor()
  await steer(page, 'prepaid-card', {})
  await page.getByText('Payment received!').waitFor()
  expect(faults).toEqual([])
})

test('nothing that is made for practice is in the build', () => {
  // Both spellings of the word are caught. The lookahead lets through a frame's or policy's own
  // wording, such as sandbox allow-scripts.
  const made = /practi[cs]e|test account|sandbox[- ](?!allow)|练习|模拟|沙盒|@example|bank\.example/i
  const files = readdirSync(dist, { recursive: true, encoding: 'utf8' }).filter(name =>
    /\.(js|json|html|css)$/.test(name),
  )
  const found = files.flatMap(name => {
    // Addresses at the test's own origins are cut out first, since the settings put names like
    // kyc-practice.js into the build.
    const [text] =
      made.exec(readFileSync(join(dist, name), 'utf8').replaceAll(/https:\/\/\w+\.platform\.test[^"`']*/g, '')) ?? []
    // File and first match are reported together, so that a failure says where to look.
    return text ? [`${name}: ${text}`] : []
  })
  expect(found).toEqual([])
})
