/*
 * Plays the board of coins and shares: favourites, currencies, live prices, search, sorting and
 * what happens when a list fails. The tests read the board through its CSS classes and steer the
 * sandbox through a client of its own, so a fault or a price is set from outside while the page
 * stays open. What the board shows follows such a change late, which is why a test waits for a
 * first sign of the new state before it compares the whole list.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, lin, tap, useApp, type Visit } from './harness.ts'

const app = useApp()

const prices = (page: Page) => page.locator('.board .figures .price').allTextContents()

async function openBoard(market: string, visit: Visit = { as: lin }): Promise<Page> {
  const page = await app.open(visit)
  await tap(page.getByRole('button', { name: 'Open', exact: true }))
  await tap(page.getByRole('tab', { name: market }))
  return page
}

/**
 * Asks the server through a separate sign-in and not the page, so a star that only looks marked
 * doesn't pass. It reads the first 50 entries.
 */
async function favourites(): Promise<string[]> {
  const user = await app.client().signIn(lin)
  const reply = await user.call<{ data: { symbol: string }[] }>('selfStockList', { pageNum: 1, pageSize: 50 })
  return reply.result.data.map(({ symbol }) => symbol)
}

test('a share marked in one list is the favourite that its star takes away again', async () => {
  const page = await openBoard('US stocks')
  const star = page.getByRole('button', { name: 'TSLA as a favorite' })
  await tap(star)
  await page.getByText('Added to favorites').waitFor()
  expect(await favourites()).toEqual(['TSLA'])

  await tap(page.getByRole('tab', { name: 'Add favorites' }))
  // NVDA isn't a favourite, so its going shows that the list of favourites has replaced the
  // market. Before that, the tap below could hit the star in the old list.
  await page.getByText('NVIDIA').waitFor({ state: 'detached' })
  await tap(star)
  await page.getByText('Select stock').waitFor()
  expect(await favourites()).toEqual([])

  // The proposed shares are chosen already, so this tap takes NVDA out, and seven others are
  // saved.
  await tap(page.getByRole('button', { name: /^NVDA/ }))
  await tap(page.getByRole('button', { name: 'Add to favorites' }))
  await page.getByRole('button', { name: 'AAPL as a favorite' }).waitFor()
  expect((await favourites()).length).toBe(7)
  expect(await favourites()).not.toContain('NVDA')
})

test('coins follow the pricing currency, shares keep the sign of their market', async () => {
  const page = await app.open({ as: lin })
  await page.locator('.board .figures .price', { hasText: /^\$\d/ }).first().waitFor()
  // A count of 99 keeps the rate failing through repeated requests, until the faults are cleared
  // below.
  await app.client().steer('fault', { path: 'zelvora/appApi/exchangeRate/info', code: 500, msg: 'No rate', count: 99 })
  await tap(page.getByRole('button', { name: /USD/ }).first())
  await tap(page.getByRole('menuitemradio', { name: 'HKD' }))
  await page.locator('.board .figures .price', { hasText: '--' }).first().waitFor()
  // The set folds equal texts into one, so a single leftover price fails the test, and so does an
  // empty board.
  expect(new Set(await prices(page))).toEqual(new Set(['--']))

  await app.client().steer('clear-faults')
  await page.locator('.board .figures .price', { hasText: 'HK$' }).first().waitFor()
  // An empty list would pass this check, but the wait above has already found one price in HK$.
  expect((await prices(page)).every(price => /^HK\$[\d,.]+$/.test(price))).toBe(true)

  await tap(page.getByRole('button', { name: 'Open', exact: true }))
  await tap(page.getByRole('tab', { name: 'US stocks' }))
  await page.getByText('NVIDIA').waitFor()
  expect((await prices(page)).every(price => /^\$[\d,.]+$/.test(price))).toBe(true)
})

test.each([
  ['was lost', 'drop-sockets'],
  ['fell silent', 'mute-sockets'],
])('prices move on after the connection %s', async (_, fault) => {
  const page = await app.open()
  await page.locator('.board .figures .price', { hasText: /^\$\d/ }).first().waitFor()
  await app.client().steer(fault)
  // With the prices frozen, 123,456 stays in place until the page has it, however long the new
  // connection takes.
  await app.client().steer('freeze-prices')
  await app.client().steer('price', { symbol: 'BTC', price: 123_456 })
  await page.locator('.board .figures .price', { hasText: '123,456' }).waitFor()
  await app.client().steer('release-prices')
})

