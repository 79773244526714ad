/*
 * Holds back the replies to overlapping requests and releases them in a chosen order, to prove
 * that only the latest choice reaches the store.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { selectContract, useContract } from './contract'
import type { ContractRecord } from './records'
import { chooseContract } from './show-contract'

const recordOf = (id: number, base: string) =>
  ({ id, contractName: `E-${base}-USDT`, multiplier: 1, minPiece: 1, maxPiece: 9, pricePrecision: 2 }) as ContractRecord

test('a contract whose record comes late takes no place of one that was chosen since', async () => {
  setActivePinia(createPinia())
  const answers: (() => void)[] = []
  vi.spyOn($api, 'getContractSymbol').mockImplementation(
    ({ id }) =>
      new Promise(resolve =>
        answers.push(() => resolve({ code: 200, msg: '', result: recordOf(Number(id), id === 2 ? 'ETH' : 'SOL') })),
      ),
  )
  const [first, second] = [chooseContract(2), chooseContract(3)]
  // The reply for 3 comes first and is taken; the one for 2 then finds a newer request and gives
  // false.
  answers.toReversed().forEach(answer => answer())
  expect([await first, await second, useContract().symbol]).toEqual([false, true, 'solusdt'])

  const third = chooseContract(2)
  // No newer request is made here, so only the changed symbol, solusdt to xrpusdt, stops the late
  // reply.
  selectContract(recordOf(4, 'XRP'))
  answers.at(-1)?.()
  expect([await third, useContract().symbol]).toEqual([false, 'xrpusdt'])
})
