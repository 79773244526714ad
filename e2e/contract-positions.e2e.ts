import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import { deskOf, placeOf } from '../sandbox/contracts/state.ts'
import { contracts } from '../sandbox/markets/contracts.ts'
import { friend, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const at = '/pagesA/project/trade/index'
const mara = () => app.sandbox.world.people.byEmail(friend.email)!
const volumes = () => deskOf(mara()).positions.map(({ contract, volume }) => [contract.coin.code, Number(volume)])
const balance = () => Number(app.sandbox.world.ledger.balance(placeOf(mara())))
const card = (page: Page, symbol: string) => page.locator('article', { hasText: symbol })

async function open(coin: string, volume: string, leverageLevel = 10): Promise<void> {
  const client = await app.client().signIn(friend)
  const contractSymbolId = contracts.find(({ coin: { code } }) => code === coin)!.id
  const order = { price: '', orderVolumeType: 'CONTRACT', volume, leverageLevel, orderType: 2, side: 'BUY' }
  expect((await client.call('createOrder', { ...order, contractSymbolId })).code).toBe(200)
}

beforeEach(async () => {
  await app.client().steer('reset')
  await app.client().steer('freeze-prices')
  await app.client().steer('price', { symbol: 'BTC', price: 100_000 })
  app.sandbox.world.ledger.book([{ ...placeOf(mara()), amount: 5000 }], { kind: 'deposit' })
})

test('where the network blocks the live feed, a position shows and goes half a minute later at the latest', async () => {
  async function prepare(page: Page): Promise<void> {
    await page.clock.install()
    // The connection lives in a worker of its own, and this one never opens it.
    await page.route(/feed\.worker/, route => route.fulfill({ contentType: 'text/javascript', body: '' }))
  }
  const page = await app.open({ as: friend, at, prepare })
  await page.getByText(/positions? .*will appear here/i).waitFor()
  await open('BTC', '100')
  await page.clock.fastForward(15_000)
  expect(await card(page, 'BTCUSDT').count()).toBe(0)
  await page.clock.fastForward(15_000)
  await card(page, 'BTCUSDT').waitFor()
  await app.client().steer('price', { symbol: 'BTC', price: 50_000 })
  await expect.poll(volumes).toEqual([])
  await page.clock.fastForward(30_000)
  await card(page, 'BTCUSDT').waitFor({ state: 'detached' })
})

test('a stop closes the position at its price, and screen, bills and balance agree', async () => {
  await open('BTC', '100')
  const page = await app.open({ as: friend, at })
  await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'TP/SL' }))
  const sheet = page.getByRole('dialog')
  const stop = sheet.getByLabel('Trigger price').last()
  await stop.fill('100500')
  await sheet.getByText('must be lower than the market price').waitFor()
  await stop.fill('99000')
  await tap(sheet.getByRole('button', { name: 'Confirm' }))
  await card(page, 'BTCUSDT').getByText('99,000').waitFor()

  await app.client().steer('price', { symbol: 'BTC', price: 98_900 })
  await page.getByText('Your Position will appear here').waitFor()
  const { bills, closed } = deskOf(mara())
  expect(bills.reduce((sum, { size }) => sum + Number(size), 5000)).toBeCloseTo(balance(), 5)
  expect(Number(closed[0]!.realizedPnl)).toBeCloseTo(balance() - 5000, 5)
})

test('a part is closed as it was confirmed, once, and a lost answer is not sent again', async () => {
  await open('BTC', '100')
  const page = await app.open({ as: friend, at })
  const close = async (share: string) => {
    await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'Close', exact: true }))
    await page.getByRole('slider', { name: 'Share of the position' }).press('End')
    for (const key of share.split(' ')) await page.getByRole('slider', { name: 'Share of the position' }).press(key)
    await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
    await tapTwice(page.getByRole('button', { name: 'Confirm close' }))
  }
  await close('PageDown PageDown PageDown PageDown PageDown')
  await page.getByText('Your order to close is placed').waitFor()
  expect(volumes()).toEqual([['BTC', 50]])

  await app.client().steer('fault', { path: 'closePosition', answer: 'drop' })
  await close('PageDown')
  await page.getByText("We don't know yet").waitFor()
  await tap(page.getByRole('button', { name: 'See positions' }))
  await card(page, 'BTCUSDT')
    .getByText(/^Size 5\d\d(\.\d+)? USDT/)
    .waitFor()
  expect(volumes()).toEqual([['BTC', 5]])
})

