import { expect, test } from 'vitest'
import { friend, lin, newcomer, nextTap, useApp } from './harness.ts'

const app = useApp()

test('a new merchant sets the deposit aside once, and publishes an offer at the typed price', async () => {
  const before = app.balance(lin.email)
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/merchant/apply' })
  await page.getByText('500 USDT').waitFor()
  await page.getByRole('button', { name: 'Apply Now' }).click()
  const dialog = page.getByRole('dialog')
  await dialog.getByText('I agree to the merchant agreement').click()
  await nextTap(page)
  await dialog.getByRole('button', { name: 'Confirm freeze' }).dblclick()
  await page.getByText('Your application is under review').waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(500)
  await page.getByRole('heading', { name: 'You are now a P2P merchant' }).waitFor()
  await page.getByRole('button', { name: 'Post an offer', exact: true }).click()

  await page.getByRole('button', { name: 'Post an offer to sell' }).click()
  await page.getByLabel('Sell rate').fill('7.55')
  await page.getByLabel('Total sell').fill('100')
  await page.getByRole('checkbox', { name: 'Bank card payment' }).click()
  await nextTap(page)
  await page.getByRole('button', { name: 'Publish the offer' }).click()
  await page.getByText('sell 100 USDT at 7.55 CNY').waitFor()
  await page.getByRole('button', { name: /Send|Get/ }).click()
  await page.getByLabel(/Code/).fill((await app.mailedCode(lin.email)) ?? '')
  await page.getByRole('button', { name: 'Confirm', exact: true }).click()
  await page.getByRole('heading', { name: 'Your offer to sell is on the market' }).waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(600)

  const mara = await app.open({ as: friend, at: '/pagesA/project/C2C/index' })
  await mara.getByText('¥7.55').waitFor()
})

test('nothing typed for one way of payment is saved for another', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/progress/add' })
  await page.getByLabel('WeChat Account').fill('lin-wechat')
  await page.getByLabel('Payment Methods').click()
  await page.getByRole('radio', { name: 'Alipay' }).click()
  expect(await page.getByLabel('Alipay Account').inputValue()).toBe('')
})

test('a picture that is on its way for one account keeps no other from being saved', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/progress/add' })
  await page.route('**/oss/**', () => {})
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: /WeChat Payment QR code/ }).click()
  await (await chooser).setFiles({ name: 'code.png', mimeType: 'image/png', buffer: Buffer.from('code') })
  await page.getByLabel('Payment Methods').click()
  await page.getByRole('radio', { name: 'Bank card' }).click()
  await page.getByRole('checkbox').click()
  await page.getByRole('button', { name: 'Save', exact: true }).click()
  await page.getByRole('heading', { name: 'Please reconfirm' }).waitFor()
})

test.each([
  ['order/appeal-success', 'tab', 'Unfinished'],
  ['merchant/publish-success', 'button', 'Post an offer to sell'],
  ['ban/index', 'button', 'Post an offer to sell'],
  ['merchant/apply-success', 'heading', 'You are not a merchant'],
] as const)('a link to %s tells of nothing that has not happened', async (path, role, name) => {
  const page = await app.open({ as: newcomer, at: `/pagesA/project/C2C/${path}` })
  await page.getByRole(role, { name }).waitFor()
})
