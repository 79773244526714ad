/*
 * Trades between bank money and coins in both directions, and checks the outcome against balances
 * and not only against the words on the page. Figures are read before the trade, the page is
 * driven through its confirmation, and the difference is compared with what was promised. The last
 * test stops at the confirmation and checks only the sums shown there.
 */
import { expect, test } from 'vitest'
import { lin, passCheck, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const account = '831000700025'

test('bank money buys coins at the price that was confirmed, once', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/fiatBuySell/buy' })
  const bank = async () => {
    const { result } = await client.call<{ availableBalance: string }[]>('getAccountInfo', { accountNumber: account })
    // Without an account this is NaN, which fails the comparison at the end instead of passing for
    // zero.
    return Number(result[0]?.availableBalance)
  }
  const [coins, money] = [app.balance(lin.email, 'ETH'), await bank()]
  let orders = 0
  page.on('request', request => (orders += Number(request.url().endsWith('/fiatExchangeCoinNew'))))

  await tap(page.getByRole('button', { name: /^ETH/ }))
  await page.getByRole('textbox', { name: 'You pay' }).fill('500')
  const buy = page.getByRole('button', { name: 'Buy ETH' })
  await tap(buy)
  // The amount of coins promised in the dialog is kept as text, because the result page and the
  // change in balance must both match it to the last digit.
  const told = (
    await page
      .getByRole('dialog')
      .getByText(/^0\.\d+ ETH/)
      .textContent()
  )?.trim()
  // Two quick taps stand for an impatient user; the count of requests below must still be one.
  await tapTwice(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  await page.getByRole('heading', { name: 'Bought' }).waitFor()
  await page.getByText(told ?? '').waitFor()
  expect(orders).toBe(1)
  expect(`${app.balance(lin.email, 'ETH').minus(coins).toFixed()} ETH`).toBe(told)
  expect(money - (await bank())).toBeCloseTo(500, 2)
})

test('money that comes in is turned into coins once that is on', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/autoCoin' })
  await tap(page.getByRole('radio', { name: 'USDT' }))
  await tap(page.getByRole('button', { name: 'Turn on' }))
  await page.getByText('incoming money is converted to USDT').waitFor()
  const before = app.balance(lin.email)
  await client.steer('bank-deposit', { user: lin.email, coin: 'USD', amount: 200.5, rail: 'ACH' })
  // The bound leaves room for rate and fee: of 200.5 USD, more than 190 USDT have to arrive.
  expect(app.balance(lin.email).minus(before).toNumber()).toBeGreaterThan(190)
  await tap(page.getByRole('button', { name: 'Turn off' }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Turn off' }))
  await page.getByText('Auto convert is off').waitFor()
})

test('all that can be sold to the bank is sold, for some of the coin is held back meanwhile', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/fiatDAW/fiatBuySell/sell' })
  const before = app.balance(lin.email, 'ETH')
  await tap(page.getByRole('button', { name: /^ETH/ }))
  await tap(page.getByRole('button', { name: 'Max' }))
  await page.getByText('Held back for now').waitFor()
  await tap(page.getByRole('button', { name: 'Sell ETH' }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
  await page.getByRole('heading', { name: 'Sold' }).waitFor()
  await app.client().steer('clock', { move: 10_000 })
  const left = app.balance(lin.email, 'ETH').div(before).toNumber()
  // Max leaves a little behind, but under two percent: with 2 ETH at the start, something above 0
  // and below 0.04 remains.
  expect(left).toBeGreaterThan(0)
  expect(left).toBeLessThan(0.02)
})

test('the older sale tells what is left for an address after the network fee', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/otc/sell?fromCurrency=BTC' })
  await tap(page.getByLabel('They receive'))
  await tap(page.getByRole('dialog').getByRole('radio', { name: /^USDT/ }))
  await page.getByRole('textbox', { name: 'Amount' }).fill('0.001')
  await tap(page.getByRole('button', { name: /^My own wallet/ }))
  await tap(page.getByRole('button', { name: 'Sell BTC' }))
  await passCheck(page, await app.client().signIn(lin), lin.email)
  const dialog = page.getByRole('dialog').filter({ hasText: 'They receive' })
  await dialog.getByText('Network fee').waitFor()
  // The first value is skipped; the next two are what the sale brings and the fee. parseFloat
  // stops at the first character that is no number, so "95.2 USDT" gives 95.2, but a thousands
  // comma would cut the figure short.
  const [, sold = '', fee = ''] = await dialog.locator('dd').allTextContents()
  const arriving = Number.parseFloat(sold) - Number.parseFloat(fee)
  expect(fee).toBe('1 USDT')
  // Rounding to six places and back to a number drops float noise and trailing zeros: 95.2 less 1
  // is looked for as "94.2 USDT".
  await dialog.getByText(`${Number(arriving.toFixed(6))} USDT`, { exact: true }).waitFor()
})
