/*
 * Walks through the app's pages on a screen of 320 by 640 and gathers what is cut off, what axe
 * finds to be a barrier, and what is logged as an error. The addresses come from the source text
 * of the page lists, and one running app is sent from page to page through its own `relaunch`.
 * Faults pile up in one list that is compared with an empty one at the end, so a single run names
 * them all. A second test signs in with nothing but the keyboard.
 */
import axe from 'axe-core'
import type { JSHandle, Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import { lin, newcomer, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()

/**
 * The lists are read as raw text, so none of the page modules is run here.
 */
const lists = import.meta.glob<string>(['../src/features/*/pages.ts', '../src/app/shell-pages.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})
/**
 * The text is cut before each `{ path: '`, and the lookahead keeps that piece in the entry. `{
 * path: 'a/b', component: X }` gives 'a/b', while an entry without `component:` gives nothing.
 * This relies on `path` being the first key and standing in single quotes.
 */
const built = Object.values(lists)
  .flatMap(list => list.split(/(?=\{\s*path: ')/))
  .flatMap(entry => (entry.includes('component:') ? (/path: '([^']+)'/.exec(entry)?.[1] ?? []) : []))

/** What a page needs to have anything to show. */
const options: Record<string, string> = {
  'pages/project/index/CurrentCryptocurrencyDetails': '?symbol=BTC',
  'pages/project/notice/webView': '?url=static/serve',
  'pagesA/project/user/password': '?type=password',
  'pagesA/project/user/security/googleStep': '?type=createGoogle',
  'pagesA/project/user/security/securityVerify': '?type=password',
}

declare global {
  interface Window {
    axe: typeof axe
  }
}

type Stack = JSHandle<Record<string, (...details: unknown[]) => unknown>>

/**
 * Moves within the running app instead of loading the address, so the injected axe and the handle
 * in `pages` stay usable. The page counts as shown when the layer that isn't inert has a `main` or
 * `h1` and no sign of loading or toast is left anywhere in the document.
 */
async function show(page: Page, pages: Stack, address: string): Promise<void> {
  await pages.evaluate(({ relaunch }, address) => relaunch?.(address), address)
  await page.waitForFunction(() => {
    const top = document.querySelector('.layer:not([inert])')
    return top?.querySelector('main, h1') && !document.querySelector('.loading, .bone, .spinner, .toast')
  })
}

/** What scrolls up and down only, but holds something wider. */
const findCut = () =>
  [...document.querySelectorAll('.screen, .layer:not([inert]) *')]
    .filter(element => {
      const { overflowX, overflowY } = getComputedStyle(element)
      const isColumn = overflowX === 'hidden' && overflowY !== 'hidden'
      // One pixel is let pass: at a width of 320, a content width of 321 is fine and 322 is
      // reported as 2 px too wide. `.screen` is measured whatever its overflow is.
      return (isColumn || element.matches('.screen')) && element.scrollWidth > element.clientWidth + 1
    })
    .map(element => `${element.className} is ${element.scrollWidth - element.clientWidth} px too wide`)

async function findBarriers(rules?: string[]): Promise<string[]> {
  // Without `rules` axe runs its usual set; with them it runs only those named.
  const runOnly = rules && { type: 'rule' as const, values: rules }
  const { violations, passes, incomplete } = await window.axe.run({ iframes: false, runOnly })
  const barriers = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`))
  // The colours of what lies under something else aren't judged.
  const texts = (results: typeof passes) => results.find(({ id }) => id === 'color-contrast')?.nodes.length ?? 0
  // If axe could not judge more texts than it passed, the contrast result says little. With 12
  // undecided and 5 passed, the page is reported as covered.
  return texts(incomplete) > texts(passes) ? [...barriers, 'the page is covered'] : barriers
}

const home = 'pages/project/index/index'
const verification = 'pagesA/project/user/realNameHigh'

test.each([
  { who: 'lin', as: lin, paths: built },
  { who: 'a new user', as: newcomer, paths: [home, verification, 'pagesA/project/user/security/pinCodeUpdata'] },
  { who: 'a visitor', as: undefined, paths: [home, 'pagesA/project/user/realName'] },
])(
  'what $who sees fits a small screen and can be read and used by everybody, in both themes',
  async ({ as, paths }) => {
    const page = await app.open({ as, phone: 'ios', width: 320, height: 640 })
    const faults: string[] = []
    let address = ''
    // `address` is read when the message arrives, so an error is filed under the page being shown
    // at that moment.
    page.on('console', message => message.type() === 'error' && faults.push(`${address} ${message.text()}`))
    await page.emulateMedia({ reducedMotion: 'reduce' })
    await page.evaluate(axe.source)
    const pages = await findInApp(page, 'relaunch', 'onChange')

    // If the pattern no longer fitted the lists, there would be few or no paths and the loop would
    // pass without looking at anything.
    expect(built.length).toBeGreaterThan(60)
    for (const path of paths) {
      address = `/${path}${options[path] ?? ''}`
      await show(page, pages, address)
      const found = [...(await page.evaluate(findCut)), ...(await page.evaluate(findBarriers, undefined))]
      await page.emulateMedia({ colorScheme: 'dark' })
      // The colours are measured only after the app has taken up the dark theme. Only contrast is
      // checked again.
      await page.waitForFunction(() => document.documentElement.dataset.theme === 'dark')
      found.push(...(await page.evaluate(findBarriers, ['color-contrast'])).map(barrier => `dark: ${barrier}`))
      await page.emulateMedia({ colorScheme: 'light' })
      faults.push(...found.map(fault => `${address} ${fault}`))
    }
    expect(faults).toEqual([])
  },
  120_000,
)

test('a keyboard is enough to sign in', async () => {
  const page = await app.open({ at: '/pages/project/login/login' })
  const { keyboard } = page
  await page.getByLabel('E-mail').waitFor()

  // Tabs on until the focused element's name holds the wanted words, and gives up after 20
  // presses. The name is the `aria-label`, else the text of its label, else its own text. The
  // limit of 100 characters rules out a large container, or the body, whose text merely includes
  // the words.
  async function reach(wanted: string): Promise<void> {
    for (let presses = 0; presses < 20; presses++) {
      await keyboard.press('Tab')
      const name = await page.evaluate(() => {
        const focused = document.activeElement as HTMLInputElement
        return focused.ariaLabel ?? focused.labels?.[0]?.textContent ?? focused.textContent
      })
      if (name?.includes(wanted) && name.length < 100) return
    }
    throw new Error(`The tab key does not lead to "${wanted}".`)
  }

  await reach('E-mail')
  await keyboard.type(lin.email)
  await reach('Get OTP Code')
  await keyboard.press('Enter')
  const slide = page.getByRole('slider')
  await slide.waitFor()
  await reach('Slide the piece')
  while (await slide.isVisible()) await keyboard.press('ArrowRight')
  // The inbox is asked again and again, as the code isn't there at once.
  const code = await vi.waitUntil(() => app.sandbox.world.inbox.of(lin.email)[0]?.code)
  // The button has gone, and the field is next.
  await page.waitForFunction(() => document.activeElement?.matches('input'))
  await keyboard.type(code)
  await reach('I agree')
  await keyboard.press('Space')
  await reach('Sign in')
  await keyboard.press('Enter')
  await page.waitForFunction(() => document.title.startsWith('Home'))
})
