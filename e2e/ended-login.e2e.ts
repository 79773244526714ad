/*
 * Checks what the app shows, and what the sandbox holds, when a login ends or passes to somebody
 * else while a page stands open. Before each test the sandbox is reset, prices are frozen, the US
 * market is opened, and lin gets a deposit and a BTC contract order. The tests then end sessions
 * directly in the sandbox's world, sign another user in from a second tab, or drop answers. Where
 * money matters, it is read from the sandbox and not from the screen, once before the tap and once
 * after it.
 */
import type { Locator, Page } from 'playwright-core'
import { beforeEach, expect, test, vi } from 'vitest'
import { deskOf, placeOf } from '../sandbox/contracts/state.ts'
import { contracts } from '../sandbox/markets/contracts.ts'
import { friend, lin, newcomer, settle, tap, useApp } from './harness.ts'

const app = useApp()
const userOf = ({ email }: { email: string }) => app.sandbox.world.people.byEmail(email)!
/**
 * Without `exact`, names match in part and in any case, so 'Close all' would also find 'Confirm
 * close all'.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const trade = '/pagesA/project/trade/index'
const stocks = '/pages/project/index/index?switchTabbarTab=us'

beforeEach(async () => {
  await app.client().steer('reset')
  await app.client().steer('freeze-prices')
  await app.client().steer('open-market', { market: 'US' })
  app.sandbox.world.ledger.book([{ ...placeOf(userOf(lin)), amount: 5000 }], { kind: 'deposit' })
  const client = await app.client().signIn(lin)
  const order = { price: '', orderVolumeType: 'CONTRACT', volume: '20', leverageLevel: 10, orderType: 2, side: 'BUY' }
  const contractSymbolId = contracts.find(({ coin: { code } }) => code === 'BTC')!.id
  // A refused order stops the test here, not later in a search for a button that has nothing to
  // close.
  expect((await client.call('createOrder', { ...order, contractSymbolId })).code).toBe(200)
})

/** A button that sends something takes no tap before that could be read. */
const readable = (confirm: Locator) =>
  vi.waitUntil(async () => (await confirm.getAttribute('aria-disabled')) !== 'true', { timeout: 10_000 })
const everyRow = (page: Page) => tap(page.getByRole('tab', { name: 'Positions' }))

// Each row holds the end of the test's name, the address, the taps that bring up the question, and
// the name of the button that sends. The last row needs no taps, as its button is already on the
// page.
test.each<[string, string, (page: Page) => Promise<unknown>, string]>([
  ['a position is closed', trade, page => tap(button(page, 'Close now').first()), 'Confirm close'],
  ['all positions are closed', trade, page => tap(button(page, 'Close all')), 'Confirm close all'],
  [
    'shares are sold',
    stocks,
    async page => {
      await everyRow(page)
      await tap(page.getByRole('article').filter({ hasText: 'NVIDIA' }).getByRole('button', { name: 'Sell' }))
    },
    'Sell now',
  ],
  [
    'all shares are sold',
    stocks,
    async page => {
      await everyRow(page)
      await tap(button(page, 'Sell all'))
    },
    'Cancel orders and sell',
  ],
  ['an order is cancelled', stocks, async () => {}, 'Cancel order'],
])('where the login has ended elsewhere before %s, the user reads that nothing was sent', async (_, at, ask, yes) => {
  const page = await app.open({ as: lin, at })
  await ask(page)
  const confirm = button(page, yes).first()
  await readable(confirm)
  // Positions and balance are joined into one string, so a change in either makes the comparison
  // fail.
  const standing = () => JSON.stringify([deskOf(userOf(lin)).positions, app.balance(lin.email, 'USD')])
  const before = standing()
  // The login ends only once the button can be tapped, so that this tap is what meets the ended
  // login. Ended sooner, the page might notice before anything was tried.
  app.sandbox.world.people.endSessions(userOf(lin))
  await tap(confirm)
  await page.getByText('You were signed out. Nothing was sent.').waitFor()
  await confirm.waitFor({ state: 'detached' })
  const kept = await page.evaluate(() => localStorage.getItem('unansweredOrders'))
  // `getItem` gives null for a key that isn't there: no order may stay noted as unanswered when
  // none was sent.
  expect([standing(), kept]).toEqual([before, null])
})

