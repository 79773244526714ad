/*
 * Swaps currencies through the page and checks that the confirmation, the balances and the records
 * agree. A test opens the swap page for a pair, fills one amount and calls slide, which drags the
 * control and hands on to read for the figures in the dialog. These figures are then compared with
 * the balances in the sandbox before and after the confirmation. Faults and settings steered into
 * the sandbox cover expired quotes, refusals and differing forms of answers.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { FundsTransaction } from '../src/money/records/records.ts'
import { lin, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

const open = (maxsymbol: string, nowsymbol: string, prepare?: (page: Page) => Promise<unknown>) =>
  app.open({ as: lin, at: `/pagesA/project/swap/swap?maxsymbol=${maxsymbol}&nowsymbol=${nowsymbol}`, prepare })

/** Slides as a finger does, and gives what the confirmation says. */
async function slide(page: Page) {
  const control = page.getByRole('button', { name: 'Swap', exact: true })
  const dialog = page.getByRole('dialog')
  // A dialog left from an earlier swap must be gone first, or read could take its old figures for
  // the new ones.
  await dialog.waitFor({ state: 'detached' })
  // The control stays disabled until the page is ready to swap, and a drag before that would lead
  // nowhere.
  await expect.poll(() => control.getAttribute('aria-disabled')).toBe('false')
  const { x, y, width, height } = (await control.boundingBox())!
  // The drag begins 20 pixels inside the left edge and ends 10 before the right one. The steps in
  // between produce several move events, as a real finger would.
  await page.mouse.move(x + 20, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(x + width - 10, y + height / 2, { steps: 4 })
  await page.mouse.up()
  return read(page)
}

/**
 * Rows are found by a text they contain. The price row has no fixed label, so the equals sign of a
 * rate such as "1 BTC = $50,000.00" serves to find it.
 */
async function read(page: Page) {
  const dialog = page.getByRole('dialog')
  const row = async (label: string) =>
    (await dialog.locator('dl > div', { hasText: label }).locator('dd').textContent())?.trim()
  return {
    dialog,
    received: await dialog.locator('strong').textContent(),
    paid: await row('You pay'),
    price: await row(' = '),
  }
}

/**
 * Keeps digits and points alone: "$8,450.75" gives 8450.75. A minus sign is lost, which suits the
 * amounts of the confirmation, and a missing text gives NaN.
 */
const figure = (text?: string | null) => Number(text?.replace(/[^\d.]/g, ''))

test('what is swapped and swapped back stands in balance, records and total as it was confirmed', async () => {
  const client = await app.client().signIn(lin)
  await client.steer('freeze-prices')
  const total = async () => (await client.call<{ amount: number }>('amount', { assetType: 0 })).result.amount
  // The starting values must be taken before the swap, as all later checks on balances and total
  // are differences from them.
  const [dollars, coins, worth] = [app.balance(lin.email), app.balance(lin.email, 'BTC'), await total()]
  const page = await open('USDT', 'BTC')

  await page.getByLabel('From', { exact: true }).fill('250.5')
  const { dialog, received, paid, price } = await slide(page)
  expect(paid).toBe('250.5 USDT')
  // Two taps in a row must still make one swap. A second one would take 501 USDT instead of the
  // 250.5 checked below.
  await tapTwice(dialog.getByRole('button', { name: 'Confirm' }))
  await page
    .locator('.main', { hasText: 'You received' })
    .getByText(received?.trim() ?? '')
    .waitFor()
  expect(await page.locator('dl > div', { hasText: ' = ' }).last().locator('dd').innerText()).toBe(price)
  const bought = figure(received)
  expect(dollars.minus(app.balance(lin.email)).toNumber()).toBe(250.5)
  expect(app.balance(lin.email, 'BTC').minus(coins).toNumber()).toBe(bought)
  // With prices frozen, a swap moves worth from one coin to the other, so the total has to stay
  // the same to within 0.05.
  expect(await total()).toBeCloseTo(worth, 1)
  const { data } = (
    await client.call<{ data: FundsTransaction[] }>('searchFundsTransactionList', { showType: 'FLASH' })
  ).result
  // One swap leaves two records, one for each coin. Both sides are sorted, so it doesn't matter
  // which of the two comes first.
  expect(
    data
      .slice(0, 2)
      .map(({ coinSymbol, amount }) => `${amount} ${coinSymbol}`)
      .toSorted(),
  ).toEqual([`-250.5 USDT`, `${app.balance(lin.email, 'BTC').minus(coins).toFixed()} BTC`].toSorted())

  await tap(page.getByRole('button', { name: 'Done' }))
  await tap(page.getByRole('button', { name: 'Swap the other way round' }))
  // This time the amount to receive is fixed and the one to pay follows from it. Since 250.5 went
  // out and 250 come back, 0.5 USDT must be missing at the end.
  await page.getByLabel('To', { exact: true }).fill('250')
  const back = await slide(page)
  expect(back.received?.trim()).toBe('250 USDT')
  await tap(back.dialog.getByRole('button', { name: 'Confirm' }))
  await page.locator('.main', { hasText: 'You received' }).getByText('250 USDT').waitFor()
  expect(dollars.minus(app.balance(lin.email)).toNumber()).toBe(0.5)
  expect(app.balance(lin.email, 'BTC').minus(coins).toNumber()).toBeCloseTo(bought - figure(back.paid), 8)
})

test('a quote that runs out on the confirmation is not sent, and gives way to a new one', async () => {
  // The clock of the page is replaced while it is being prepared, so that the test can later move
  // time forward without waiting.
  const page = await open('USD', 'USDT', page => page.clock.install())
  let sent = 0
  // True counts as 1 and false as 0, so sent grows by one with each order that leaves the page.
  page.on('request', request => (sent += Number(request.url().endsWith('/addOrder'))))
  await page.getByRole('radio', { name: /Bank account · Savings/ }).waitFor()
  await tap(page.getByRole('button', { name: 'Max' }))
  const { dialog, paid } = await slide(page)
  expect(paid).toBe('$8,450.75')
  await page.clock.fastForward(31_000)
  await dialog.getByRole('heading', { name: 'Quote expired' }).waitFor()
  await tap(dialog.getByRole('button', { name: 'Get new rate' }))

  const next = await read(page)
  // The expired quote must have sent nothing, and the new one must still be for the full amount
  // chosen with Max.
  expect([sent, next.paid]).toEqual([0, paid])
  await tap(next.dialog.getByRole('button', { name: 'Confirm' }))
  await page.getByText('Swap complete').waitFor()
  const [account] = (await (await app.client().signIn(lin)).call<{ balance: string }[]>('getAccountInfo')).result
  // One order went out, and it emptied the account, whose balance comes back as a string.
  expect([sent, account?.balance]).toEqual([1, '0'])
})

test('who has to read the risk disclosure first can read it, and one question too many locks nothing', async () => {
  const client = app.client()
  // The refusal is for one request alone, so the page has to ask again by itself before slide
  // finds the control enabled.
  await client.steer('fault', { path: 'coinPair', code: 429, msg: 'Too many requests', count: 1 })
  const page = await open('USDT', 'BTC')
  await page.getByLabel('From', { exact: true }).fill('50')
  const { dialog } = await slide(page)
  await client.steer('fault', { path: 'addOrder', code: 14300, msg: '', count: 1 })
  await tap(dialog.getByRole('button', { name: 'Confirm' }))
  await page.getByRole('heading', { name: 'Risk disclosure' }).waitFor()
})

test.each([
  ['usual', 'several'],
  ['texts', 'none'],
  ['numbers', 'third'],
  ['least', 'turned'],
])('in the manner "%s", with %s pairs, as much is paid and received as was confirmed', async (manner, pairs) => {
  const client = app.client()
  await client.steer('freeze-prices')
  await client.steer('price', { symbol: 'BTC', price: 50_000 })
  await client.steer('manner', { name: manner })
  await client.steer('pairs', { name: pairs })
  const coins = app.balance(lin.email, 'BTC')
  const page = await open('USD', 'BTC')
  await page.getByText('1 BTC = $50,000.00').waitFor()
  await page.getByLabel('From', { exact: true }).fill('100')
  const { dialog, received, paid } = await slide(page)
  // At 50,000 dollars for a coin, 100 dollars buy 100 / 50,000 = 0.002 BTC. The result must be the
  // same for each manner and set of pairs.
  expect([received?.trim(), paid]).toEqual(['0.002 BTC', '$100.00'])
  await tap(dialog.getByRole('button', { name: 'Confirm' }))
  await page.getByText('Swap complete').waitFor()
  expect(app.balance(lin.email, 'BTC').minus(coins).toFixed()).toBe('0.002')
})
