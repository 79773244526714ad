/*
 * Shows that the figures on two asset pages follow the account while the page stays open. A
 * signed-in client changes things in the sandbox, by a withdrawal or by closing a position, and
 * the browser page is polled until it agrees. For the withdrawal, the expected figures come from
 * the balance that the harness reads, taken once before anything is sent.
 */
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()
const assets = '/pagesA/project/assets'

test('what a withdrawal freezes is told, and adds up with what is available', async () => {
  const client = await app.client().signIn(lin)
  await client.call('sendEmailCode', { verificationCodeTypeEnum: 'MFA' })
  await client.call('emailCodeCompare', { code: await client.codeFor(lin.email) })
  const before = app.balance(lin.email)
  // Where nothing is frozen, a platform may leave the figure away.
  await client.steer('manner', { name: 'least' })
  const page = await app.open({ as: lin, at: `${assets}/bDetails?symbol=USDT&fiat=false` })
  const part = (name: string) => page.locator('.balance > *', { hasText: name }).locator('strong')
  const texts = async () => [await part('Available').textContent(), await part('Frozen').textContent()]
  // Written as the page writes it, since texts are compared: 1234.5 becomes "1,234.5", with at
  // most eight decimals.
  const inFull = (amount: typeof before) => Number(amount).toLocaleString('en-US', { maximumFractionDigits: 8 })
  await expect.poll(texts).toEqual([inFull(before), '0'])
  await client.steer('manner', { name: 'usual' })

  const order = { withdrawType: 2, symbol: 'USDT', network: 'TRC20', amount: '100.5', fee: '1' }
  const address = 'TQn9Zr7vK1LmWc3xYb5sHt8pVd84fLp2aa'
  const sent = await client.call('withdraw', { ...order, address, tradePass: await client.encrypt(lin.pin) })
  expect(sent.code).toBe(200)
  await tap(page.getByRole('button', { name: 'Frozen' }))
  await page.getByText('100.5 USDT is set aside').waitFor()
  expect(await page.getByRole('dialog').locator('dl').textContent()).toBe('Withdrawals100.5 USDT')
  // The 100.5 moves from one figure to the other, and the fee of 1 is not taken on top of it.
  await expect.poll(texts).toEqual([inFull(before.minus('100.5')), '100.5'])

  // After a minute nothing is frozen, yet the available figure stays lower: the money has gone out
  // and was not given back.
  await client.steer('clock', { move: 60_000 })
  await tap(page.getByRole('button', { name: 'See records' }))
  await page.waitForURL(/orderHistory\?coinSymbol=USDT/)
  await page.goBack()
  await expect.poll(texts).toEqual([inFull(before.minus('100.5')), '0'])
  await tap(page.getByRole('button', { name: '-100.5 USDT' }))
  const balance = page.locator('.layer:not([inert]) .row', { hasText: 'Balance' })
  await balance.getByText(`${inFull(before.minus('100.5'))} USDT`).waitFor()
})

test('the contract account shows what a position brings now, until it is closed', async () => {
  const client = await app.client().signIn(lin)
  const page = await app.open({ as: lin, at: `${assets}/bDetailsContract` })
  const position = page.getByRole('article').filter({ hasText: 'Long 10x' })
  // Joined text has no space between elements, so the percentage follows the coin at once, as in
  // "+12.5 USDT+3.1%".
  await expect.poll(() => position.textContent()).toMatch(/[+-][\d,.]+ USDT[+-][\d.]+%/)
  await client.call('closePositionAll', {})
  await page.getByText('Your position will appear here').waitFor()
})