test('a stop that liquidation has overtaken says so, and can be taken away', async () => {
  await open('BTC', '100')
  const client = await app.client().signIn(friend)
  const { id: positionId } = deskOf(mara()).positions[0]!
  const stop = { positionId, stopLossPrice: '92000', takeProfitPrice: '', price: '', volume: '100' }
  expect((await client.call('otoPosition', stop)).code).toBe(200)
  const page = await app.open({ as: friend, at })
  await card(page, 'BTCUSDT').getByText('92,000').waitFor()
  expect(await page.getByText('Your stop comes too late').count()).toBe(0)
  await open('BTC', '900', 100)
  await page.getByText('Your stop comes too late').waitFor()

  await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'TP/SL' }))
  await tap(page.getByRole('button', { name: 'Remove take-profit and stop-loss' }))
  await tap(page.getByRole('button', { name: 'Remove', exact: true }))
  await card(page, 'BTCUSDT').getByText('92,000').waitFor({ state: 'detached' })
  expect(deskOf(mara()).positions.map(({ protection }) => protection)).toEqual([undefined])
})

test('no card moves under a finger, and a list that has just changed asks who wished not to be asked', async () => {
  await open('BTC', '20')
  const page = await app.open({
    as: friend,
    at,
    prepare: page => page.addInitScript("localStorage.allCloseNoTip = 'true'"),
  })
  await card(page, 'BTCUSDT').waitFor()
  // The tap comes in the moment in which another position appears.
  await page.evaluate(() => {
    const observer = new MutationObserver(() => {
      const [first, second] = document.querySelectorAll('article')
      if (!second?.textContent?.includes('ETHUSDT')) return
      observer.disconnect()
      const buttons = [...(first?.querySelectorAll('button') ?? [])]
      const close = buttons.find(({ textContent }) => textContent?.includes('Close now'))
      close?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    })
    observer.observe(document.body, { childList: true, subtree: true })
  })
  await open('ETH', '20')
  await tap(
    page.getByRole('dialog', { name: 'Close your BTCUSDT position now?' }).getByRole('button', { name: 'Back' }),
  )
  expect(volumes()).toEqual([
    ['ETH', 20],
    ['BTC', 20],
  ])
  // By then the list could be read.
  await page.waitForTimeout(800)
  await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'Close now' }))
  await card(page, 'BTCUSDT').waitFor({ state: 'detached' })
  expect(volumes()).toEqual([['ETH', 20]])
})

test('whoever taps again when a position has been closed at once is asked about the next one', async () => {
  await open('BTC', '20')
  await open('ETH', '20')
  const page = await app.open({
    as: friend,
    at,
    prepare: page => page.addInitScript("localStorage.allCloseNoTip = 'true'"),
  })
  await card(page, 'BTCUSDT').waitFor()
  await page.waitForTimeout(800)
  // The list has changed long before the loading sign leaves it.
  await app.client().steer('fault', { path: 'closePosition', delay: 1800 })
  const first = page.getByRole('button', { name: 'Close now' }).first()
  await tap(first)
  await card(page, 'ETHUSDT').waitFor({ state: 'detached' })
  await tap(first)
  await page.getByRole('dialog', { name: 'Close your BTCUSDT position now?' }).waitFor()
  expect(volumes()).toEqual([['BTC', 20]])
})

test('a sheet about a position ends with it', async () => {
  await open('BTC', '100')
  const page = await app.open({ as: friend, at })
  await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'Close', exact: true }))
  await page.getByRole('dialog').getByText('Can be closed').waitFor()
  await app.client().steer('price', { symbol: 'BTC', price: 80_000 })
  await page.getByText('This position is no longer open').waitFor()
  await page.getByRole('dialog').waitFor({ state: 'detached' })
})

