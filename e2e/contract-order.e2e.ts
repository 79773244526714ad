import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { placeOf } from '../sandbox/contracts/state.ts'
import type { ContractOrder } from '../src/trading/contracts/records.ts'
import { lin, newcomer, nextAnswer, settle, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

let page: Page
let sent = 0

const spendable = () =>
  app.sandbox.world.ledger
    .available({
      uid: app.sandbox.world.people.byEmail(lin.email)?.uid ?? '',
      account: 'CONTRACT',
      coin: 'USDT',
    })
    .toNumber()
const quantity = () => page.getByRole('textbox', { name: 'Quantity' })
const confirm = () => page.getByRole('dialog').getByRole('button', { name: 'Confirm' })

beforeEach(async () => {
  await app.client().steer('freeze-prices')
  await app.client().steer('price', { symbol: 'BTC', price: 96_000 })
  page = await app.open({ as: lin, at: '/pagesA/project/trade/index' })
  sent = 0
  page.on('request', request => (sent += Number(request.url().endsWith('/createOrder'))))
})

test('a position takes its margin from the balance, once and as it was confirmed', async () => {
  const before = spendable()
  await quantity().fill('1000')
  await tap(page.getByRole('button', { name: 'Open short' }))
  const sheet = page.getByRole('dialog')
  await sheet.getByText('Open Short · BTCUSDT Perp').waitFor()
  // Contracts are whole: a thousand reaches for ten of them.
  await sheet.getByText('960.00 USDT').waitFor()
  await sheet.getByText('96.00 USDT').waitFor()
  await sheet.getByText('≈ 0.48 USDT').waitFor()
  await tapTwice(confirm())
  await page.getByText('Order placed').waitFor()
  expect([(before - spendable()).toFixed(2), sent]).toEqual(['96.48', 1])
  const left = spendable().toLocaleString('en-US', { maximumFractionDigits: 2, minimumFractionDigits: 2 })
  await page.getByRole('button', { name: `Available ${left.slice(0, -1)}` }).waitFor()
  expect(await quantity().inputValue()).toBe('')
})

test('whoever confirms after the price has moved reads and pays what the order costs now', async () => {
  const before = spendable()
  await quantity().fill('1000')
  await tap(page.getByRole('button', { name: 'Open Long' }))
  await page.getByRole('dialog').getByText('96.00 USDT').waitFor()
  await app.client().steer('price', { symbol: 'BTC', price: 99_000 })
  await page.getByRole('dialog').getByText('99.00 USDT').waitFor()
  await tap(confirm())
  await page.getByText('Order placed').waitFor()
  expect([(before - spendable()).toFixed(1), sent]).toEqual(['99.5', 1])
})

test('an order whose answer was lost reads unknown, and is not sent again', async () => {
  const before = spendable()
  await app.client().steer('fault', { path: 'createOrder', answer: 'drop' })
  await quantity().fill('500')
  await tap(page.getByRole('button', { name: 'Open long' }))
  await tap(confirm())
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'See positions' }))
  await expect.poll(() => quantity().inputValue()).toBe('')
  expect([sent, before - spendable() > 40]).toEqual([1, true])
})

test('what an open order held can be ordered with as soon as that is cancelled', async () => {
  const available = (amount: number) => {
    const text = (Math.floor(amount * 100) / 100).toLocaleString('en-US', { minimumFractionDigits: 2 })
    return page.getByRole('button', { name: `Available ${text} USDT` })
  }
  const before = spendable()
  await tap(page.getByRole('button', { name: 'Market', exact: true }))
  await tap(page.getByRole('radio', { name: 'Limit order' }))
  await page.getByRole('textbox', { name: 'Price' }).fill('80000')
  await quantity().fill('10000')
  await tap(page.getByRole('button', { name: 'Open long' }))
  await tap(confirm())
  await page.getByText('Order placed').waitFor()
  await available(spendable()).waitFor()
  await tap(page.getByRole('button', { name: 'Cancel order' }))
  await available(before).waitFor()
})

test('another contract is ordered by its own price and limits, while frames and answers of the former pour in', async () => {
  await quantity().fill('500')
  await app.client().steer('fault', { path: 'getContractSymbol', delay: 1500, count: 1 })
  const answer = nextAnswer(page, 'getContractSymbol')
  await page.reload()
  await quantity().fill('500')
  const trade = { id: 1, price: 123_456, side: 'BUY', vol: 1, ds: '' }
  const flood = setInterval(() => {
    for (let count = 0; count < 5; count++) {
      app.sandbox.world.publish('market_e_btcusdt_trade_ticker', { tick: { id: 1, data: [trade] } })
    }
  }, 1)
  try {
    await tap(page.getByRole('button', { name: /^BTCUSDT/ }).first())
    await tap(page.getByRole('dialog').getByRole('button', { name: 'ETHUSDT', exact: true }))
    await page
      .getByRole('button', { name: /^ETHUSDT/ })
      .first()
      .waitFor()
    expect(await quantity().inputValue()).toBe('')

    await tap(page.getByRole('button', { name: 'Market', exact: true }))
    await tap(page.getByRole('radio', { name: 'Limit order' }))
    const price = page.getByRole('textbox', { name: 'Price' })
    await expect.poll(async () => (await price.inputValue()).length).toBeGreaterThan(3)
    await answer
    await settle(page)
    await quantity().pressSequentially('1000')
    expect(await quantity().inputValue()).toBe('1000')
    await tap(page.getByRole('button', { name: 'Open long' }))
    await page.getByText('Open Long · ETHUSDT Perp').waitFor()
    await tap(confirm())
    await page.getByText('Order placed').waitFor()
  } finally {
    clearInterval(flood)
  }
  const client = await app.client().signIn(lin)
  const { result } = await client.call<{ data: ContractOrder[] }>('delegatingOrder', { pageNum: 1, pageSize: 9 })
  const { result: past } = await client.call<{ data: ContractOrder[] }>('historyOrder', { pageNum: 1, pageSize: 1 })
  const [order] = [...result.data, ...past.data]
  expect(order).toMatchObject({ contractName: 'E-ETH-USDT', type: 1 })
  const worth = Number(order!.volume) * Number(order!.multiplier) * Number(order!.price)
  expect(Math.abs(worth - 1000)).toBeLessThan(100)
  expect(Number(order!.price)).toBeLessThan(20_000)
})

test('who chooses a share on the slider that is too small for an order finds the slider where it was', async () => {
  const { world } = app.sandbox
  world.ledger.book([{ ...placeOf(world.people.byEmail(newcomer.email)!), amount: 3 }], { kind: 'deposit' })
  page = await app.open({ as: newcomer, at: '/pagesA/project/trade/index', height: 568 })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.getByRole('button', { name: 'Open long' }).waitFor()
  const slider = page.getByRole('slider')
  await slider.focus()
  const before = (await slider.boundingBox())!.y
  await slider.press('ArrowRight')
  await page.getByText('1%', { exact: true }).waitFor()
  await settle(page)
  expect((await slider.boundingBox())!.y).toBe(before)
})
