/*
 * Walks through the guided tours of several tabs and checks that their texts can be seen and
 * tapped. The function openTour makes the app forget one tour and opens its tab on a narrow
 * screen. Each test then goes on from step to step by the counter in the dialog, such as "2/5",
 * until the guide is gone.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

/** Opens a tab for somebody who has not seen its tour yet. */
const openTour = (tour: string, tab: string, height = 568) =>
  app.open({
    as: lin,
    at: `/pages/project/index/index?tab=${tab}`,
    width: 320,
    height,
    // This script runs at each load of the page. The mark in sessionStorage lets it remove the key
    // the first time alone, so a tour that was finished isn't forgotten again after a reload.
    prepare: (page: Page) =>
      page.addInitScript(key => {
        if (sessionStorage.getItem('toured')) return
        sessionStorage.setItem('toured', 'yes')
        localStorage.removeItem(key)
      }, `ZELVO_GUIDE_${tour}`),
  })

test.each([
  ['HOME', 'index', 5],
  ['CONTRACT', 'trade', 6],
  ['STOCK', 'us', 7],
])('on a small phone every text of the tour %s stands on the screen', async (tour, tab, steps) => {
  const page = await openTour(tour, tab)
  for (let step = 1; step <= steps; step++) {
    const text = page.getByRole('dialog').filter({ hasText: `${step}/${steps}` })
    await text.waitFor()
    const box = await text.boundingBox()
    expect(box?.y, `step ${step}`).toBeGreaterThanOrEqual(0)
    // Top plus height gives the lower edge, which must not pass the 568 pixels of the screen: a
    // box at 400 may be 168 high at most.
    expect((box?.y ?? 0) + (box?.height ?? 0), `step ${step}`).toBeLessThanOrEqual(568)
    await tap(text.getByRole('button'))
  }
  await page.locator('.guide').waitFor({ state: 'detached' })
})

test('what the user is told during a tour lies above it', async () => {
  const page = await openTour('HOME', 'index', 812)
  await page.locator('.guide').waitFor()
  await app.client().steer('trial-reminder', { user: lin.email, minutes: 15 })
  // The button belongs to the reminder and has to take the tap while the tour is still open.
  await tap(page.getByRole('button', { name: 'Go to trading' }))
  await page.getByText('in 15 min').waitFor({ state: 'detached' })
})

test('the bank tour leads over three pages and tells each step once', async () => {
  const page = await openTour('BANK', 'bank', 812)
  for (let step = 1; step <= 6; step++) {
    const text = page.getByRole('dialog').filter({ hasText: `${step}/6` })
    await text.waitFor()
    await tap(text.getByRole('button'))
  }
  await page.locator('.guide').waitFor({ state: 'detached' })
})
