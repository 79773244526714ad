/*
 * Buys and sells BTC through the browser and compares what the screens say with the sandbox's
 * balances, its records and the requests that were sent. Before each test a client signs in, the
 * buy form opens and the order count goes back to zero. The client then steers prices, quotes and
 * faults behind the page's back, while the page is tapped as a user would. Tests about selling
 * open a page of their own.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { Client } from '../sandbox/client.ts'
import { hurry, lin, settle, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const folder = '/pages/project/currencyExchange'

let page: Page
let client: Client
let orders = 0

const balanceOf = (coin: string) => app.balance(lin.email, coin)
/**
 * Without `exact`, a name would also match as part of a longer one; Playwright ignores the option
 * when the name is a regular expression.
 */
const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true })

/**
 * Taps the keypad on the screen once per character, in order: "250.5" becomes 2, 5, 0, the point
 * and 5.
 */
async function enter(amount: string) {
  for (const key of amount) await tap(button(key))
}
/** What a line of the sheet or page on top says. */
const line = (label: string) =>
  page.getByText(label, { exact: true }).last().locator('xpath=following-sibling::*').first().innerText()

beforeEach(async () => {
  client = await new Client(app.sandbox.url).signIn(lin)
  page = await app.open({ as: lin, at: `${folder}/buy?symbol=BTC` })
  orders = 0
  // `Number` turns true into 1 and false into 0, so the sum grows only with requests to that path.
  // The listener hangs on the page object and therefore goes on counting after a reload.
  page.on('request', request => (orders += Number(request.url().endsWith('/addOrder'))))
})

test('what is bought is what was confirmed: in the order, the balances, the records and the receipt', async () => {
  const before = [balanceOf('USD'), balanceOf('BTC')] as const
  const total = async () => (await client.call<{ amount: number }>('amount', { assetType: 0 })).result.amount
  // Prices must stand still before `worth` is taken, or a move in the market would show up as a
  // difference in the total at the end.
  await client.steer('freeze-prices')
  const worth = await total()
  await enter('250.5')
  await tap(button('Buy for $250.50'))
  const bought = (await page.getByText('You buy').locator('xpath=following-sibling::strong').innerText()).trim()
  expect(await line('Total')).toBe('$250.50')
  // Two taps must still make one order, which the count of 1 below proves.
  await tapTwice(button('Confirm'))

  await page.getByRole('heading', { name: 'Transaction complete' }).waitFor()
  expect([await line('You bought'), await line('Total cost')]).toEqual([bought, '$250.50'])
  const coins = balanceOf('BTC').minus(before[1]).toFixed()
  expect([`${coins} BTC`, before[0].minus(balanceOf('USD')).toFixed(), orders]).toEqual([bought, '250.5', 1])
  const { result } = await client.call<{ data: { amount: string }[] }>('searchFundsTransactionList', { pageSize: 2 })
  // The records may come in either order. Sorted as text, the minus sign comes before the digits,
  // so the dollars paid come first and the coins second.
  expect(result.data.map(({ amount }) => amount).toSorted()).toEqual(['-250.5', coins])
  // A precision of 1 allows a difference below 0.05, enough for rounding but not for a purchase
  // that is booked on one side.
  expect(await total()).toBeCloseTo(worth, 1)
})

test('a quote that runs out on the confirmation is asked anew and shown before anything is sent', async () => {
  // The reload after this lets the page start under the held clock, so that its timers obey the
  // jump of 31 seconds below.
  await page.clock.install()
  await page.reload()
  await enter('100')
  await tap(button('Buy for $100.00'))
  const bought = () => page.getByText('You buy').locator('xpath=following-sibling::strong').innerText()
  const first = await bought()
  // The price has to change before the quote runs out; otherwise the new quote could equal the
  // first and the poll would wait in vain.
  await client.steer('price', { symbol: 'BTC', jump: 5 })
  await page.clock.fastForward(31_000)
  await expect.poll(bought).not.toBe(first)
  // Getting a new quote must not send the order; that takes the tap on "Confirm" further down.
  expect(orders).toBe(0)
  await page.getByText('The price has changed').waitFor()
  const second = await bought()
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: 'Transaction complete' }).waitFor()
  expect([await line('You bought'), orders]).toEqual([second, 1])
})

test('a target is reckoned from the newest price, and needs no quote', async () => {
  const before = balanceOf('USD')
  await enter('50')
  await page.getByText(/≈ 0\.\d+ BTC/).waitFor()
  // The page has already worked out an amount at the older price. The sheet must now start from
  // 50,000, so its choice of 5% less reads 47,500.
  await client.steer('price', { symbol: 'BTC', price: 50_000 })
  await client.steer('freeze-prices')
  await client.steer('refuse-quotes', { count: 99 })
  await tap(button('Current price'))
  const sheet = page.getByRole('dialog')
  await sheet.getByText('$50,000.00').waitFor()
  await tap(sheet.getByRole('button', { name: '$47,500.00' }))
  await tap(button('Buy for $50.00'))
  expect(await line('Target price')).toBe('$47,500.00')
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: 'Order placed' }).waitFor()
  // Placing the order moves no dollars and sends nothing to `addOrder`, hence '0' and 0.
  expect([before.minus(balanceOf('USD')).toFixed(), orders]).toEqual(['0', 0])
  // Lifts the refusal, so that it can't reach into a test that runs later in the same sandbox.
  await client.steer('refuse-quotes', { count: 0 })
})