test('coins are found by name, and the volume view begins with the most traded share', async () => {
  const page = await openBoard('US stocks')
  // Another order is chosen first, so the volume view can't pass by keeping the one it found.
  await tap(page.getByRole('tab', { name: 'Losers' }))
  await tap(page.getByRole('tab', { name: '24H vol' }))
  const amounts = page.locator('.board .figures .detail')
  await amounts.filter({ hasText: /B$/ }).first().waitFor()
  // Brings the amounts to one unit: "1.5B" becomes 1500 and "980M" stays 980, since parseFloat
  // stops at the letter.
  const volumes = (await amounts.allTextContents()).map(
    text => Number.parseFloat(text) * (text.endsWith('B') ? 1000 : 1),
  )
  // toSorted leaves the original alone, so the order on the page is compared with a sorted copy.
  expect(volumes).toEqual(volumes.toSorted((a, b) => b - a))

  await tap(page.getByRole('tab', { name: 'Crypto' }))
  await tap(page.getByRole('button', { name: 'Search' }))
  await page.getByRole('searchbox').fill('bitcoin')
  const found = () => page.locator('.board .open').allTextContents()
  await expect.poll(found).toEqual(['BTC', 'BCH'])
  // In the other languages of the app, and in Traditional Chinese as well.
  for (const name of ['比特币现金', '比特幣現金']) {
    await page.getByRole('searchbox').fill(name)
    await expect.poll(found).toEqual(['BCH'])
  }
})

test('a coin opens where it can be bought, and an index where nobody buys it', async () => {
  const page = await openBoard('Crypto')
  await tap(page.getByRole('button', { name: 'Search' }))
  const open = async (coin: string) => {
    await page.getByRole('searchbox').fill(coin)
    await tap(page.getByRole('button', { name: coin, exact: true }))
  }
  // The refusal leaves the user on the board, so the next search starts at once. DOGE leads to
  // another page, hence the way back after it.
  await open('TIA')
  await page.getByText("You can't exchange this coin here yet").waitFor()
  await open('DOGE')
  await page.getByRole('heading', { name: 'Swap' }).waitFor()
  // The board stays in the document behind the new page and names DOGE too, so only the layer that
  // isn't inert counts.
  await page.locator('.layer:not([inert])').getByText('DOGE').first().waitFor()
  await page.goBack()

  await tap(page.getByRole('tab', { name: 'US stocks' }))
  await tap(page.getByRole('button', { name: /HSI|Hang Seng/ }))
  await page.getByText("An index can't be bought or sold").waitFor()
})

test('a list that failed is tried again when the user comes back', async () => {
  await app.client().steer('fault', { path: 'coinPriceList', status: 500 })
  const page = await app.open({ as: lin })
  await page.getByText("This didn't load").waitFor()
  // Leaving and coming back is all that happens here: no reload and no button to try again.
  await tap(page.getByRole('button', { name: 'User center' }))
  await page.getByText('UID: ').waitFor()
  await page.goBack()
  await page.getByRole('button', { name: 'BTC', exact: true }).waitFor()
})

test('a list goes on where its first page leaves the screen half empty', async () => {
  // The favourites belong to another user than in the first test, whose own would upset the exact
  // count of 21.
  const user = await app.client().signIn(friend)
  const { result } = await user.call<{ data: { symbol: string }[] }>('stockList', { market: 'US', pageSize: 21 })
  for (const { symbol } of result.data) await user.call('addSelfStock', { symbol, market: 'US' })
  // On a screen 2000 pixels high the first page of the list leaves room, so there is no scrolling
  // that could ask for the rest.
  const page = await openBoard('US stocks', { as: friend, height: 2000 })
  await tap(page.getByRole('tab', { name: 'Add favorites' }))
  await expect.poll(() => page.getByRole('button', { name: 'as a favorite' }).count()).toBe(21)
})
