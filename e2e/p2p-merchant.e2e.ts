import { expect, test } from 'vitest'
import { friend, lin, nextTap, useApp } from './harness.ts'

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
  await page.getByRole('button', { name: 'Post buy/sell information' }).click()

  await page.getByRole('button', { name: 'Post sell information' }).click()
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