test('an order whose answer is lost reads unknown, and is not sent again', async () => {
  const before = balanceOf('USD')
  await app.client().steer('fault', { path: 'addOrder', answer: 'drop' })
  await enter('50')
  await tap(button('Buy for $50.00'))
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  // The order did arrive, as the 50 dollars that left the balance show. Sending it again would buy
  // twice, so the count must stay at 1.
  expect([before.minus(balanceOf('USD')).toFixed(), orders]).toEqual(['50', 1])
})

test('a sale is made of what the page before it said, and never of a link', async () => {
  const before = balanceOf('BTC')
  // The link names a coin and an amount of 1, yet the page must offer nothing to confirm.
  page = await app.open({ as: lin, at: `${folder}/sell-confirm?coinSymbol=BTC&amount=1&rfqRequestJson=%7B%7D` })
  await page.getByRole('heading', { name: "There's nothing to confirm" }).waitFor()

  page = await app.open({ as: lin, at: `${folder}/sell?symbol=BTC` })
  await enter('50')
  await tap(button('Continue'))
  await page.getByText('You sell').waitFor()
  expect(await line('Total')).toBe('$50.00')
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: 'Transaction complete' }).waitFor()
  // What was sold is worked out from the balance, not read from the screen, so the receipt and the
  // order page are both held against the ledger.
  const sold = `${before.minus(balanceOf('BTC')).toFixed()} BTC`
  expect([await line('You received'), await line('You sold')]).toEqual(['$50.00', sold])
  await tap(button('View order'))
  await page.getByRole('heading', { name: 'Sold BTC' }).waitFor()
  await page.getByText(sold).waitFor()
  // The form would offer to sell the same again.
  await page.goBack()
  // The lookahead refuses an address with "sell" anywhere after "currencyExchange", which rules
  // out the form and its confirmation alike.
  await page.waitForURL(/currencyExchange(?!.*sell)/)
})

test('a tap that comes before the sale at a target could be read sells nothing', async () => {
  const sent: string[] = []
  page = await app.open({ as: lin, at: `${folder}/sell?symbol=BTC` })
  page.on('request', request => request.url().endsWith('subscription/add') && sent.push(request.url()))
  await enter('50')
  await tap(button('Current price'))
  await tap(page.getByRole('dialog').getByRole('button', { name: '+5%' }))
  await hurry(page, 'Confirm')
  await tap(button('Continue'))
  // The early tap must have happened first; until then an empty list of requests would prove
  // nothing.
  await page.locator('[data-hurried]').waitFor()
  await settle(page)
  expect(sent).toEqual([])
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: 'Order placed' }).waitFor()
  // The same button works once it is tapped in its own time, so the early tap was ignored and the
  // order wasn't blocked for good.
  expect(sent).toHaveLength(1)
})

// Each row has an amount of its own, 51 to 54, so the text at the end, such as "$51.00 · Once · at
// $47,500.00", can't be that of another row's order.
test.each([
  ['usual', 'none', '51'],
  ['texts', 'several', '52'],
  ['numbers', 'third', '53'],
  ['least', 'turned', '54'],
])('in the manner "%s", with %s pairs, an order waits for the price that was chosen', async (manner, pairs, amount) => {
  await client.steer('freeze-prices')
  await client.steer('price', { symbol: 'BTC', price: 50_000 })
  await client.steer('manner', { name: manner })
  await client.steer('pairs', { name: pairs })
  page = await app.open({ as: lin, at: `${folder}/buy?symbol=BTC` })
  const before = [balanceOf('USD').toFixed(), balanceOf('BTC').toFixed()]
  await enter(amount)
  await tap(button('Current price'))
  await tap(page.getByRole('dialog').getByRole('button', { name: '$47,500.00' }))
  await tap(button(`Buy for $${amount}.00`))
  await tap(button('Confirm'))
  await page.getByRole('heading', { name: 'Order placed' }).waitFor()
  await client.steer('clock', { move: 2000 })
  // The price is frozen at 50,000, above the target of 47,500, so time passing must not fill the
  // order. The balances are compared as text, taken before the order was placed.
  expect([balanceOf('USD').toFixed(), balanceOf('BTC').toFixed()]).toEqual(before)
  await tap(button('View order'))
  await page.getByText(`$${amount}.00 · Once · at $47,500.00`).waitFor()
})
