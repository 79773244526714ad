import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { arrange, type ContractRow, useContractList } from './lists'

const row = (id: number, symbol: string, closePrice: number, rate: string): ContractRow => ({
  id,
  symbol: `${symbol}usdt`,
  title: `${symbol.toUpperCase()}USDT`,
  record: { id, closePrice, rate },
})
const rows = [row(1, 'btc', 90000, '-1'), row(2, 'eth', 3000, '2'), row(3, 'wbtc', 5, '1')]
/** The feed knows one of them, and better than the list. */
const quotes = { wbtcusdt: { price: '91000', change: 0.05 } }

test.each([
  ['', {}, [1, 2, 3]],
  ['BTC', {}, [1, 3]],
  ['btcusdt', {}, [1, 3]],
  ['', { column: 'price', order: 'asc' }, [2, 1, 3]],
  ['btc', { column: 'price', order: 'desc' }, [3, 1]],
  ['', { column: 'change', order: 'desc' }, [3, 2, 1]],
] as const)('finds "%s", sorted by %o', (text, sorting, ids) => {
  expect(arrange(rows, text, sorting, quotes).map(({ id }) => id)).toEqual(ids)
})

test('rows stay where they are when newer prices come', async () => {
  setActivePinia(createPinia())
  const listed = { symbol: '', base: '', quote: '', multiplier: 1 }
  function tell(...prices: number[]): void {
    const data = prices.map((closePrice, id) => ({ ...listed, id, contractName: `C${id}-USDT`, closePrice }))
    vi.spyOn($api, 'contractSymbolList').mockResolvedValue({ code: 200, msg: '', result: { data, hasNext: false } })
  }
  tell(9, 5, 7)
  const scope = effectScope()
  const { list, shown, sort } = scope.run(() => useContractList('all', () => ''))!
  const says = () => shown.value.map(({ id, record }) => `${id} at ${record.closePrice}`)
  await vi.waitFor(() => expect(says()).toHaveLength(3))
  sort('price')
  await vi.waitFor(() => expect(says()).toEqual(['0 at 9', '2 at 7', '1 at 5']))
  tell(1, 2, 3)
  await list.renew()
  await vi.waitFor(() => expect(says()).toEqual(['0 at 1', '2 at 3', '1 at 2']))
  scope.stop()
})
