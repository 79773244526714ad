import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()
const folder = '/pagesA/project/assets/order'

test('each contract order leads to how it ended, and on to its own contract', async () => {
  const page = await app.open({ as: lin, at: `${folder}/orderTrade` })
  await tap(page.getByRole('button', { name: /ETHUSDT Perp.*Close short/ }))
  await page.getByText('Filled on').waitFor()
  await tap(page.getByRole('button', { name: 'Go to trading' }))
  await expect.poll(() => page.evaluate(() => localStorage.getItem('currentContract'))).toContain('ETH-USDT')
})

test('an address cannot make up a record: a closed position is looked for among the user’s own', async () => {
  const client = await app.client().signIn(lin)
  const { result } = await client.call<{ data: { positionId: string }[] }>('totalHisPosition', {
    pageNum: 1,
    pageSize: 1,
  })
  const open = async (positionId = '') => {
    const data = JSON.stringify({ positionId, side: 'BUY', realizedPnl: 99_999, contractName: 'E-BTC-USDT' })
    return app.open({ as: lin, at: `${folder}/orderPositionDetails?data=${encodeURIComponent(data)}` })
  }
  const own = await open(result.data[0]?.positionId)
  await own.getByText(/^ETHUSDT/).waitFor()
  expect(await own.getByText('99,999').count()).toBe(0)
  await (await open('12345')).getByText("This record can't be shown").waitFor()
})
