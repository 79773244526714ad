import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { requestPath } from '../src/api/paths.ts'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

async function openScreen(): Promise<Page> {
  const page = await app.open({ as: lin, at: '/pages/project/index/index?tab=trade' })
  await page.getByRole('region', { name: 'Order book' }).getByRole('button').nth(14).waitFor()
  return page
}

/** All prices of the header and the order book, as they stand there. */
const readPrices = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('header ~ * strong, [aria-label="Order book"] .price, .last')].flatMap(
      element => /^[\d,.]+$/.exec(element.textContent ?? '')?.[0].replaceAll(',', '') ?? [],
    ),
  )

test('a contract chosen in the drawer takes every figure with it, also while prices of the last one pour in', async () => {
  const page = await openScreen()
  expect(Math.min(...(await readPrices(page)).map(Number))).toBeGreaterThan(10_000)
  await tap(page.getByRole('button', { name: 'BTCUSDT Perpetual' }))
  await page.getByRole('searchbox').fill('eth')
  const flood = app.client().steer('flood', { frames: 1000, seconds: 4 })
  await tap(page.getByRole('button', { name: 'ETHUSDT', exact: true }))
  await page.getByRole('button', { name: 'ETHUSDT Perpetual' }).waitFor()
  await expect.poll(async () => (await readPrices(page)).length).toBeGreaterThan(14)
  const isOver = flood.then(() => true)
  do {
    for (const price of await readPrices(page)) {
      expect(Number(price)).toBeLessThan(10_000)
      expect(price).toMatch(/\.\d\d$/)
    }
  } while (!(await Promise.race([isOver, page.waitForTimeout(50)])))
  await page.reload()
  await page.getByRole('button', { name: 'ETHUSDT Perpetual' }).waitFor()
})

test('a contract can be chosen and ordered where lists tell no limits of its orders', async () => {
  await app.client().steer('manner', { name: 'least' })
  const page = await openScreen()
  await tap(page.getByRole('button', { name: 'BTCUSDT Perpetual' }))
  await tap(page.getByRole('button', { name: 'SOLUSDT', exact: true }))
  await page.getByRole('button', { name: 'SOLUSDT Perpetual' }).waitFor()
  await page.getByRole('textbox', { name: 'Quantity' }).fill('1000')
  await tap(page.getByRole('button', { name: 'Open long' }))
  await page.getByText('Open Long · SOLUSDT Perp').waitFor()
  await app.client().steer('manner', { name: 'usual' })
})

test('a tap in the order book makes a limit order at the price that was touched', async () => {
  const page = await openScreen()
  const book = page.getByRole('region', { name: 'Order book' })
  const offer = book.getByRole('listitem').nth(3)
  // In one go: the next price may come between a touch and a look.
  const touched = await offer.evaluate(row => {
    row.querySelector('button')?.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))
    return row.querySelector('.price')?.textContent ?? ''
  })
  const last = await book.locator('.last').textContent()
  await app.client().steer('price', { symbol: 'BTC', jump: 1 })
  await expect.poll(() => book.locator('.last').textContent()).not.toBe(last)
  await offer.getByRole('button').dispatchEvent('click')
  await page.getByRole('button', { name: /Limit/ }).waitFor()
  const price = await page.getByRole('textbox', { name: /Price/ }).inputValue()
  // The book writes 95,616.0 where the field has 95,616.
  expect(price).toBe(touched.replace(/\.0+$/, ''))
})

test('positions stay open when their mode is unknown, or already the wanted one', async () => {
  const client = await app.client().signIn(lin)
  const count = async () => {
    const { result } = await client.call<{ data: unknown[] }>('currentPosition', { pageNum: 1, pageSize: 10 })
    return result.data.length
  }
  const page = await openScreen()
  async function askForSeparate(): Promise<void> {
    await tap(page.getByRole('radio', { name: /Separate positions/ }))
    await tap(page.getByRole('button', { name: 'Close all and change' }))
  }
  await tap(page.getByTitle('More'))
  await tap(page.getByRole('button', { name: 'Position mode' }))
  await page.getByRole('radio', { name: /Merged positions/, checked: true }).waitFor()

  await client.steer('fault', { path: requestPath.getUserInfos, code: 500, msg: 'Later', count: 1 })
  await askForSeparate()
  await page.getByText('Nothing was closed').waitFor()
  expect(await count()).toBe(1)

  // Meanwhile the user changes the mode on another phone and opens a position there.
  await tap(page.getByTitle('More'))
  await tap(page.getByRole('button', { name: 'Position mode' }))
  await page.getByRole('radio', { name: /Merged positions/, checked: true }).waitFor()
  await client.call('closePositionAll', {})
  await client.call('changeMergeStatus', {})
  const order = { contractSymbolId: 1, orderVolumeType: 'CONTRACT', volume: '5', leverageLevel: 10 }
  await client.call('createOrder', { ...order, price: '', orderType: 2, side: 'BUY', slippageRate: '0.01' })
  await askForSeparate()
  await page.getByText('This position mode is already on').waitFor()
  expect(await count()).toBe(1)
})
