/*
 * Compares the assets tab and a coin's page with what the sandbox itself holds, and then sees how
 * they bear failure. ledgerWorth works out the expected figures from the ledger, the open
 * positions and the prices, without asking the app's interface. The later tests let requests fail,
 * hang or end the login, and check that no figure is made up or left over. Faults, manners and
 * frozen prices belong to the sandbox that the tests share, so tests that change them for long put
 * them back.
 */
import Big from 'big.js'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { bankAccounts, bankPlace } from '../sandbox/bank/accounts.ts'
import type { Account } from '../sandbox/frame/ledger.ts'
import { priceAt } from '../sandbox/markets/prices.ts'
import { valueSources } from '../sandbox/wallet/assets.ts'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()
const tab = '/pages/project/index/index?tab=personal'

/**
 * Keeps digits and the dot, so "$1,234.50" becomes 1234.5. Text without a figure gives NaN, which
 * fails a comparison where a 0 might pass.
 */
const figureOf = (text: string | null) => Number(text?.replace(/[^\d.]/g, '') || NaN)

/** What Lin has, by the ledger and the open positions alone. */
function ledgerWorth(unit: string, ...accounts: Account[]): number {
  const { ledger, people, clock } = app.sandbox.world
  const { uid } = people.byEmail(lin.email)!
  // Everything is added up in dollars first: each holding times the price of its coin.
  const dollars = accounts
    .flatMap(account => ledger.holdings(uid, account))
    .reduce((sum, { coin, amount }) => sum.plus(amount.times(priceAt(coin, clock.now()))), new Big(0))
  // Open positions have gains and losses that are no holdings yet, so they are added for each
  // account.
  const profits = accounts.flatMap(account =>
    valueSources(app.sandbox.world).map(profit => profit(uid, account, clock.now())),
  )
  // Dividing by the unit's price turns dollars into that unit: at 50,000 for a coin, 100,000
  // dollars are 2.
  return Number(profits.reduce<Big>((sum, profit) => sum.plus(profit), dollars).div(priceAt(unit, clock.now())))
}

const partOf = (page: Page, name: string) => page.locator('li', { hasText: name }).locator('strong').textContent()

test('total, accounts and coins agree with the ledger, in a currency and in a coin', async () => {
  // The page and ledgerWorth ask for prices at different moments, so they can agree only while
  // prices stand still.
  await app.client().steer('freeze-prices')
  const page = await app.open({ as: lin, at: tab })
  const user = app.sandbox.world.people.byEmail(lin.email)!
  const banks = bankAccounts(user).map(account => bankPlace(user, account).account)

  // "exact" is for the total and the coins, "whole" for the accounts, which may be off by up to a
  // dollar in USD.
  for (const { unit, exact, whole } of [
    { unit: 'USD', exact: 0.01, whole: 1 },
    { unit: 'BTC', exact: 1e-6, whole: 1e-6 },
  ]) {
    if (unit !== 'USD') {
      await tap(page.getByRole('button', { name: 'In USD' }))
      await tap(page.getByRole('menuitemradio', { name: 'More' }))
      await tap(page.getByRole('dialog').getByText(unit, { exact: true }))
      await page.getByRole('button', { name: `In ${unit}` }).waitFor()
    }
    const near = (shown: string | null, accounts: Account[], distance: number) =>
      expect(Math.abs(figureOf(shown) - ledgerWorth(unit, ...accounts)), `${shown} ${unit}`).toBeLessThan(distance)
    // The figures arrive after the page does, and the bank's come separately, so both are awaited
    // before anything is compared.
    await expect.poll(() => page.locator('.total').textContent()).toMatch(/\d/)
    await expect.poll(() => partOf(page, 'Bank')).toMatch(/\d/)
    // The bank isn't part of the total; it is checked by itself below.
    near(await page.locator('.total').textContent(), ['FUNDS', 'CONTRACT', 'STOCK_US', 'STOCK_HK'], exact)
    near(await partOf(page, 'Funding Account'), ['FUNDS'], whole)
    near(await partOf(page, 'Futures'), ['CONTRACT'], whole)
    near(await partOf(page, 'Stocks'), ['STOCK_US', 'STOCK_HK'], whole)
    near(await partOf(page, 'Bank'), banks, whole)

    const rows = await page.locator('.content .row').allTextContents()
    // A row gives its worth after the "≈"; a row without one becomes NaN and fails the sum.
    const values = rows.map(row => figureOf(row.split('≈')[1] ?? ''))
    const listed = values.reduce((sum, value) => sum + value, 0)
    // Each row may be rounded, so the allowance grows with their number: ten rows in USD may be
    // off by 0.10 together.
    expect(Math.abs(listed - ledgerWorth(unit, 'FUNDS'))).toBeLessThan(exact * rows.length)
    // The coins must stand in order of worth, the largest first.
    expect(values).toEqual(values.toSorted((a, b) => b - a))
  }
  await app.client().steer('release-prices')
})

test.each(['usual', 'texts', 'least'])("a coin's page counts what is set aside when answers come as %s", async name => {
  const { ledger, people } = app.sandbox.world
  const place = { uid: people.byEmail(lin.email)!.uid, account: 'FUNDS', coin: 'USDT' } as const
  // With 7 set aside, a page that showed just what is available would fall short of the balance.
  ledger.hold(place, 7, `held for ${name}`, 'P2P')
  await app.client().steer('manner', { name })
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/bDetails?symbol=USDT&fiat=0' })
  await expect.poll(async () => figureOf(await page.locator('.held').textContent())).toBe(Number(ledger.balance(place)))
  const parts = await page.locator('.balance strong').allTextContents()
  // The order matters: first what is available, then what is frozen.
  expect(parts.map(figureOf)).toEqual([Number(ledger.available(place)), Number(ledger.frozen(place))])
  await app.client().steer('manner', { name: 'usual' })
})

