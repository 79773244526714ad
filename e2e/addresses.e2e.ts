import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { Client } from '../sandbox/client.ts'
import { friend, lin, nextTap, passCheck, useApp } from './harness.ts'

const app = useApp()
const address = 'TQn9Y2khEsLJW1ChVWFMSMeRDow5KcbLSE'

let client: Client
let page: Page

const tap = (name: string) => page.getByRole('button', { name, exact: true })
/** On the page on top, and not on those beneath. */
const field = (name: string | RegExp) => page.getByRole('textbox', { name })
const open = async (at: string) => (page = await app.open({ as: lin, at: `/pagesA/project/assets/${at}` }))

beforeEach(async () => {
  client = await app.client().signIn(lin)
})

test('an address is saved after a check, chosen for a withdrawal with its memo, renamed and deleted', async () => {
  await open('withdraw?symbol=USDT')
  await field('Withdraw amount').fill('25')
  await tap('Address book').click()
  await tap('Add address').click()

  await page.getByLabel('Withdrawal network').click()
  await page.getByRole('radio', { name: 'ERC20' }).click()
  await field(/^Address$/).fill(` ${address}\n`)
  await field('Memo or tag').fill('4711')
  await field('Address name').fill('Exchange')
  await tap('Save').click()
  await page.getByText("isn't on the ERC20 network").waitFor()
  await page.getByLabel('Withdrawal network').click()
  await page.getByRole('radio', { name: 'TRC20' }).click()
  await nextTap(page)
  await tap('Save').click()
  await passCheck(page, client, lin.email)

  await page.getByRole('button', { name: /^Exchange/ }).click()
  expect(await field(/^Address$/).inputValue()).toBe(address)
  expect(await field('Memo or tag').inputValue()).toBe('4711')
  expect(await field('Withdraw amount').inputValue()).toBe('25')

  await tap('Address book').click()
  await tap('Change Exchange').click()
  await tap('Edit address name').click()
  await field('Address name').fill('Savings')
  await tap('Save').click()
  await passCheck(page, client, lin.email)
  await page.getByRole('button', { name: /^Savings.*4711/ }).waitFor()

  await tap('Change Savings').click()
  await tap('Delete address').click()
  await tap('Yes, delete').click()
  await tap('Change Savings').waitFor({ state: 'detached' })
})

test('an address whose answer was lost is saved once, and the book says so', async () => {
  await client.steer('fault', { path: 'addOrUpdateUserWithdrawAccount', answer: 'drop' })
  await open('address/index?symbol=BTC&check=chain&targetPage=withdraw')
  await tap('Add address').click()
  await field(/^Address$/).fill('1BoatSLRHtKNngkdXEeobR76b53LETtpyT')
  await tap('Save').click()
  await passCheck(page, client, lin.email)
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await nextTap(page)
  await tap('Take a look').click()
  await page.getByRole('button', { name: /1BoatSLRHtKNngkdXEeobR76b53LETtpyT/ }).click()
  await page.waitForURL(/assets.withdraw/)
  expect(await field(/^Address$/).inputValue()).toBe('1BoatSLRHtKNngkdXEeobR76b53LETtpyT')
})

test('a payee is shown before they are saved, and chosen for a transfer', async () => {
  const { result: mara } = await client.call<{ uid: string }>('getWithdrawDestinationUserInfo', { email: friend.email })
  await open('withdrawQx?symbol=USDT')
  await tap('Address book').click()
  await tap('Add address').click()
  await page.getByRole('radio', { name: 'UID' }).click()
  await field('UID').fill('1')
  await tap('Save').click()
  await page.getByText('There is no such user').waitFor()
  await field('UID').fill(mara.uid)
  await field(/^Address name/).fill('My sister')
  await nextTap(page)
  await tap('Save').click()
  await page.getByRole('dialog').getByText(friend.email).waitFor()
  await nextTap(page)
  await page.getByRole('dialog').getByRole('button', { name: 'Save' }).click()
  await passCheck(page, client, lin.email)
  await page.getByRole('button', { name: /^My sister/ }).click()
  expect(await field('Target account').inputValue()).toBe(mara.uid)
})
