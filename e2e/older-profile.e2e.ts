/*
 * Visits the pages under an older address and checks that they still do their work: changing the
 * email, showing the state of the verification, keeping a language and showing agreements. Codes
 * come from the sandbox's mail, and failures are set on the server or made by a wrong entry, so
 * the page's own answer to them is what the tests read.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()
const folder = '/pagesA/project/personal'

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name })

/** Asks for the code of the first address that has none yet. */
async function askForCode(page: Page, email: string): Promise<string> {
  await tap(button(page, 'Get code').first())
  return app.mailedCode(email)
}

test('an old link leads to the profile, where both codes move the account to another address', async () => {
  const newEmail = 'mara@new.example.com'
  const page = await app.open({ as: friend, at: `${folder}/Redirect` })
  await page.getByText('****4321').waitFor()
  await tap(button(page, /^Email/))
  await page.getByLabel('Email', { exact: true }).fill(newEmail)
  // The old address has to come first: its button is the first one, and the new address gets its
  // turn once that button has changed.
  const oldCode = await askForCode(page, friend.email)
  const newCode = await askForCode(page, newEmail)

  const fields = page.getByLabel('Verification code')
  await fields.first().fill(oldCode)
  // Surely wrong: should the real code be 000000, then 111111 is typed.
  await fields.last().fill(newCode === '000000' ? '111111' : '000000')
  await tap(button(page, 'Submit'))
  await page.getByText('The code is wrong').waitFor()
  // Only the new address's code is typed again, so the failed try mustn't have used up the old
  // one.
  await fields.last().fill(newCode)
  await tap(button(page, 'Submit'))
  await button(page, /^Email mara@new/).waitFor()
})

test('nobody is asked to verify while the line is down', async () => {
  await app.client().steer('fault', { path: 'getWebHookResult', count: 2, answer: 'drop' })
  const page = await app.open({ as: lin, at: `${folder}/profile` })
  // An unknown state shows as "--", which differs from not being verified.
  await page.locator('.row', { hasText: 'KYC Status' }).getByText('--').waitFor()
  expect(await button(page, /Verify now/).count()).toBe(0)
  // Lets the page ask again without a reload, once both dropped answers are behind it.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await page.getByText('****4567').waitFor()
})

test('a language chosen on an old page lasts', async () => {
  const page = await app.open({ as: lin, at: `${folder}/index` })
  await tap(button(page, 'Language'))
  await tap(page.getByRole('radio', { name: '简体中文' }))
  await page.getByRole('heading', { name: '我的账户' }).waitFor()
  await page.reload()
  await page.getByRole('heading', { name: '我的账户' }).waitFor()
})

test('only the platform’s own documents are shown as agreements', async () => {
  // The link has a # of its own and is encoded to stay one value inside the address.
  const at = (link: string) => `${folder}/generalAgreement?title=Terms&link=${encodeURIComponent(link)}`
  const page = await app.open({ at: at(`${app.sandbox.url}/link/#/pages/index/userAgreement`) })
  await page.frameLocator('iframe').getByRole('heading', { name: 'Terms of use' }).waitFor()
  // The same page goes on to a link of a foreign host, so a document shown before opens no door
  // for the next.
  await page.evaluate(address => (location.hash = address), at('https://example.com/terms'))
  await page.getByText("This page can't be opened here").waitFor()
})
