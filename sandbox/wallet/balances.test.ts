// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let client: Client
beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterAll(() => sandbox.stop())

it('tells of one currency what is frozen and why, and the parts add up', async () => {
  const { ledger, people } = sandbox.world
  const place = { uid: people.byEmail(demo.email)!.uid, account: 'FUNDS', coin: 'USD' } as const
  const all = ledger.balance(place)
  ledger.hold(place, '0.1', 'first', 'WITHDRAW')
  ledger.hold(place, '0.2', 'second', 'WITHDRAW')
  ledger.hold(place, 5, 'third', 'P2P')

  const wanted = { account: 'FUNDS', convertCoin: 'USD', symbol: 'USD' }
  const { data } = (await client.call<{ data: object[] }>('symbolBalanceNewListBySymbol', wanted)).result
  expect(data).toMatchObject([
    { symbol: 'USD', freezeBalance: '5.3', availableBalance: all.minus('5.3').toFixed(), balance: all.toFixed() },
  ])
  expect((await client.call('querySymbolFreezeDetail', { symbol: 'USD' })).result).toEqual({
    breakdown: [
      { category: 'WITHDRAW_FREEZE', amount: '0.3' },
      { category: 'P2P_FREEZE', amount: '5' },
    ],
  })
})

it('values the funding account by its coins and its currencies', async () => {
  await client.steer('freeze-prices')
  const worth = async (assetType: number) =>
    (await client.call<{ amount: number }>('amount', { assetType, convertCoin: 'USD' })).result.amount
  const { result } = await client.call<{ amount: number }[]>('accountNewChart', { convertCoin: 'USD' })
  expect((await worth(1)) + (await worth(16))).toBeCloseTo(result[0]!.amount, 1)
  expect(await worth(16)).toBeGreaterThan(1000)
})
