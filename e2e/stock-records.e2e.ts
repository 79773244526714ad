/*
 * Drives the order and record pages in a browser and holds what they show against the sandbox
 * behind them. The pages come from app.open, while app.sandbox.world gives the tests direct hold
 * of the ledger and of trading, so a test can prepare orders or read frozen money without the
 * page. Figures shown as text are turned into Big before they are added or subtracted, which keeps
 * cents exact.
 */
import Big from 'big.js'
import { expect, test } from 'vitest'
import { shareOf } from '../sandbox/markets/shares.ts'
import { StockTrading } from '../sandbox/stocks/trading.ts'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()
const records = '/pagesA/project/assets/order/orderHistoryUSHK'

test('an order that is cancelled gives its money free, also when the answer was lost', async () => {
  const page = await app.open({ as: lin, at: `${records}?type=hk` })
  const { world } = app.sandbox
  const place = { uid: world.people.byEmail(lin.email)?.uid ?? '', account: 'FUNDS', coin: 'HKD' } as const
  // Both figures have to be read before the cancel, since the check at the end is a difference:
  // what the free balance gained must equal what was frozen.
  const [before, frozen] = [app.balance(lin.email, 'HKD'), world.ledger.frozen(place)]
  const order = page.getByRole('article').filter({ hasText: 'Geely' })
  await order.waitFor()

  // The fault is set before the tap, so that it meets the cancel request. The page then has to
  // find out by itself that the order is gone.
  await app.client().steer('fault', { path: 'cancel', answer: 'drop' })
  await tap(order.getByRole('button', { name: 'Cancel order' }))
  await order.waitFor({ state: 'detached' })
  await page.getByText('You have no open orders').waitFor()
  expect(Number(frozen)).toBeGreaterThan(100)
  expect(app.balance(lin.email, 'HKD').minus(before)).toEqual(frozen)
  expect(Number(world.ledger.frozen(place))).toBe(0)
})

test('what a sale brought in is the same in the fund records, in the statement and in its details', async () => {
  // Takes the first number in a text, with its sign and without thousands commas: "-1,234.50 USD"
  // gives -1234.50. A text without a number counts as 0.
  const figure = (text: string | null) => new Big(/-?[\d,.]+/.exec(text ?? '')?.[0].replaceAll(',', '') ?? 0)
  const page = await app.open({ as: lin, at: records })
  await tap(page.getByRole('tab', { name: 'Fund records' }))
  const sale = page.locator('.row', { hasText: 'Sold' })
  const number = /Order number (\d+)/.exec((await sale.textContent()) ?? '')?.[1] ?? ''
  const rows = await page.locator('.row', { hasText: number }).locator('.end .title').allTextContents()
  // The rows carry signs, so proceeds and deductions add up to what the sale really brought in.
  const earned = rows.reduce((sum, text) => sum.plus(figure(text)), new Big(0))
  expect(rows).toHaveLength(3)
  await page.goto(`${app.sandbox.url}/#/pagesA/project/assets/order/orderHistory?type=STOCK`)
  const movement = page.getByRole('button', { name: 'Sold shares' })
  expect(figure(await movement.locator('.end .title').textContent()).toFixed()).toBe(earned.toFixed())
  await tap(movement)
  await page.getByText('Completed sell').waitFor()
  await page.getByText(number).waitFor()
  const fees = figure(await page.locator('.row', { hasText: 'Total fees' }).locator('dd').textContent())
  // This row holds two values around a dot, and the second is the money: "2 · 140.00" gives 140.
  const amount = figure(
    await page
      .locator('.row', { hasText: '·' })
      .locator('dd')
      .textContent()
      .then(text => text?.split('·')[1] ?? ''),
  )
  expect(amount.minus(fees).toFixed()).toBe(earned.toFixed())
})

test('each part of an order stands in the statement with what it moved, and leads to that and to the whole', async () => {
  const { world } = app.sandbox
  const user = world.people.byEmail(lin.email)!
  const [trading, share] = [new StockTrading(world), shareOf('KO')!]
  const order = trading.open(user, { share, side: 'BUY', shares: new Big(3), limit: new Big(900) })
  // The parts are worth 1 × 70 = 70 and 2 × 70 = 140. The second is expected as 140.01 with its
  // costs, and the whole as 212, which is 2 above the 210 for the shares.
  trading.fill(user, order, new Big(1), new Big(70))
  trading.fill(user, order, new Big(2), new Big(70))
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/order/orderHistory?type=STOCK' })
  await tap(page.getByRole('button', { name: '-140.01 USD' }).first())
  await page.getByText('Completed buy').waitFor()
  await page.locator('.main strong').getByText('140.01').waitFor()
  await page.locator('.row', { hasText: 'Whole order' }).getByText('212 USD').waitFor()
})

test('the order history of the stock account holds past orders of all shares', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/wallet/usAccount' })
  await tap(page.getByRole('button', { name: 'Order history' }))
  await page.getByText('Fully filled').first().waitFor()
})
