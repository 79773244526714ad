/*
 * Watches the stock screen while quotes arrive late, the connection falls silent or a market
 * opens. Each test steers the sandbox through steer, opens the screen with openStocks and then
 * waits for texts on the page. Prices are frozen before a test sets its own, and released at its
 * end, so that a figure on the screen can be traced to the symbol it was set for.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { nextRegular } from '../sandbox/markets/sessions.ts'
import { lin, nextAnswer, settle, tap, useApp } from './harness.ts'

const app = useApp()
const steer = (name: string, record = {}) => app.client().steer(name, record)

/**
 * Gives a prepare function that fills localStorage before the scripts of the page run. The entries
 * are handed over as an argument because the inner function runs in the browser, where variables
 * of the test don't exist. Values are stored as JSON, so a plain string gets quotes.
 */
const stored = (entries: Record<string, string>) => (page: Page) =>
  page.addInitScript(entries => {
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
  }, entries)

const openStocks = (prepare?: (page: Page) => Promise<unknown>) =>
  app.open({ as: lin, at: '/pages/project/index/index?switchTabbarTab=us', prepare })

const price = (page: Page, hasText?: string) => page.locator('.price strong', { hasText })

test('another stock never stands beside figures of the earlier one, however late its answers come', async () => {
  await steer('freeze-prices')
  await steer('price', { symbol: 'TSLA', price: 111.11 })
  await steer('price', { symbol: 'AAPL', price: 222.22 })
  const page = await openStocks()
  await price(page, '111.11').waitFor()
  // Notes heading, price and last price together after changes to the page. A mixture that stands
  // for a moment only is caught this way, where a look at the end would miss it.
  await page.evaluate(() => {
    const seen = new Set<string>()
    Object.assign(window, { seen })
    const textOf = (selector: string) => document.querySelector(selector)?.textContent?.trim()
    new MutationObserver(() =>
      seen.add([textOf('#stockMore h1'), textOf('.price strong'), textOf('.last')].join(' ')),
    ).observe(document.body, { subtree: true, childList: true, characterData: true })
  })

  // Answers about the first stock are on their way while the second one is chosen.
  const paths = ['realtimeQuote', 'depthItems']
  for (const path of paths) await steer('fault', { path, delay: 2500, count: 1 })
  // Listening starts before the taps, so an answer can't slip by unnoticed.
  const answers = Promise.all(paths.map(path => nextAnswer(page, path)))
  await tap(page.getByRole('button', { name: 'Home' }))
  await tap(page.getByRole('button', { name: 'Stocks' }).last())
  await tap(page.locator('#stockMore'))
  await tap(page.getByRole('dialog').getByText('AAPL').first())
  await price(page, '222.22').waitFor()
  // The check means something only once the delayed answers about the first stock have arrived and
  // had their chance to do harm.
  await answers
  await settle(page)

  const seen = await page.evaluate(() => [...(window as unknown as { seen: Set<string> }).seen])
  // Two states are allowed for AAPL: dashes while nothing is known, then its own figures. An entry
  // such as "AAPL 111.11 --" would fail here.
  expect(seen.filter(text => text.startsWith('AAPL')).toSorted()).toEqual(['AAPL -- --', 'AAPL 222.22 222.22'])
  await steer('release-prices')
})

test('a lost line is told, no old price stands as a new one, and prices come back', async () => {
  await steer('freeze-prices')
  await steer('price', { symbol: 'TSLA', price: 250 })
  const page = await openStocks()
  await price(page, '250.00').waitFor()
  await steer('mute-sockets', { length: 8000 })
  await page.getByText('No connection').waitFor()
  expect(await price(page).textContent()).toBe('--')
  await steer('price', { symbol: 'TSLA', price: 260 })
  // The next line was silent, too.
  await price(page, '260.00').waitFor({ timeout: 20_000 })
  expect(await page.getByText('No connection').count()).toBe(0)
  await steer('release-prices')
})

test('a closed market tells when it opens, and that it has', async () => {
  const page = await openStocks(
    stored({ currentStock: '00700', currentStockName: 'Tencent', currentStockMarket: 'HK' }),
  )
  await page.getByText('Market closed').waitFor()
  const now = app.sandbox.world.clock.now()
  const text = (await page.getByRole('timer').first().textContent()) ?? ''
  // Read from the right, because larger units may be absent: "1:02:03" gives 3 seconds, 2 minutes,
  // 1 hour and 0 days, which makes 3723 seconds.
  const [seconds = 0, minutes = 0, hours = 0, days = 0] = (text.match(/\d+/g) ?? []).map(Number).toReversed()
  const left = ((days * 24 + hours) * 60 + minutes) * 60 + seconds
  // The clock counts in milliseconds, the timer in seconds. Less than five seconds of difference
  // is allowed, as the two are read one after the other.
  expect(Math.abs(left - (nextRegular('HK', now) - now) / 1000)).toBeLessThan(5)
  await steer('open-market', { market: 'HK' })
  await page.getByText('Market open').waitFor()
})
