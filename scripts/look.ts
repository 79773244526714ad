import { existsSync } from 'node:fs'
import { chromium, type Browser, type Page } from 'playwright-core'

/** The one without a window comes first: tests run in half the time. */
const browserPaths = [
  '/usr/bin/chromium-headless-shell',
  '/usr/bin/chromium',
  '/usr/bin/google-chrome',
  '/usr/bin/chromium-browser',
]

/** Debian's browser, or the one named in CHROMIUM. */
export function launchBrowser(...more: string[]): Promise<Browser> {
  const found = browserPaths.find(path => existsSync(path))
  return chromium.launch({
    executablePath: process.env.CHROMIUM ?? found,
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--disable-background-networking',
      '--disable-component-update',
      '--disable-sync',
      ...more,
    ],
  })
}

export interface View {
  theme?: 'light' | 'dark'
  language?: string
  width?: number
  height?: number
}

export async function openPhone(
  browser: Browser,
  { theme = 'light', language = 'en-US', width = 375, height = 812 }: View = {},
) {
  const context = await browser.newContext({
    viewport: { width, height },
    deviceScaleFactor: 2,
    colorScheme: theme,
    locale: language,
    hasTouch: true,
    isMobile: true,
  })
  // Functions that a script hands to the page carry this mark of its compiler.
  await context.addInitScript('globalThis.__name ??= named => named')
  const page = await context.newPage()
  page.on('pageerror', error => console.error('page error:', error.message))
  page.on('console', message => message.type() === 'error' && console.error('console:', message.text()))
  return page
}

/** Tells where the picture lies. */
export async function picture(page: Page, file: string): Promise<string> {
  const path = `.cache/${file}.png`
  await page.screenshot({ path })
  return path
}
