import { expect, test } from 'vitest'
import { lin, nextTap, useApp } from './harness.ts'

const app = useApp()
const account = '831000700025'

test('bank money buys coins at the price that was confirmed, once', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/fiatBuySell/buy' })
  const bank = async () => {
    const { result } = await client.call<{ availableBalance: string }[]>('getAccountInfo', { accountNumber: account })
    return Number(result[0]?.availableBalance)
  }
  const [coins, money] = [app.balance(lin.email, 'ETH'), await bank()]
  let orders = 0
  page.on('request', request => (orders += Number(request.url().endsWith('/fiatExchangeCoinNew'))))

  await page.getByRole('button', { name: /^ETH/ }).click()
  await page.getByRole('textbox', { name: 'You pay' }).fill('500')
  const buy = page.getByRole('button', { name: 'Buy ETH' })
  await buy.click()
  const told = (
    await page
      .getByRole('dialog')
      .getByText(/^0\.\d+ ETH/)
      .textContent()
  )?.trim()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).dblclick()
  await page.getByRole('heading', { name: 'Bought' }).waitFor()
  await page.getByText(told ?? '').waitFor()
  expect(orders).toBe(1)
  expect(`${app.balance(lin.email, 'ETH').minus(coins).toFixed()} ETH`).toBe(told)
  expect(money - (await bank())).toBeCloseTo(500, 2)
})

test('money that comes in is turned into coins once that is on', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/autoCoin' })
  await page.getByRole('radio', { name: 'USDT' }).click()
  await page.getByRole('button', { name: 'Turn on' }).click()
  await page.getByText('incoming money is turned into USDT').waitFor()
  const before = app.balance(lin.email)
  await client.steer('bank-deposit', { user: lin.email, coin: 'USD', amount: 200.5, rail: 'ACH' })
  expect(app.balance(lin.email).minus(before).toNumber()).toBeGreaterThan(190)
  await nextTap(page)
  await page.getByRole('button', { name: 'Turn off' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Turn off' }).click()
  await page.getByText('Auto convert is off').waitFor()
})
