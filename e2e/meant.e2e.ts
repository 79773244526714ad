import { expect, test } from 'vitest'
import { openBankAccount } from '../sandbox/bank/accounts.ts'
import { lin, nextTap, useApp } from './harness.ts'

const app = useApp()

test('whatever is tapped on an account that the bank tells of late is about that account', async () => {
  const user = app.sandbox.world.people.byEmail(lin.email)!
  const account = openBankAccount(app.sandbox.world, user, 'EUR', 'Holiday')
  await app.client().steer('fault', { path: 'getAccountInfo', delay: 1500, count: 1 })
  const address = `/pagesA/project/fiatDAW/fiatAccount?accountNumber=${account.number}`
  const page = await app.open({ as: lin, at: address })
  const tile = (name: string) => page.locator(`#quick_item_${name}`)
  await tile('in').waitFor()
  await page.locator('[id^=quick_item_]').evaluateAll(tiles => tiles.forEach(tile => (tile as HTMLElement).click()))
  await page.getByRole('button', { name: 'Holiday' }).waitFor()
  expect(page.url()).toContain(address)
  expect(await page.getByRole('dialog').count()).toBe(0)

  for (const [name, way] of [['transfer'], ['in', 'From another bank'], ['out', 'To your Funding Account']]) {
    await nextTap(page)
    await tile(name!).click()
    if (way) await page.getByRole('button', { name: way }).click()
    await page
      .getByText(`**** ${account.number.slice(-4)}`)
      .first()
      .waitFor()
    await page.goBack()
  }
})
