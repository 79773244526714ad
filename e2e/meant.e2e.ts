/*
 * Guards what a form or page is about while the server's answers come late or change. The first
 * test taps before the account is known and then follows the tiles to see that they name this
 * account. The second takes the chosen network out of the answers and has the page ask again.
 */
import { expect, test } from 'vitest'
import { openBankAccount } from '../sandbox/bank/accounts.ts'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

test('whatever is tapped on an account that the bank tells of late is about that account', async () => {
  const user = app.sandbox.world.people.byEmail(lin.email)!
  const account = openBankAccount(app.sandbox.world, user, 'EUR', 'Holiday')
  // One late answer leaves 1.5 seconds in which the page is shown without its account.
  await app.client().steer('fault', { path: 'getAccountInfo', delay: 1500, count: 1 })
  const address = `/pagesA/project/fiatDAW/fiatAccount?accountNumber=${account.number}`
  const page = await app.open({ as: lin, at: address })
  const tile = (name: string) => page.locator(`#quick_item_${name}`)
  await tile('in').waitFor()
  // An event that is made by hand would reach what is off as well.
  await page
    .locator('[id^=quick_item_]:enabled')
    .evaluateAll(tiles => tiles.forEach(tile => tile.dispatchEvent(new MouseEvent('click', { bubbles: true }))))
  // The name shows that the answer has come. Only now do the address and the missing dialog prove
  // that the early taps led nowhere.
  await page.getByRole('button', { name: 'Holiday' }).waitFor()
  expect(page.url()).toContain(address)
  expect(await page.getByRole('dialog').count()).toBe(0)

  // The transfer opens directly, the other two ask for a way first.
  for (const [name, way] of [['transfer'], ['in', 'From another bank'], ['out', 'To your Funding Account']]) {
    await tap(tile(name!))
    if (way) await tap(page.getByRole('button', { name: way }))
    await page
      .getByText(`**** ${account.number.slice(-4)}`)
      .first()
      .waitFor()
    await page.goBack()
  }
})

test('a network that closes while the form is filled in leaves the choice to the user, who reads why', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/withdraw?symbol=USDT' })
  await page.getByLabel('Amount').fill('50')
  const network = page.getByLabel('Network', { exact: true })
  await tap(network)
  await tap(page.getByRole('dialog').getByText('TRC20'))
  await network.getByText('TRC20').waitFor()

  // Only one is left, and it is not the one that the address is for.
  await page.route(/getNetworkF?$/, async route => {
    const response = await route.fetch()
    const answer = (await response.json()) as { result: { network: string }[] }
    const result = answer.result.filter(({ network }) => network === 'ERC20')
    await route.fulfill({ response, json: { ...answer, result } })
  })
  // The page takes this event as a reason to ask for the networks again.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await page.getByText('What was chosen here is no longer available').waitFor()
  // ERC20 isn't put in, although it is the only network left.
  expect(await network.innerText()).toBe('Choose a network')
})
