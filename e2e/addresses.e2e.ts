/*
 * Tests the address book together with the two withdrawal pages that choose from it. Each test
 * begins with a fresh client signed in as Lin, which passCheck is given for the check before a
 * save, and opens its own page through open. The helpers button and field look at the shared page
 * variable when they are called, so open has to come before them.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { Client } from '../sandbox/client.ts'
import { friend, lin, passCheck, tap, useApp } from './harness.ts'

const app = useApp()
const address = 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE'

let client: Client
let page: Page

const button = (name: string) => page.getByRole('button', { name, exact: true })
/** On the page on top, and not on those beneath. */
const field = (name: string | RegExp) => page.getByRole('textbox', { name })
/**
 * Also stores the page for the helpers above, which would otherwise look at the page of an earlier
 * test.
 */
const open = async (at: string) => (page = await app.open({ as: lin, at: `/pagesA/project/assets/${at}` }))

beforeEach(async () => {
  client = await app.client().signIn(lin)
})

test('an address is saved after a check, chosen for a withdrawal with its memo, renamed and deleted', async () => {
  await open('withdraw?symbol=USDT')
  await field('Amount to withdraw').fill('25')
  await tap(button('Address book'))
  await tap(button('Add address'))

  await tap(page.getByLabel('Withdrawal network'))
  await tap(page.getByRole('radio', { name: 'ERC20' }))
  // The blank and the line break are what copying often brings along; the withdrawal must get the
  // bare address.
  await field(/^Address$/).fill(` ${address}\n`)
  await field('Memo or tag').fill('4711')
  await field('Address name').fill('Exchange')
  // The network is wrong on purpose. After the message just the network is changed, so the other
  // fields must have kept their text.
  await tap(button('Save'))
  await page.getByText("isn't on the ERC20 network").waitFor()
  await tap(page.getByLabel('Withdrawal network'))
  await tap(page.getByRole('radio', { name: 'TRC20' }))
  await tap(button('Save'))
  await passCheck(page, client, lin.email)

  await tap(page.getByRole('button', { name: /^Exchange/ }))
  expect(await field(/^Address$/).inputValue()).toBe(address)
  expect(await field('Memo or tag').inputValue()).toBe('4711')
  // The amount was typed before the visit to the address book and must outlast it.
  expect(await field('Amount to withdraw').inputValue()).toBe('25')

  await tap(button('Address book'))
  await tap(button('Change Exchange'))
  await tap(button('Edit address name'))
  await field('Address name').fill('Savings')
  await tap(button('Save'))
  await passCheck(page, client, lin.email)
  // The memo is part of the pattern because a new name must not cost the address its memo.
  await page.getByRole('button', { name: /^Savings.*4711/ }).waitFor()

  await tap(button('Change Savings'))
  await tap(button('Delete address'))
  await tap(button('Yes, delete'))
  await button('Change Savings').waitFor({ state: 'detached' })
})

test('an address whose answer was lost is saved once, and the book says so', async () => {
  // The address is saved, but the page gets no answer and may claim neither success nor failure.
  await client.steer('fault', { path: 'addOrUpdateUserWithdrawAccount', answer: 'drop' })
  await open('address/index?symbol=BTC&check=chain&targetPage=withdraw')
  await tap(button('Add address'))
  await field(/^Address$/).fill('1BoatSLRHtKNngkdXEeobR76b53LETtpyT')
  await tap(button('Save'))
  await passCheck(page, client, lin.email)
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(button('Take a look'))
  // The book shows the address without a second save, and choosing it leads on to the withdrawal.
  await tap(page.getByRole('button', { name: /1BoatSLRHtKNngkdXEeobR76b53LETtpyT/ }))
  await page.waitForURL(/assets.withdraw/)
  expect(await field(/^Address$/).inputValue()).toBe('1BoatSLRHtKNngkdXEeobR76b53LETtpyT')
})

test('a payee is shown before they are saved, and chosen for a transfer', async () => {
  const { frontUid } = app.sandbox.world.people.byEmail(friend.email)!
  await open('withdrawQx?symbol=USDT')
  await tap(button('Address book'))
  await tap(button('Add address'))
  await tap(page.getByRole('radio', { name: 'UID' }))
  // A UID that belongs to nobody is turned down before any check is asked for.
  await field('UID').fill('1')
  await tap(button('Save'))
  await page.getByText('There is no such user').waitFor()
  await field('UID').fill(frontUid)
  await field(/^Address name/).fill('My sister')
  await tap(button('Save'))
  // The test typed a UID alone, so the email in the dialog shows whom the app found for it.
  await page.getByRole('dialog').getByText(friend.email).waitFor()
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Save' }))
  await passCheck(page, client, lin.email)
  await tap(page.getByRole('button', { name: /^My sister/ }))
  expect(await field('Payee').inputValue()).toBe(frontUid)
})
