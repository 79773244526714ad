/*
 * Checks that fields, sheets and the buttons that follow them stay in sight once a phone's
 * keyboard is up. A test opens a page, has the keyboard announced and then polls positions on the
 * screen, because the layout may move only some time after the announcement. Two measures are in
 * use: one against the fixed screen and keyboard, one between two parts of the page.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, newcomer, tap, useApp } from './harness.ts'

const app = useApp()
/**
 * With these a clear part lies between 52 and 740 - 336 = 404 pixels from the top.
 */
const [height, keyboard, bar] = [740, 336, 52]

/** An iPhone lays its keyboard over the page, Android makes the page smaller. */
async function openKeyboard(page: Page, phone: 'ios' | 'android'): Promise<void> {
  await page.evaluate(height => window.phoneStandIn?.happen('keyboard', height), keyboard)
  // The new height is counted from the 740 above, so a page for Android has to be opened at that
  // height. The tests with other heights use iOS.
  if (phone === 'android') await page.setViewportSize({ width: 375, height: height - keyboard })
}

/** All of it can be seen between the page's bar and the keyboard. */
async function isClear(part: Locator, top = bar): Promise<boolean> {
  const { y, height: own } = (await part.boundingBox())!
  return y >= top && y + own <= height - keyboard
}

/**
 * Compares the two parts with each other alone, so unlike the check against the keyboard it holds
 * at whatever height the page was opened.
 */
async function isAbove(part: Locator, action: Locator): Promise<boolean> {
  const [{ y, height: own }, next] = [(await part.boundingBox())!, (await action.boundingBox())!]
  return y + own <= next.y
}

test.each(['ios', 'android'] as const)('on %s the field and the action stand above the keyboard', async phone => {
  for (const [at, label, action] of [
    ['/pages/project/login/register', 'Email', 'Create account'],
    ['/pagesA/project/user/setNamePic', 'Nickname', 'Save'],
  ] as const) {
    const page = await app.open({ as: at.includes('login') ? undefined : lin, phone, at, height })
    const field = page.getByLabel(label)
    await tap(field)
    await openKeyboard(page, phone)
    await expect.poll(() => isClear(page.getByRole('button', { name: action }))).toBe(true)
    expect(await isClear(field)).toBe(true)
  }
})

test('an amount on a sheet can be read above its action, also by who has a note to read first', async () => {
  const page = await app.open({ as: newcomer, phone: 'ios', at: '/pagesA/project/buy/index', height: 667 })
  await tap(page.getByRole('button', { name: 'BTC' }))
  await page.getByText('two verifications').waitFor()
  const amount = page.getByRole('dialog').getByRole('textbox')
  const action = page.getByRole('button', { name: 'Continue' })
  await tap(amount)
  await openKeyboard(page, 'ios')
  await expect.poll(() => isAbove(amount, action)).toBe(true)
})

test('what a sale brings can be read above the keyboard, beside the button that sells', async () => {
  await app.client().steer('open-market', { market: 'US' })
  const at = '/pages/project/index/index?switchTabbarTab=us'
  // 667 + 336 - 260 makes a page that is 743 pixels high.
  const page = await app.open({ as: lin, phone: 'ios', at, height: 667 + keyboard - 260 })
  await tap(page.getByRole('tab', { name: 'Positions' }))
  await tap(page.getByRole('article').filter({ hasText: 'NVIDIA' }).getByRole('button', { name: 'Sell' }))
  const sheet = page.getByRole('dialog')
  await tap(sheet.getByRole('textbox'))
  await openKeyboard(page, 'ios')
  const sell = sheet.getByRole('button', { name: 'Sell now' })
  await expect.poll(() => isAbove(sheet.getByText('You receive'), sell)).toBe(true)
})

test('sheets that hold a search field stand above the keyboard', async () => {
  const page = await app.open({ as: newcomer, phone: 'ios', height })
  await tap(page.locator('.board').getByRole('button', { name: 'Search' }))
  await openKeyboard(page, 'ios')
  await expect.poll(() => isClear(page.getByRole('searchbox'))).toBe(true)

  // A change of the hash keeps the document, so the keyboard isn't announced a second time for the
  // next sheet.
  await page.evaluate(() => (location.hash = '/pagesA/project/user/realNameHigh'))
  await tap(page.getByRole('button', { name: 'Start verification' }))
  await tap(page.getByLabel('Country/Region of residence'))
  await page.getByRole('dialog').getByRole('searchbox').focus()
  // A sheet may cover the page's bar, so its top edge is held against 0 instead of 52.
  await expect.poll(() => isClear(page.getByRole('dialog'), 0)).toBe(true)
})