test('what does not arrive reads unknown, and never zero', async () => {
  // These requests feed the total, the accounts and the list of coins; the high count covers
  // repeated tries too.
  const paths = ['amount', 'accountNewChart', 'totalBalance', 'fastAssetCoinBalanceList']
  for (const path of paths) await app.client().steer('fault', { path, status: 500, count: 50 })
  const page = await app.open({ as: lin, at: tab })
  await expect.poll(() => page.getByText("This didn't load").count()).toBe(2)
  expect(await page.locator('.total').textContent()).toBe('--')
  expect(await page.locator('li strong').allTextContents()).toEqual(['--', '--', '--', '--'])

  await app.client().steer('clear-faults')
  // Two parts of the page failed, and the last button is tapped to bring back the coins.
  await tap(page.getByRole('button', { name: 'Try again' }).last())
  await page.locator('.content').getByText('USDT').waitFor()
})

test('an answer that never comes keeps back no other figure', async () => {
  for (const path of ['getUserInFundAwardInfo', 'totalBalance', 'increaseRate']) {
    // Unlike an error, such a request stays open, so a page that waited for all of its answers
    // would show nothing.
    await app.client().steer('fault', { path, answer: 'never', count: 50 })
  }
  const page = await app.open({ as: lin, at: tab })
  // The short limit shows that the rest doesn't wait for the open requests to time out.
  await page.getByRole('button', { name: 'Withdraw', exact: true }).waitFor({ timeout: 3000 })
  await expect.poll(() => page.locator('.total').textContent(), { timeout: 3000 }).toMatch(/\d/)
  await expect.poll(() => partOf(page, 'Funding Account')).toMatch(/\d/)
  expect(await partOf(page, 'Bank')).toBe('--')
  await app.client().steer('clear-faults')
})

test('when the login ends nothing is left, and the next user sees only what is theirs', async () => {
  const page = await app.open({ as: lin, at: tab })
  await tap(page.getByRole('button', { name: 'Show your assets over time' }))
  await page.getByRole('slider').waitFor()
  // The login ends at the next request for the amount, which leaving the tab and coming back
  // brings about.
  await app.client().steer('fault', { path: 'zelvora/appApi/asset/amount', status: 401 })
  await tap(page.getByRole('button', { name: 'Home', exact: true }))
  await tap(page.getByRole('button', { name: 'Assets', exact: true }))
  await page.locator('.pull-sheet:visible').getByRole('button', { name: 'Create account' }).waitFor()
  // The label "24 hours" has digits of its own and would spoil the search for figures that were
  // left behind.
  const shown = async () => (await page.locator('.pull-sheet:visible').textContent())?.replace('24 hours', '')
  await expect.poll(shown).not.toMatch(/\d/)
  await expect.poll(() => page.getByRole('slider').count()).toBe(0)

  await tap(page.getByRole('button', { name: 'Sign in' }))
  await tap(page.getByRole('radio', { name: 'Use password' }))
  await page.getByLabel('Email', { exact: true }).fill(friend.email)
  await page.getByLabel('Password', { exact: true }).fill(friend.password)
  await tap(page.getByRole('checkbox'))
  await page.getByLabel('Password', { exact: true }).press('Enter')
  await tap(page.getByRole('button', { name: 'Assets', exact: true }))
  // Lin has some, the next user has none.
  await page.getByRole('button', { name: 'SOL 0 ≈ $0.00' }).waitFor()
})

test('who has a bank account is never told to open one because the line is bad', async () => {
  const page = await app.open({ as: lin, at: tab })
  const chooseBank = async () => {
    await tap(page.getByRole('button', { name: 'Deposit', exact: true }))
    await tap(page.getByRole('radio', { name: 'Currencies' }))
    await tap(page.getByRole('button', { name: 'From another bank' }))
  }
  await page.getByRole('button', { name: 'Deposit', exact: true }).waitFor()
  // A failed request says nothing about whether there is an account, so the page must report the
  // error and not offer to open one.
  await app.client().steer('fault', { path: 'applicationStatus', status: 500 })
  await chooseBank()
  await page.getByText('Something went wrong on our side').waitFor()
  expect(await page.getByText('Go to open a bank account').count()).toBe(0)

  await app.client().steer('bank-application', { user: lin.email, status: 1 })
  await chooseBank()
  await tap(page.getByRole('button', { name: 'Not now' }))
  await app.client().steer('bank-application', { user: lin.email, status: 1, manualStatus: 12 })
  await chooseBank()
  // The same three taps now lead to the transfer, as the state of the application was changed in
  // between.
  await page.waitForURL(/fiatTransferIn/)
})

test('the ways to send money out open from the home tab too, and for a page that asks for them', async () => {
  const page = await app.open({ as: lin })
  await tap(page.getByRole('button', { name: 'More', exact: true }))
  await tap(page.getByRole('button', { name: 'Pay' }))
  await page.getByRole('heading', { name: 'Withdraw' }).waitFor()

  // The address asks for the sheet, so it is open without a tap.
  const other = await app.open({ as: lin, at: `${tab}&isOpenBottomPopup=1` })
  await tap(other.getByRole('button', { name: 'Send crypto' }))
  await other.waitForURL(/symbolWithdraw\?targetPage=withdraw/)
})
