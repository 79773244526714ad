/*
 * Holds back the answer to one request after another and checks that the user is told and can try
 * again. The table gives for a path where to start, how to send the request and what is read
 * afterwards; the single test below runs them all. The way to send is used twice, so it has to
 * work from the fresh page and also from the state that the first try leaves behind. The page's
 * clock is moved by hand, which spares the ten seconds.
 */
import type { Page } from 'playwright-core'
import { beforeEach, expect, test, vi } from 'vitest'
import { friend, lin, tap, useApp } from './harness.ts'
import { findInApp } from './inside.ts'

const app = useApp()
/**
 * Exact, so that "Confirm" doesn't match "Confirm close all" as well.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
const trade = '/pagesA/project/trade/index'
const transfer = '/pagesA/project/assets/transfer?from=funds'

// Gives each case the same start, with BTC held at 100,000.
beforeEach(async () => {
  await app.client().steer('reset')
  await app.client().steer('freeze-prices')
  await app.client().steer('price', { symbol: 'BTC', price: 100_000 })
})

interface Change {
  at: string
  /** Nobody is signed in. */
  isVisitor?: boolean
  /** What the user reads after ten seconds. */
  told: string
  /** From the page to the tap that sends it. */
  order: (page: Page) => Promise<unknown>
  /** From what the user has read back to the page. */
  leave?: (page: Page) => Promise<unknown>
}

const changes: Record<string, Change> = {
  'position/closePositionAll': {
    at: trade,
    told: "We don't know yet",
    async order(page) {
      await tap(button(page, 'Close all'))
      await tap(button(page, 'Confirm close all'))
    },
    leave: page => tap(button(page, 'See positions')),
  },
  'position/otoPosition': {
    at: trade,
    told: 'No answer came. The position shows',
    async order(page) {
      await tap(page.locator('article', { hasText: 'BTCUSDT' }).getByRole('button', { name: 'TP/SL' }))
      // The dialog can hold several trigger prices. The last one gets 92,000, below the frozen
      // price of 100,000.
      await page.getByRole('dialog').getByLabel('Trigger price').last().fill('92000')
      await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
    },
  },
  'transfer/transfer': {
    at: transfer,
    told: "We don't know yet",
    async order(page) {
      await page.getByLabel('Enter an amount to transfer').fill('25')
      await tap(button(page, 'Transfer'))
      await tap(button(page, 'Confirm'))
    },
    // The start page has taken the place of the form, so the router opens an empty one, which the
    // second round fills in again.
    async leave(page) {
      await tap(button(page, 'Back to start'))
      await (
        await findInApp(page, 'router')
      ).evaluate(router => router.push({ name: 'transfer', params: { from: 'funds' } }))
    },
  },
  'userLogin/doLogin': {
    at: '/pages/project/login/login',
    isVisitor: true,
    told: 'This is taking too long',
    async order(page) {
      // On the second round the password field is there and the form still filled in, so signing
      // in again is enough.
      if (!(await page.getByLabel('Password', { exact: true }).count())) {
        await tap(page.getByRole('radio', { name: 'Use password' }))
        await page.getByLabel('Email', { exact: true }).fill(friend.email)
        await page.getByLabel('Password', { exact: true }).fill(friend.password)
        await tap(page.getByRole('checkbox'))
      }
      await tap(button(page, 'Sign in'))
    },
  },
  changePassword: {
    at: '/pagesA/project/user/security/index',
    told: 'the new one may already count',
    async order(page) {
      const router = await findInApp(page, 'router')
      // Only the first round starts on the index; on the second the form is already open.
      if (page.url().endsWith('index')) await router.evaluate(({ push }) => push({ name: 'pinCodeUpdata' }))
      await page.getByRole('textbox').last().fill('284917')
      await tap(button(page, 'Confirm'))
    },
  },
  'device/removeLogin': {
    at: '/pagesA/project/user/device',
    told: 'This is taking too long',
    async order(page) {
      // The dialog outlasts the first try. Tapping "Sign out" again would mean reaching for a
      // button behind it.
      if (!(await page.getByRole('dialog').count())) await tap(button(page, 'Sign out').first())
      await tap(button(page, 'Confirm'))
    },
  },
}

test.each(Object.entries(changes))(
  'after ten seconds without an answer to %s the user is told, and a second tap sends a second request',
  async (path, { at, isVisitor, told, order, leave }) => {
    // The count of 2 covers the second request too, which must not be answered either.
    await app.client().steer('fault', { path, answer: 'never', act: false, count: 2 })
    const page = await app.open({ as: isVisitor ? undefined : lin, at, prepare: page => page.clock.install() })
    let sent = 0
    // The path's end decides, and true counts as 1, so other requests add nothing.
    page.on('request', request => (sent += Number(request.url().endsWith(`/${path}`))))

    await order(page)
    // Waits in real time until the request has left. Moving the page's clock earlier would skip
    // ten seconds that haven't begun.
    await vi.waitUntil(() => sent === 1, { timeout: 5000 })
    await page.clock.fastForward(11_000)
    await page.getByText(told).first().waitFor()
    // Whatever still marks the page as busy or covers it would be in the way of the second tap.
    expect(await page.locator('[aria-busy=true], .shield').count()).toBe(0)

    await leave?.(page)
    await order(page)
    await vi.waitUntil(() => sent === 2, { timeout: 5000 })
  },
)
