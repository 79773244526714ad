// @vitest-environment node
import { afterAll, beforeAll, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo } from '../demo.ts'
import type { ContractPosition } from '../../src/trading/contracts/records.ts'
import type { Account } from '../frame/ledger.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'
import { priceAt } from '../markets/prices.ts'

let sandbox: Sandbox
let client: Client
// One sandbox serves all tests here, so holds, bookings and orders carry over to the later ones.
// Figures are therefore compared with a reading taken beforehand, not with fixed totals.
beforeAll(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(demo)
})
afterAll(() => sandbox.stop())

it('tells of one currency what is frozen and why, and the parts add up', async () => {
  const { ledger, people } = sandbox.world
  const place = { uid: people.byEmail(demo.email)!.uid, account: 'FUNDS', coin: 'USD' } as const
  // Read before the holds are placed, to show that they lower what is available and leave the
  // balance itself alone.
  const all = ledger.balance(place)
  // Two holds with one cause must come back as a single entry. With plain numbers 0.1 + 0.2
  // wouldn't give exactly 0.3, so this also checks that the sums are decimal.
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

it('counts as income what was earned, and nothing that was moved, bought or sold', async () => {
  // With moving prices the holdings would gain or lose worth between two readings, and that would
  // pass for income.
  await client.steer('freeze-prices')
  const { ledger, clock, people } = sandbox.world
  const { uid } = people.byEmail(demo.email)!
  const at = (account: Account, coin: string, amount: number) => ({ uid, account, coin, amount })
  const price = priceAt('NVDA', clock.now())
  // The numbers are the asset codes of the app; together they cover the whole and the parts that
  // money moves between below.
  const scopes = { all: 0, coins: 1, contracts: 2, shares: 3, currencies: 16 }
  const incomes = async () => {
    const income = async (assetType: number) => {
      const question = { assetType, recordType: 'day', convertCoin: 'USD' }
      return (await client.call<{ incrementAmount: number }>('increaseRate', question)).result.incrementAmount
    }
    return Object.fromEntries(
      await Promise.all(Object.entries(scopes).map(async ([n, type]) => [n, await income(type)])),
    )
  }
  // The one reading all later checks refer to, so the expected changes add up from booking to
  // booking.
  const before = await incomes()
  const shows = async (change: Partial<typeof scopes>) => {
    const now = await incomes()
    for (const name of Object.keys(scopes) as (keyof typeof scopes)[]) {
      // A scope that isn't named must not have changed at all, within the 0.05 that this precision
      // allows.
      expect(now[name] - before[name], name).toBeCloseTo(change[name] ?? 0, 1)
    }
  }
  ledger.book([at('FUNDS', 'USDT', 900)], { kind: 'deposit' })
  // Worth leaves the coins and enters the contracts, so each scope would show a false loss or gain
  // if moves weren't taken out.
  ledger.book([at('FUNDS', 'USDT', -3000), at('CONTRACT', 'USDT', 3000)], { kind: 'transfer' })
  // The dollars booked are exactly what 100 USDT are worth, which makes the exchange neutral for
  // coins and currencies alike.
  ledger.book([at('FUNDS', 'USDT', -100), at('FUNDS', 'USD', 100 * priceAt('USDT', clock.now()))], { kind: 'exchange' })
  await shows({})
  // Unlike the bookings before, this one has no other side and is a profit, so it must show as 20
  // dollars of income.
  ledger.book([at('CONTRACT', 'USDT', 20 / priceAt('USDT', clock.now()))], { kind: 'contract-profit' })
  // Two dollars of fees.
  ledger.book([at('FUNDS', 'USD', -price - 2), at('STOCK_US', 'NVDA.US', 1)], { kind: 'stock-trade' })
  // The share is worth its price but price + 2 was paid, so the fee falls on the shares and not on
  // the currencies that paid. For the whole, 20 - 2 = 18.
  await shows({ all: 18, contracts: 20, shares: -2 })
})

it('counts of a position only what it earned, also when it has grown or ended since', async () => {
  await client.steer('freeze-prices')
  const contracts = { assetType: 2, convertCoin: 'USD' }
  // Returns the worth of the contract account first and its income over the day second.
  const figures = async () => {
    const income = await client.call<{ incrementAmount: number }>('increaseRate', { ...contracts, recordType: 'day' })
    return [(await client.call<{ amount: number }>('amount', contracts)).result.amount, income.result.incrementAmount]
  }
  const { result } = await client.call<{ data: ContractPosition[] }>('currentPosition', { pageNum: 1, pageSize: 1 })
  const { contractId, side, leverageLevel } = result.data[0]!
  const size = { orderVolumeType: 'CONTRACT', volume: '50', leverageLevel }
  const more = { contractSymbolId: contractId, side, orderType: 2, price: '', ...size }
  // The order matters: the position is enlarged while it is still open, and then everything is
  // closed.
  for (const act of [() => client.call('createOrder', more), () => client.call('closePositionAll', {})]) {
    const [worth, income] = await figures()
    expect((await act()).code).toBe(200)
    const [worthAfter, incomeAfter] = await figures()
    // Neither act moves money in from another account, so income has to change by as much as worth
    // does, within half a dollar. Counting the past of the enlarged or ended position wrongly
    // would pull the two apart.
    expect(incomeAfter! - income!).toBeCloseTo(worthAfter! - worth!, 0)
  }
})

it('values the funding account by its coins and its currencies', async () => {
  // The figures compared come from separate calls, which agree only if prices stand still between
  // them.
  await client.steer('freeze-prices')
  const worth = async (assetType: number) =>
    (await client.call<{ amount: number }>('amount', { assetType, convertCoin: 'USD' })).result.amount
  const { result } = await client.call<{ amount: number }[]>('accountNewChart', { convertCoin: 'USD' })
  // The first row of the chart is the funding account as a whole; codes 1 and 16 are its coins and
  // its currencies.
  expect((await worth(1)) + (await worth(16))).toBeCloseTo(result[0]!.amount, 1)
  // Without this the sum would also hold if the currencies were counted as nothing.
  expect(await worth(16)).toBeGreaterThan(1000)
})
