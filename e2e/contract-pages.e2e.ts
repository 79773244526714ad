import { expect, test } from 'vitest'
import { deskOf } from '../sandbox/contracts/state.ts'
import { contracts } from '../sandbox/markets/contracts.ts'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()
const folder = '/pagesA/project/trade'
const desk = () => deskOf(app.sandbox.world.people.byEmail(lin.email)!)

test('a contract chosen on its page takes prices, offers, trades and rules with it, and on to the order form', async () => {
  const page = await app.open({ as: lin, at: `${folder}/detail` })
  await tap(page.getByRole('button', { name: 'Buy', exact: true }))
  await tap(page.getByRole('region', { name: 'Order book' }).getByRole('listitem').nth(3).getByRole('button'))
  await expect.poll(() => page.getByRole('textbox', { name: 'Price' }).inputValue()).toMatch(/^\d\d,\d{3}/)
  await page.evaluate(address => (location.hash = address), `${folder}/detail`)
  await tap(page.getByRole('tab', { name: 'Rules' }))
  await tap(page.getByText('1 Ct', { exact: true }))
  await page.getByText('0.001 BTC', { exact: true }).waitFor()

  await tap(page.getByRole('button', { name: 'BTCUSDT Perp' }))
  await page.getByRole('searchbox').fill('eth')
  await tap(page.getByRole('button', { name: 'ETHUSDT', exact: true }))
  await page.getByText('0.01 ETH', { exact: true }).waitFor()
  for (const tab of ['Depth', 'Trades']) {
    await tap(page.getByRole('tab', { name: tab }))
    await expect.poll(() => page.getByText(/^\d,\d{3}\.\d\d$/).count()).toBeGreaterThan(24)
    expect(await page.getByText(/^\d\d,\d{3}\.\d+$/).count()).toBe(0)
  }
  await tap(page.getByRole('button', { name: 'Sell', exact: true }))
  await page.getByRole('button', { name: 'ETHUSDT Perpetual' }).waitFor()
  await expect.poll(() => page.getByRole('textbox', { name: 'Price' }).inputValue()).toMatch(/^\d,\d{3}/)
})

test('each open order stands and is cancelled under its own contract, whatever contract is chosen', async () => {
  const client = await app.client().signIn(lin)
  for (const code of ['ETH', 'SOL']) {
    const contractSymbolId = contracts.find(({ coin }) => coin.code === code)!.id
    const order = { price: '1', orderVolumeType: 'CONTRACT', volume: '5', leverageLevel: 1, orderType: 1, side: 'BUY' }
    expect((await client.call('createOrder', { ...order, contractSymbolId })).code).toBe(200)
  }
  const page = await app.open({ as: lin, at: `${folder}/All-order` })
  await page.getByRole('tab', { name: 'Open Orders (2)' }).waitFor()
  await tap(page.locator('article', { hasText: 'ETHUSDT' }).getByRole('button', { name: 'Cancel order' }))
  await page.getByRole('tab', { name: 'Open Orders (1)' }).waitFor()
  const states = desk().orders.slice(0, 2)
  expect(states.map(({ contract, status }) => [contract.coin.code, status])).toEqual([
    ['SOL', 1],
    ['ETH', 4],
  ])
  await tap(page.getByRole('button', { name: /^SOLUSDT/ }))
  await page.getByRole('heading', { name: 'SOLUSDT Perp' }).waitFor()
  await page.getByRole('heading', { name: 'Open', exact: true }).waitFor()
})

test('the shared picture of a closed position tells its own profit', async () => {
  const page = await app.open({ as: lin, at: `${folder}/All-order` })
  await tap(page.getByRole('tab', { name: 'Position history' }))
  await tap(page.getByRole('button', { name: 'Share' }))
  await tap(page.getByRole('button', { name: 'Profit amount', exact: true }))
  const [closed] = desk().closed
  const profit = Number(closed?.realizedPnl)
  const picture = page.locator('#sharePoster2')
  expect(profit).not.toBe(0)
  await picture.getByText(`${profit > 0 ? '+' : '-'}${Math.abs(profit).toFixed(6).slice(0, -4)} USDT`).waitFor()
  await picture.getByText('ETHUSDT Perpetual futures').waitFor()
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Share', exact: true }))
  const saved = page.waitForEvent('download')
  await tap(page.getByRole('button', { name: 'Download' }))
  await saved
})
