/*
 * Follows two paths through the stock tab in a browser: from a search over the favourites to the
 * order form, and from the menu to an application to move shares out. Both start with openStocks,
 * which fills the browser's storage before the app runs, so the tab opens in a known state. The
 * second test also reads the sandbox's transfers, because the page alone cannot show whether one
 * or two were filed.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { transfersOf } from '../sandbox/stocks/transfers.ts'
import { lin, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

/** The stock tab of somebody who has seen its tour and chosen a stock before. */
const openStocks = (entries: Record<string, unknown> = {}): Promise<Page> =>
  app.open({
    as: lin,
    at: '/pages/project/index/index?switchTabbarTab=us',
    prepare: page =>
      page.addInitScript(
        entries => {
          if (window !== top) return
          // Entries of the caller are spread last and so win over the defaults. Each value is
          // stored as JSON, so a string keeps its quotes.
          for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, JSON.stringify(value))
        },
        { ZELVO_GUIDE_STOCK: 1, currentStockMarket: 'US', ...entries },
      ),
  })

test('a stock that was found by a search becomes a favourite, and its page leads to its order', async () => {
  const page = await openStocks()
  await tap(page.getByRole('button', { name: 'TSLA' }))
  const drawer = page.getByRole('dialog')
  await drawer.getByRole('searchbox').fill('netfl')
  const found = drawer.getByRole('listitem').filter({ hasText: 'NFLX' })
  await tap(found.getByRole('button', { name: 'as a favorite' }))
  await page.getByText('Added to favorites').waitFor()
  await tap(drawer.getByRole('button', { name: 'Cancel' }))
  await tap(drawer.getByRole('tab', { name: 'Favorites' }))
  // The exact name leaves out other buttons in the row whose names merely contain NFLX.
  await tap(drawer.getByRole('listitem').filter({ hasText: 'NFLX' }).getByRole('button', { name: 'NFLX', exact: true }))
  await drawer.waitFor({ state: 'detached' })

  // Each round ends on the order form with its side chosen, which is where the next one finds
  // Details again. Sell and then Buy shows that the side really changes.
  for (const side of ['Sell', 'Buy']) {
    await tap(page.getByRole('button', { name: 'Details' }))
    await page.getByRole('heading', { name: 'NFLX' }).last().waitFor()
    await tap(page.getByRole('button', { name: side, exact: true }).last())
    await page.getByRole('radio', { name: side, exact: true, checked: true }).waitFor()
    await page.getByRole('heading', { name: 'NFLX' }).waitFor()
  }
})

test('shares that are to go out are shown and sent as going out, once', async () => {
  const page = await openStocks({ STOCK_ACCOUNT_MODE: 'personal' })
  await tap(page.getByRole('button', { name: 'More' }))
  await tap(page.getByRole('button', { name: 'Transfer shares' }))
  await tap(page.getByRole('radio', { name: 'Transfer out' }))
  await page.getByRole('searchbox').fill('tiger')
  await tap(page.getByRole('radio', { name: 'Tiger Brokers' }))
  // The spaces are on purpose: the summary has to end in U1234567 and the filed account has to
  // equal it without them.
  await page.getByRole('textbox', { name: 'Account number' }).fill(' U1234567 ')
  await tap(page.getByRole('button', { name: 'Next' }))

  const sides = await page.locator('section', { has: page.locator('dl') }).allTextContents()
  expect(sides[0]).toMatch(/From.*Zelvora/)
  expect(sides[1]).toMatch(/To.*Tiger Brokers.*U1234567$/)
  await tapTwice(page.getByRole('button', { name: 'Submit' }))
  await page.getByText('Application received').waitFor()

  const user = app.sandbox.world.people.byEmail(lin.email)!
  const [sent, ...others] = transfersOf(user)
  expect(sent).toMatchObject({ direction: 'out', fromName: 'Zelvora', toName: 'Tiger Brokers', toAccount: 'U1234567' })
  expect(sent?.fromAccount).not.toBe('')
  // Empty although Submit was tapped twice, so the second tap filed nothing.
  expect(others).toEqual([])
})
