/*
 * Changes something behind an open sheet or question and checks that agreeing to it does what the
 * screen says by then. Each entry in `cases` supplies the steps, and the one test at the bottom
 * runs them in a fixed order: prepare, open, elsewhere, agree, then `actual` against `expected`.
 * The other phone is mostly played by the API client in `other`; some cases move a price or write
 * to the ledger directly. Each case starts from a reset sandbox with BTC held at 100,000.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test } from 'vitest'
import type { UserCoupon } from '../src/money/coupons/records.ts'
import type { Client } from '../sandbox/client.ts'
import { deskOf, placeOf } from '../sandbox/contracts/state.ts'
import { contracts } from '../sandbox/markets/contracts.ts'
import { shareOf } from '../sandbox/markets/shares.ts'
import { deskOf as stockDeskOf, isOpen, sharesAt } from '../sandbox/stocks/state.ts'
import { friend, lin, passCheck, tap, useApp } from './harness.ts'

const app = useApp()
/**
 * Assigned by the test before `prepare` runs. The table below reads it only inside functions, so
 * it can be built before anybody has signed in.
 */
let other: Client
const userOf = ({ email }: typeof lin) => app.sandbox.world.people.byEmail(email)!
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const dialog = (page: Page) => page.getByRole('dialog')

const btc = contracts.find(({ coin }) => coin.code === 'BTC')!.id
/**
 * Without a limit the type is 2 and the price is empty, and the order becomes a position at once.
 * With a limit such as "99000" it is type 1 and waits while the price is above that.
 */
const order = (volume: string, limit = '') => ({
  contractSymbolId: btc,
  orderVolumeType: 'CONTRACT',
  volume,
  price: limit,
  leverageLevel: 10,
  orderType: limit ? 1 : 2,
  side: 'BUY',
})
/**
 * Looks the position up anew on each call, as it changes during a case; it is undefined while
 * there is none.
 */
const position = () => deskOf(userOf(friend)).positions[0]
const trade = '/pagesA/project/trade/index'
const panel = (page: Page) => page.locator('article', { hasText: 'BTCUSDT' })

const addresses = async () => {
  const query = { pageNum: 1, pageSize: 100, searchType: 2 }
  const { result } = await other.call<{ data: { id: string; withdrawCryptoDTO: Record<string, string> }[] }>(
    'searchUserWithdrawAccountPaged',
    query,
  )
  return result.data
}
const held = (code: string) => Number(app.sandbox.world.ledger.balance(sharesAt(userOf(lin), shareOf(code)!)))

/**
 * One scene for the test to play. `expected` is a plain value, but `actual` is a function, because
 * it must be read after the screen has been agreed to.
 */
interface Case {
  as: typeof lin
  at: string
  prepare?(): Promise<unknown>
  /** Opens the sheet or the question. */
  open(page: Page): Promise<unknown>
  /** What the same user does on another phone meanwhile. */
  elsewhere(): Promise<unknown>
  /** Reads what the screen says by now, agrees to it, and waits until it is done. */
  agree(page: Page): Promise<unknown>
  /** What the screen said. */
  expected: unknown
  /** What has happened. */
  actual(): unknown
}