test('a position that an open order is about to close is closed whole, and the order with it', async () => {
  await open('BTC', '100')
  const client = await app.client().signIn(friend)
  const { id: positionId, contract } = deskOf(mara()).positions[0]!
  const limit = { contractId: contract.id, positionId, orderType: 1, price: '120000', volume: '40' }
  expect((await client.call('closePosition', limit)).code).toBe(200)
  const page = await app.open({ as: friend, at })
  await tap(card(page, 'BTCUSDT').getByRole('button', { name: 'TP/SL' }))
  await tap(page.getByRole('button', { name: 'Cancel orders and close' }))
  await page.getByText('Your Position will appear here').waitFor()
  expect(deskOf(mara()).orders.map(({ status, filled }) => [status, Number(filled)])).toEqual([
    [2, 100],
    [4, 0],
    [2, 100],
  ])
})

test('closing all with the filter on closes the contract on screen and no other', async () => {
  await open('BTC', '20')
  await open('ETH', '20')
  const page = await app.open({ as: friend, at })
  await tap(card(page, 'ETHUSDT').getByRole('button', { name: 'ETHUSDT' }))
  await tap(page.getByRole('checkbox', { name: 'Show current' }))
  await card(page, 'BTCUSDT').waitFor({ state: 'detached' })
  await tap(page.getByRole('button', { name: 'Close all' }))
  await page.getByRole('dialog', { name: 'Close all ETHUSDT positions' }).waitFor()
  await tap(page.getByRole('button', { name: 'Confirm close all' }))
  await page.getByText('Position closed').waitFor()
  expect(volumes()).toEqual([['BTC', 20]])
})

test('nobody is kept in a position, or without a stop, by silent prices', async () => {
  await open('BTC', '100')
  const page = await app.open({ as: friend, at })
  const position = card(page, 'BTCUSDT')
  await position.getByText('100,000').first().waitFor()
  await app.client().steer('mute-sockets', { length: 600_000 })
  await position.getByText('--').first().waitFor()

  await tap(position.getByRole('button', { name: 'TP/SL' }))
  const sheet = page.getByRole('dialog')
  const stop = sheet.getByLabel('Trigger price').last()
  await stop.fill('100500')
  await sheet.getByText('must be lower than').or(sheet.getByText('should be lower than')).first().waitFor()
  await stop.fill('99000')
  await tap(sheet.getByRole('button', { name: 'Confirm' }))
  await position.getByText('99,000').waitFor()

  await tap(position.getByRole('button', { name: 'Close', exact: true }))
  await page.getByRole('slider', { name: 'Share of the position' }).press('End')
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await tap(page.getByRole('button', { name: 'Confirm close' }))
  await page.getByText('Your Position will appear here').waitFor()
  expect(volumes()).toEqual([])
})

test.each(['texts', 'numbers', 'least'])(
  'a position is opened, protected and closed however the platform puts its answers: %s',
  async name => {
    await app.client().steer('manner', { name })
    const page = await app.open({ as: friend, at })
    const quantity = page.getByRole('textbox', { name: 'Quantity' })
    const confirm = page.getByRole('dialog').getByRole('button', { name: 'Confirm' })
    await quantity.fill('1000')
    await tap(page.getByRole('button', { name: 'Open long' }))
    await page.getByRole('dialog').getByText('1,000.00 USDT').waitFor()
    await tap(confirm)
    await page.getByText('Order placed').waitFor()

    const position = card(page, 'BTCUSDT')
    await position.getByText('100,000').first().waitFor()
    await tap(position.getByRole('button', { name: 'TP/SL' }))
    await page.getByRole('dialog').getByLabel('Trigger price').last().fill('95000.5')
    await tap(confirm)
    await position.getByText('95,000.5').waitFor()

    await tap(page.getByRole('button', { name: 'Market', exact: true }))
    await tap(page.getByRole('radio', { name: 'Limit order' }))
    await page.getByRole('textbox', { name: 'Price' }).fill('90000')
    await quantity.fill('1000')
    await tap(page.getByRole('button', { name: 'Open long' }))
    await tap(confirm)
    const order = page.locator('article', { hasText: '90,000' })
    await tap(order.getByRole('button', { name: 'Cancel order' }))
    await order.waitFor({ state: 'detached' })

    await tap(page.getByRole('tab', { name: /^Positions/ }))
    await tap(position.getByRole('button', { name: 'Close now' }))
    await tap(page.getByRole('button', { name: 'Confirm close' }))
    await page.getByText('Your Position will appear here').waitFor()
  },
)