test('who finds a phone that was signed out elsewhere reads nothing more of what was just sold on it', async () => {
  const page = await app.open({ as: lin, at: stocks })
  await everyRow(page)
  await tap(page.getByRole('article').filter({ hasText: 'NVIDIA' }).getByRole('button', { name: 'Sell' }))
  await tap(button(page, 'Sell now'))
  const sold = page.getByRole('dialog').filter({ hasText: 'Shares sold' })
  await sold.waitFor()
  app.sandbox.world.people.endSessions(userOf(lin))
  // The network was never cut. The event is fired by hand, so the page gets a reason to look at
  // its login again without a tap.
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await sold.waitFor({ state: 'detached' })
})

test('who taps while somebody else signs in in another tab moves nobody’s money', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/transfer?from=funds' })
  await page.getByLabel('Enter an amount to transfer').fill('25')
  await tap(button(page, 'Transfer'))
  await readable(button(page, 'Confirm'))
  // The tap comes in the last moment before the tab starts anew.
  await page.evaluate(() =>
    addEventListener('storage', () => {
      // A `storage` event reaches the other tabs of an origin, not the one that wrote, so this
      // runs in lin's tab when the second tab stores a token. `inert` holds off real taps but not
      // a dispatched click, so the click still gets to the button. `sessionStorage` belongs to the
      // tab and outlives a reload, which is why the note can be read afterwards.
      const confirm = [...document.querySelectorAll('button')].find(one => one.textContent?.trim() === 'Confirm')
      sessionStorage.setItem('tapped', String(document.body.inert))
      confirm?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
    }),
  )
  const balances = () => [lin, friend].map(({ email }) => app.balance(email).toNumber())
  const before = balances()
  const other = await page.context().newPage()
  await other.goto(`${app.sandbox.url}/sandbox/inbox`)
  const { token } = await app.client().signIn(friend)
  // The wait begins before the token is written, as the new start could otherwise be over before
  // anybody listens.
  const again = page.waitForEvent('domcontentloaded')
  await other.evaluate(token => localStorage.setItem('token', JSON.stringify(token)), token)
  await again
  await page.waitForFunction(email => localStorage.getItem('ZELVO_USER_INFO')?.includes(email), friend.email)
  // Storage keeps strings, hence 'true' and not true: the body was already inert when the tap
  // came.
  expect([balances(), await page.evaluate(() => sessionStorage.getItem('tapped'))]).toEqual([before, 'true'])
})

test('who deletes an account and gets no answer reads that it may be gone, and then that it is', async () => {
  const page = await app.open({ as: newcomer, at: '/pagesA/project/user/cancel' })
  const client = app.client()
  await button(page, 'Delete').waitFor()
  // Lets the page finish its own questions first, so that none of them uses up a fault meant for
  // the deletion.
  await settle(page)
  // Each fault takes one call. The answer to the first deletion is lost, and so is the next one
  // about the user, so the page can't learn that way whether the account is gone. The second
  // deletion is answered again.
  await client.steer('fault', { path: 'deactivate', count: 1, answer: 'drop' })
  await client.steer('fault', { path: 'user/getUserInfo', count: 1, answer: 'drop' })
  await tap(button(page, 'Delete'))
  await page.getByText('Your account may already be deleted').waitFor()
  await tap(button(page, 'Delete'))
  await page.getByText('Your account has been deleted').waitFor()
  await page.waitForFunction(() => location.hash.includes('login/login'))
  expect(await page.evaluate(() => localStorage.getItem('uid'))).toBeNull()
})