const cases: Record<string, Case> = {
  'a take profit leaves the stop that was set meanwhile': {
    as: friend,
    at: trade,
    prepare: () => other.call('createOrder', order('100')),
    async open(page) {
      await tap(panel(page).getByRole('button', { name: 'TP/SL' }))
      await dialog(page).getByLabel('Order price').fill('110000')
    },
    // Sets a stop of 95,000 while the sheet is open with 110,000 typed in and not yet sent.
    elsewhere: () =>
      other.call('otoPosition', { positionId: position()!.id, stopLossPrice: '95000', takeProfitPrice: '', price: '' }),
    async agree(page) {
      // The sheet must take in the new stop before "Confirm" is tapped; confirming sooner could
      // send the empty field it was opened with. The comma is optional, so "95,000" and "95000"
      // both pass.
      await expect.poll(() => dialog(page).getByLabel('Trigger price').inputValue()).toMatch(/95,?000/)
      await tap(button(page, 'Confirm'))
      await panel(page).getByText('110,000').waitFor()
    },
    expected: ['110000', '95000'],
    // `String` makes the prices comparable as text and turns an absent one into "undefined", which
    // fails the comparison.
    actual: () => [position()?.protection?.takeProfit, position()?.protection?.stopLoss].map(String),
  },
  'a position that has grown meanwhile is closed whole, as the question says': {
    as: friend,
    at: trade,
    prepare: () => other.call('createOrder', order('100')),
    open: page => tap(panel(page).getByRole('button', { name: 'Close now' })),
    elsewhere: () => other.call('createOrder', order('300')),
    // The position is now 100 + 300 = 400 contracts, and the question has to show that before it
    // is confirmed: the pattern accepts 40,000 to 40,099, with or without the comma.
    async agree(page) {
      await dialog(page)
        .getByText(/^40,?0\d\d/)
        .waitFor()
      await tap(button(page, 'Confirm close'))
      await page.getByText('Position closed').waitFor()
    },
    expected: 0,
    actual: () => deskOf(userOf(friend)).positions.length,
  },
  'an order with a coupon that is filled meanwhile is not said to give it back': {
    as: friend,
    at: trade,
    async prepare() {
      // The limit of 99,000 lies below the price of 100,000, so the order stays open until the
      // price is moved to 98,000.
      await other.call('createOrder', order('100', '99000'))
      const coupon = { id: 1, type: 'COMPENSATE', status: 1, extraInfo: '{"compensationRate":100}' }
      // The coupon is put straight into the sandbox's state. It carries just a few fields, hence
      // the cast by way of `unknown`.
      deskOf(userOf(friend)).orders[0]!.coupon = coupon as unknown as UserCoupon
    },
    async open(page) {
      await tap(page.getByRole('tab', { name: /^Orders/ }))
      await tap(button(page, 'Cancel order'))
      await dialog(page).getByText('Nothing is filled yet').waitFor()
      await dialog(page).getByText('BTCUSDT').waitFor()
    },
    elsewhere: () => app.client().steer('price', { symbol: 'BTC', price: 98_000 }),
    // Nothing is tapped here: the question must close by itself, and the filled order leaves a
    // position of 100.
    async agree(page) {
      await page.getByText('This order is no longer open').waitFor()
      await dialog(page).waitFor({ state: 'detached' })
    },
    expected: 100,
    actual: () => Number(position()?.volume),
  },
  'an address that was replaced meanwhile gets the new name, and is not written back': {
    as: lin,
    at: '/pagesA/project/assets/address/index',
    async open(page) {
      await tap(button(page, 'Change Cold wallet'))
      await tap(button(page, 'Edit address name'))
      await page.getByRole('textbox', { name: 'Address name' }).fill('Vault')
    },
    async elsewhere() {
      // The code has to be asked for and compared before the address is changed, as the other
      // phone must prove itself too.
      await other.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
      await other.call('emailCodeCompare', { code: await other.codeFor(lin.email) })
      // The entry is still found under its old name, since "Vault" has only been typed on the page
      // and not saved.
      const saved = (await addresses()).find(
        ({ withdrawCryptoDTO }) => withdrawCryptoDTO.addressName === 'Cold wallet',
      )!
      // Keeps the id and the name and swaps the address, so the page is left holding an outdated
      // one that its save must not write back.
      const change = { ...saved.withdrawCryptoDTO, address: '1BoatSLRHtKNngkdXEeobR76b53LETtpyT', idStr: saved.id }
      await other.call('addOrUpdateUserWithdrawAccount', { type: 2, infoExtra: JSON.stringify([change]) })
    },
    async agree(page) {
      await tap(button(page, 'Save'))
      await passCheck(page, other, lin.email)
      await page.getByText('Vault').waitFor()
    },
    expected: '1BoatSLRHtKNngkdXEeobR76b53LETtpyT',
    // Searching by the new name checks both halves at once: without the renaming the result is
    // undefined, and with a write-back it is the former address.
    actual: async () =>
      (await addresses()).find(({ withdrawCryptoDTO }) => withdrawCryptoDTO.addressName === 'Vault')?.withdrawCryptoDTO
        .address,
  },
  '"Sell all" sells nothing that the user has not read of': {
    as: lin,
    at: '/pages/project/index/index?switchTabbarTab=us',
    async prepare() {
      await app.client().steer('open-market', { market: 'US' })
    },
    async open(page) {
      await tap(page.getByRole('tab', { name: 'Positions' }))
      await tap(button(page, 'Sell all'))
      await dialog(page).getByText('Companies: 5').waitFor()
      // It must be read first.
      await page.waitForFunction(() => !document.querySelector('[role=dialog] [data-main-action][aria-disabled]'))
    },
    async elsewhere() {
      const { world } = app.sandbox
      // Seven more shares arrive after the question was read. The expected 20 includes them, so
      // selling any would show.
      world.ledger.book([{ ...sharesAt(userOf(lin), shareOf('NVDA')!), amount: 7 }], { kind: 'gift' })
    },
    async agree(page) {
      await tap(dialog(page).getByRole('button', { name: 'Cancel orders and sell' }))
      await page.getByText('nothing is sold yet').waitFor()
    },
    expected: [20, true],
    // The button would also cancel orders, so an order that is still open shows that this half was
    // held back as well.
    actual: () => [held('NVDA'), stockDeskOf(userOf(lin)).orders.some(isOpen)],
  },
}

beforeEach(async () => {
  // The reset comes first, as it would undo what the next lines set up.
  await app.client().steer('reset')
  await app.client().steer('freeze-prices')
  await app.client().steer('price', { symbol: 'BTC', price: 100_000 })
  // The margin has to cover the largest position: about 40,000 at a leverage of 10 takes about
  // 4,000 of these 5000.
  app.sandbox.world.ledger.book([{ ...placeOf(userOf(friend)), amount: 5000 }], { kind: 'deposit' })
})

test.each(Object.entries(cases))('%s', async (_, { as, at, prepare, open, elsewhere, agree, expected, actual }) => {
  other = await app.client().signIn(as)
  await prepare?.()
  const page = await app.open({ as, at })
  await open(page)
  await elsewhere()
  await agree(page)
  // `await` also accepts a plain value, so `actual` may answer at once or with a promise.
  expect(await actual()).toEqual(expected)
})
