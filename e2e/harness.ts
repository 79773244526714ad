import type { Browser, Locator, Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, vi } from 'vitest'
import { Client } from '../sandbox/client.ts'
import { demo } from '../sandbox/demo.ts'
import { proveSignIn } from '../sandbox/frame/checks.ts'
import { takeFailures } from '../sandbox/frame/failures.ts'
import { type Sandbox, startSandbox } from '../sandbox/frame/server.ts'
import { launchBrowser, openPhone, picture, type View } from '../scripts/look.ts'
import { readTexts } from '../scripts/texts.ts'
import { liveIn } from './clock.ts'
import { watchTexts } from './missing-texts.ts'

export { friend, newcomer } from '../sandbox/demo.ts'

export interface Visit extends View {
  /** Who is signed in; nobody when absent. */
  as?: { email: string; password: string }
  /** Plays a phone's manners. */
  phone?: 'ios' | 'android'
  /** A page of the app, such as "/pages/project/login/login". */
  at?: string
  /** Runs before the app is loaded. */
  prepare?(page: Page): Promise<unknown>
}

/** What a page is expected to show comes by then, in milliseconds, also on a busy machine. */
const patience = 10_000

/** The app takes a tap so soon after another, in milliseconds, for a slip. */
const slip = 300
const taps = new WeakMap<Page, number>()

/** When nobody takes the next tap for a slip any more. */
async function nextTap(page: Page): Promise<void> {
  const rest = (taps.get(page) ?? -Infinity) + slip - performance.now()
  if (rest > 0) await new Promise(resolve => void setTimeout(resolve, rest + 1))
}

/** Taps on something as soon as that counts. Every tap of a test goes through here. */
export async function tap(target: Locator, options?: Parameters<Locator['click']>[0]): Promise<void> {
  await nextTap(target.page())
  await target.click(options)
  taps.set(target.page(), performance.now())
}

/** An impatient finger: the second tap follows at once. */
export async function tapTwice(target: Locator, options?: Parameters<Locator['dblclick']>[0]): Promise<void> {
  await nextTap(target.page())
  await target.dblclick(options)
  taps.set(target.page(), performance.now())
}

/** Types on a keypad, as fast as fingers do. */
export async function pressKeys(page: Page, keys: string): Promise<void> {
  await nextTap(page)
  for (const name of keys) await page.getByRole('button', { name, exact: true }).click()
  taps.set(page, performance.now())
}

/** Has an impatient second tap hit a button as soon as that is there. */
export const hurry = (page: Page, name: string) =>
  page.evaluate(name => {
    new MutationObserver((_, observer) => {
      const buttons = [...document.querySelectorAll<HTMLButtonElement>('button:enabled')]
      const button = buttons.find(({ ariaLabel, textContent }) => (ariaLabel ?? textContent?.trim()) === name)
      if (!button) return
      observer.disconnect()
      button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
      document.body.dataset.hurried = name
    }).observe(document.body, { subtree: true, childList: true, attributes: true })
  }, name)

/** When this request has made its way, the page has dealt with all that came before it. */
export const settle = (page: Page) => page.evaluate(() => fetch(location.pathname).then(() => {}))

/** Waits for the next call of an operation, and until its answer has come. */
export async function nextAnswer(page: Page, path: string): Promise<void> {
  const request = await page.waitForRequest(request => request.url().endsWith(`/${path}`))
  await (await request.response())?.finished()
}

/** Passes the security check on screen with the code that comes by e-mail. */
export async function passCheck(page: Page, client: Client, email: string): Promise<void> {
  await tap(page.getByRole('radio', { name: 'Email verification' }))
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await page.getByText(/^Code sent/).waitFor()
  await page.getByRole('textbox').fill(await client.codeFor(email))
  await tapTwice(page.getByRole('button', { name: 'Submit' }))
}

const keys = Object.keys(readTexts().texts).filter(key => key.includes('.'))
const namespaces = [...new Set(keys.map(key => key.split('.')[0] ?? ''))]

/** What stood on the pages of a test that failed, and at which address. */
const takePictures = (browser: Browser, test: string) =>
  Promise.all(
    browser
      .contexts()
      .flatMap(context => context.pages())
      .map(async (page, index) => {
        const file = `failed/${test.replaceAll(/[^\p{L}\d]+/gu, '-').slice(0, 80)}${index || ''}`
        const taken = await picture(page, file).catch(() => undefined)
        return `${page.url()} ${taken ? `looked as in ${taken}` : 'could not be pictured'}`
      }),
  )

/** A sandbox and a browser for the tests of one file. What goes wrong in a page fails the test. */
export function useApp() {
  let sandbox: Sandbox
  let browser: Browser
  let faults: string[] = []

  beforeAll(async () => {
    ;[sandbox, browser] = await Promise.all([startSandbox({ dist: process.env.DIST }), launchBrowser()])
  })
  afterAll(() => Promise.all([browser.close(), sandbox.stop()]))
  afterEach(async ({ task }) => {
    const shown = task.result?.state === 'fail' ? await takePictures(browser, task.name) : []
    // A page that was just leaving the app may never say that it has closed.
    const closed = Promise.all(browser.contexts().map(context => context.close()))
    await Promise.race([closed, new Promise(resolve => void setTimeout(resolve, 5000))])
    const seen = [...shown, ...faults.map(fault => `In the page: ${fault}`), ...takeFailures()]
    faults = []
    if (seen.length) throw new Error(seen.join('\n'))
  })

  return {
    get sandbox() {
      return sandbox
    },
    /** Speaks with the sandbox without the app: codes from the inbox, switches, another user's deeds. */
    client: () => new Client(sandbox.url),
    /** What a user has in the account for deposits and withdrawals, exactly. */
    balance: (email: string, coin = 'USDT') =>
      sandbox.world.ledger.available({ uid: sandbox.world.people.byEmail(email)?.uid ?? '', account: 'FUNDS', coin }),
    /** The code that goes to an address that had none before. */
    mailedCode: (email: string) => vi.waitUntil(() => sandbox.world.inbox.of(email)[0]?.code, { timeout: 30_000 }),

    async open({ as, phone, at = '', prepare, ...view }: Visit = {}): Promise<Page> {
      const page = await openPhone(browser, view)
      page.setDefaultTimeout(patience)
      await liveIn(sandbox.world, page, process.env.DIST)
      page.on('pageerror', error => faults.push(error.message))
      // What the page's policy forbids fails without an error.
      page.on('console', message => message.text().includes('Content Security Policy') && faults.push(message.text()))
      await page.addInitScript(watchTexts, namespaces)
      if (as) {
        const { token } = await new Client(sandbox.url).signIn(as)
        // As if with a mailed code: with a password alone many pages ask for a check first.
        const login = sandbox.world.people.session(token)
        if (login) proveSignIn(login.session)
        const uid = sandbox.world.people.byEmail(as.email)?.uid
        await page.addInitScript(
          ([token, uid]) => {
            if (window !== top || sessionStorage.getItem('visited')) return
            sessionStorage.setItem('visited', 'yes')
            const entries = {
              token,
              uid,
              lastUid: uid,
              ZELVO_GUIDE_HOME: 1,
              ZELVO_GUIDE_BANK: 1,
              ZELVO_GUIDE_CONTRACT: 1,
              ZELVO_GUIDE_STOCK: 1,
              currentStockMarket: 'US',
            }
            for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
          },
          [token, uid] as const,
        )
      }
      await prepare?.(page)
      await page.goto(`${sandbox.url}/${phone ? `?phone=${phone}` : ''}${at && `#${at}`}`)
      return page
    },
  }
}

export const lin = demo
