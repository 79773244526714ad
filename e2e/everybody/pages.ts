import axe from 'axe-core'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, settle, useApp } from '../harness.ts'
import { findInApp } from '../inside.ts'
import { findTypingFaults } from './typing.ts'

/** The addresses of all pages that are built in a folder of the source. */
export function builtIn(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter(name => /(^|\/)(shell-)?pages\.ts$/.test(name))
    .flatMap(name => readFileSync(join(folder, name), 'utf8').split(/(?=\{\s*path: ')/))
    .flatMap(entry => (entry.includes('component:') ? (/path: '([^']+)'/.exec(entry)?.[1] ?? []) : []))
}

declare global {
  interface Window {
    axe: typeof axe
  }
}

type Stack = Awaited<ReturnType<typeof findInApp<'pages'>>>

async function show(page: Page, pages: Stack, address: string): Promise<void> {
  await pages.evaluate(({ relaunch }, address) => relaunch(address), address)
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
      return (isColumn || element.matches('.screen')) && element.scrollWidth > element.clientWidth + 1
    })
    .map(element => `${element.className} is ${element.scrollWidth - element.clientWidth} px too wide`)

async function findBarriers(rules?: string[]): Promise<string[]> {
  const runOnly = rules && { type: 'rule' as const, values: rules }
  const { violations, passes, incomplete } = await window.axe.run({ iframes: false, runOnly })
  const barriers = violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`))
  // The colours of what lies under something else aren't judged.
  const texts = (results: typeof passes) => results.find(({ id }) => id === 'color-contrast')?.nodes.length ?? 0
  return texts(incomplete) > texts(passes) ? [...barriers, 'the page is covered'] : barriers
}

/** What a page needs to have anything to show, by its address. */
type Options = Record<string, string>

interface Visitor {
  as?: { email: string; password: string }
  paths: string[]
  /** Perhaps known only once the app runs. */
  options?: Options | ((page: Page) => Promise<Options>)
}

/** Opens pages on a small screen, in both themes: they fit, can be read and used by everybody, and break nothing. */
async function look(app: ReturnType<typeof useApp>, { as, paths, options = {} }: Visitor): Promise<void> {
  const page = await app.open({ as, phone: 'ios', width: 320, height: 640 })
  const faults: string[] = []
  let address = ''
  page.on('console', message => message.type() === 'error' && faults.push(`${address} ${message.text()}`))
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.evaluate(axe.source)
  const pages = await findInApp(page, 'pages')
  const needed = typeof options === 'function' ? await options(page) : options

  for (const path of paths) {
    address = `/${path}${needed[path] ?? ''}`
    await show(page, pages, address)
    const found = [...(await page.evaluate(findCut)), ...(await page.evaluate(findBarriers, undefined))]
    await page.emulateMedia({ colorScheme: 'dark' })
    await page.waitForFunction(() => document.documentElement.dataset.theme === 'dark')
    found.push(...(await page.evaluate(findBarriers, ['color-contrast'])).map(barrier => `dark: ${barrier}`))
    await page.emulateMedia({ colorScheme: 'light' })
    found.push(...(await findTypingFaults(page)))
    faults.push(...found.map(fault => `${address} ${fault}`))
  }
  expect(faults).toEqual([])
}

/** What differs between two looks at the same moment: countdowns, secrets, letters in place of pictures, and what others offer. */
const moving = /^\d+$\n|\b[\d.]+[KM]\b|B [\d.]+%|[\d.]+% S\b|\d+(:\d\d)+|(\d+[hms] ?){2,3}|\b[A-Z2-7]{16}\b|^\S$/gm

export const readIn = async (page: Page) =>
  (await page.locator('.layer:not([inert])').last().innerText())
    .replaceAll(moving, '')
    .split(/\s*\n\s*/)
    .join('\n')

async function readSettled(page: Page): Promise<string> {
  for (let text = await readIn(page), again = ''; ; text = again) {
    await settle(page)
    again = await readIn(page)
    if (again === text) return text
  }
}

/** Waits until the platform has answered all that a page asks. */
function watchQuestions(page: Page): () => Promise<void> {
  const open = new Set<unknown>()
  page.on('request', request => request.url().includes('/blockchain/') && open.add(request))
  page.on('requestfinished', request => open.delete(request))
  page.on('requestfailed', request => open.delete(request))
  return async () => {
    // An answer may lead to the next question.
    for (let quiet = 0; quiet < 2; quiet = open.size ? 0 : quiet + 1) await settle(page)
  }
}

/** What pages say when the platform puts its answers in this manner. */
async function readAll(app: ReturnType<typeof useApp>, manner: string, visitor: Visitor): Promise<Map<string, string>> {
  await app.client().steer('reset')
  app.sandbox.world.clock.halt()
  await app.client().steer('manner', { name: manner })
  const page = await app.open({ as: visitor.as })
  const answers = watchQuestions(page)
  await page.emulateMedia({ reducedMotion: 'reduce' })
  const pages = await findInApp(page, 'pages')
  const { options = {} } = visitor
  const needed = typeof options === 'function' ? await options(page) : options
  const texts = new Map<string, string>()
  for (const path of visitor.paths) {
    await show(page, pages, `/${path}${needed[path] ?? ''}`)
    await answers()
    await Promise.all(page.frames().map(frame => frame.waitForLoadState().catch(() => {})))
    texts.set(path, await readSettled(page))
  }
  await page.context().close()
  return texts
}

/** The look at every page of a feature, and at what other users see of it. */
export function lookAt(feature: string, options?: Visitor['options'], others: Record<string, Visitor> = {}): void {
  const app = useApp()
  const paths = builtIn(feature === 'app' ? 'src/app' : `src/features/${feature}`).filter(path => path !== 'gallery')
  const visitors = { lin: { as: lin, paths, options }, ...others }
  test.skipIf(!paths.length).each(Object.entries(visitors))(
    `what %s sees of ${feature} fits a small screen and can be read and used by everybody, in both themes`,
    async (_, visitor) => look(app, visitor),
    120_000,
  )
  test.skipIf(!paths.length).each(Object.entries(visitors))(
    `the pages of ${feature} say the same to %s however the platform puts its answers`,
    async (_, visitor) => {
      const usual = await readAll(app, 'usual', visitor)
      const least = await readAll(app, 'least', visitor)
      const others = [await readAll(app, 'texts', visitor), await readAll(app, 'numbers', visitor)]
      for (const other of others) expect.soft(other).toEqual(usual)
      expect([...least].filter(([, text]) => /\b(NaN|undefined|null|Invalid Date)\b/.test(text))).toEqual([])
    },
    120_000,
  )
}
