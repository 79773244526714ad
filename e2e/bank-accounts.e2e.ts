/*
 * Covers closing a bank account, hiding amounts and unfinished applications, as the owner sees
 * them on the pages. Each test first brings the sandbox or the page into the state it needs, then
 * checks what the page says. Delays at the bank are passed by moving the sandbox clock, not by
 * waiting.
 */
import { expect, test } from 'vitest'
import { openBankAccount } from '../sandbox/bank/accounts.ts'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()
const tab = '/pages/project/index/index?switchTabbarTab=bank'
const closing = '/pagesA/project/fiatDAW/accountCancellation/index?accountNumber='
const linUser = () => app.sandbox.world.people.byEmail(lin.email)!

test('an account is closed only when nothing is on its way to it, and a lost answer tells that it is gone', async () => {
  const client = await app.client().signIn(lin)
  const { world } = app.sandbox
  // Read before the new account is opened, so the first entry can not be the account that is about
  // to be closed.
  const [savings] = (await client.call<{ accountId: string }[]>('getAccountInfo', { coinId: 'USD' })).result
  const account = openBankAccount(world, linUser(), 'USD')
  // The transfer ends after 60 seconds and fails, so the 20 USD do not stay in the account, where
  // they would stand in the way of closing it.
  await client.steer('bank-delay', { length: 60_000, fails: true })
  const ends = { sourceAccountId: savings?.accountId, destinationCounterpartyId: account.id }
  await client.call('createTransfers', { assetType: 1, ...ends, amount: '20', memo: '' })

  const page = await app.open({ as: lin, at: closing + account.number })
  await page.getByText('Money is still on its way').waitFor()
  await page.getByText('+20.00 USD').waitFor()
  expect(await page.getByRole('button', { name: 'Close account' }).isDisabled()).toBe(true)

  await client.steer('clock', { move: 61_000 })
  await page.reload()
  await tap(page.getByRole('button', { name: 'Get code' }))
  await page.getByLabel('Code from your email').fill(await client.codeFor(lin.email))
  // The account is closed but the answer never arrives. The page still has to come to "Account
  // closed" by itself.
  await client.steer('fault', { path: 'deleteAccount', answer: 'drop', count: 1 })
  await tap(page.getByRole('button', { name: 'Close account' }))
  await page.getByText('Account closed').waitFor()
  await page.goto(`${app.sandbox.url}/#${closing}${account.number}`)
  // Going to an address that differs only after the # does not load the document again; the reload
  // does, and with it all state kept in memory is gone.
  await page.reload()
  await page.getByText('You have no account with this number').waitFor()
})

test('with the eye closed the bank tab shows no amount at all', async () => {
  const page = await app.open({ as: lin, at: tab })
  // Amounts have to be on screen first, or the check below would also pass on a tab that is still
  // empty.
  await page.getByText('-640.00 USD').or(page.getByText('+1,250.00 USD')).first().waitFor()
  await tap(page.getByRole('button', { name: 'Hide amounts' }))
  await page.getByText('*** USD').first().waitFor()
  const shown = await page.locator('.home').last().innerText()
  expect(shown).not.toMatch(/\d\.\d\d/)
})

test('the bank tab asks for missing documents on every visit; what is optional can be left out, and the review begins', async () => {
  const client = await app.client().signIn(friend)
  await client.steer('bank-documents', { user: friend.email, documents: ['UTILITY_BILL'] })
  await client.call('openApplicationCommission', { coin: 'USDT', amount: 30, asset: 'USD', isCompany: 0 })
  await client.call('applyOpenApplication', { assetTypeId: 'USD', extraInfo: {} })
  const page = await app.open({ as: friend, at: tab })
  const question = page.getByRole('dialog', { name: 'Your application is not finished' })
  // Closing the question puts it off for this visit only: leaving for Home and coming back must
  // bring it up again.
  await tap(question.getByRole('button', { name: 'Close' }))
  await tap(page.getByRole('button', { name: 'Home', exact: true }))
  await tap(page.getByRole('button', { name: 'Bank', exact: true }))
  await question.getByRole('button', { name: 'Add documents' }).waitFor()

  await page.goto(`${app.sandbox.url}/#/pagesA/project/fiatDAW/submitSuccess`)
  await page.reload()
  await tap(page.getByRole('button', { name: 'Skip' }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Skip' }))
  await page.getByText('Your application is being reviewed').waitFor()
})
