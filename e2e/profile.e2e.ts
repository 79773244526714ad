/*
 * Walks through the profile pages of signed-in users: currency, language, theme, sign-out,
 * deletion, nickname and picture. The tests act on the page and then compare what it shows with
 * what the browser stored or the sandbox knows. Some change the hash instead of loading an
 * address, which keeps the running app and its memory in play.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()

/** While one page moves over another, both are there: the later one is meant. */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last()
/**
 * The name must match exactly, and the last match counts for the same reason as above.
 */
const choice = (page: Page, name: string) => page.getByRole('radio', { name, exact: true }).last()
async function goBack(page: Page): Promise<void> {
  await tap(button(page, 'Back'))
}
const atHome = (page: Page) => page.waitForFunction(() => location.hash.includes('pages/project/index/index'))
/**
 * The pattern travels as a string and is rebuilt in the page, because the function runs there and
 * can't see the test's variables. The anchor matters: ^\$\d accepts $5 but not HK$5, so the two
 * currencies can't be confused.
 */
const totalReads = (page: Page, form: string) =>
  page.waitForFunction(form => new RegExp(form).test(document.querySelector('.total')?.textContent ?? ''), form)

test('the total at home follows the pricing coin; a refused one leaves all as it was', async () => {
  const page = await app.open({ as: lin })
  await totalReads(page, '^\\$\\d')
  await tap(button(page, 'User center'))
  await tap(button(page, 'Profile and settings'), { position: { x: 30, y: 30 } })
  await tap(button(page, /^Currency/))

  // Just one request is refused, so the choice of HKD further down goes through.
  await app.client().steer('fault', { path: 'getCoinLike', code: 400, msg: 'Not this one', count: 1 })
  await tap(choice(page, 'BTC'))
  await page.getByText('Not this one').waitFor()
  // Polled, because the mark may return to USD a moment after the message appears.
  await expect.poll(() => choice(page, 'USD').getAttribute('aria-checked')).toBe('true')

  await tap(choice(page, 'HKD'))
  await page.getByText('Settings saved').waitFor()
  await goBack(page)
  await button(page, /^Currency HKD/).waitFor()
  await goBack(page)
  await page.getByText('Help center').waitFor()
  await goBack(page)
  await totalReads(page, '^HK\\$\\d')
})

test('language and theme take effect at once and last', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/user/setTheme' })
  await tap(choice(page, 'Dark'))
  // A change of hash loads nothing anew; the reload further down is what proves that both choices
  // were stored.
  await page.evaluate(() => (location.hash = '/pagesA/project/user/setLanguage'))
  await tap(choice(page, '简体中文'))
  await atHome(page)
  await page.getByText('总资产').waitFor()
  // The language has reached the account too, not just this browser.
  expect(app.sandbox.world.people.byEmail(lin.email)?.flags.lg).toBe('zh-CN')

  await page.reload()
  await page.getByText('总资产').waitFor()
  expect(await page.locator('html').getAttribute('data-theme')).toBe('dark')
})

test('after a sign-out the next user sees nothing of the last one', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/user/userInfo' })
  await page.getByText(lin.email).first().waitFor()
  await tap(button(page, 'Sign out'))
  await tap(button(page, 'Confirm'))
  await page.getByText('Welcome back').waitFor()
  // Takes in keys and values alike. The quotes around token below match that exact name and not a
  // longer one that contains it.
  const left = await page.evaluate(() => JSON.stringify(localStorage))
  expect(left).not.toContain(lin.email)
  expect(left).not.toContain('"token"')

  // The next user signs in without a reload, so leftovers in the app's memory would show as well
  // as stored ones.
  await tap(page.getByRole('radio', { name: 'Use password' }))
  await page.getByLabel('Email', { exact: true }).fill(friend.email)
  await page.getByLabel('Password', { exact: true }).fill(friend.password)
  await tap(page.getByRole('checkbox'))
  await page.getByLabel('Password', { exact: true }).press('Enter')
  await atHome(page)
  await page.evaluate(() => (location.hash = '/pagesA/project/user/userInfo'))
  await page.getByText(friend.email).first().waitFor()
  // count doesn't wait, so it says something only after the new user's address has appeared.
  expect(await page.getByText(lin.email).count()).toBe(0)
  expect(await page.getByText(lin.name, { exact: true }).count()).toBe(0)
})

test('an account that holds money stays; a new name is taken once in 30 days', async () => {
  const page = await app.open({ as: friend, at: '/pagesA/project/user/cancel' })
  await tap(button(page, 'Delete'))
  await page.getByText('Withdraw your money and close your positions first').waitFor()

  await page.evaluate(() => (location.hash = '/pagesA/project/user/setNamePic'))
  const name = page.getByLabel('Nickname')
  await name.fill('Mara the second')
  await tap(button(page, 'Save'))
  // Mara the second has 15 characters, 5 above the limit of 10; Mara Two has 8 and passes.
  await page.getByText('10 characters at most: 5 too many').waitFor()
  await name.fill('Mara Two')
  await tap(button(page, 'Save'))
  await tap(button(page, 'Continue'))
  await page.getByText('Profile updated').waitFor()
  // Short enough, but the name was changed a moment ago, so the 30 days refuse it.
  await name.fill('Mara')
  await tap(button(page, 'Save'))
  await page.getByText(/try again in 30 days/).waitFor()
})

test('after a new picture is cut, or was none, the page takes taps again', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/user/setNamePic' })
  const choose = async (buffer: Buffer) => {
    // The wait begins before the tap, or the event could pass unheard.
    const chooser = page.waitForEvent('filechooser')
    await tap(button(page, 'Choose another picture'))
    await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer })
  }
  // Name and type claim a PNG; only the bytes show that it is none.
  await choose(Buffer.from('no picture'))
  await page.getByText("This file can't be read as a picture").waitFor()

  const sheet = page.getByRole('dialog', { name: 'Move and zoom your picture' })
  // A screenshot is a handy real PNG.
  await choose(await page.screenshot())
  // The cropper stumbles over a picture that loads after it was taken away.
  await page.waitForFunction(() => document.querySelector<HTMLImageElement>('.vue-preview__image')?.naturalWidth)
  await tap(sheet.getByRole('button', { name: 'Close' }).first())
  await choose(await page.screenshot())
  await tap(sheet.getByRole('button', { name: 'Confirm' }))
  // Once the sheet has left the document, it can't catch the tap on Save, which is the proof the
  // test is after.
  await sheet.waitFor({ state: 'detached' })
  await tap(button(page, 'Save'))
  await tap(button(page, 'Continue'))
  await page.getByText('Profile updated').waitFor()
})
