import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { useLatest } from './latest'

const after = <Result>(milliseconds: number, result: Result) =>
  new Promise<Result>(resolve => setTimeout(() => resolve(result), milliseconds))

test('a late answer to an earlier question is dropped, and so is one that finds the page closed', async () => {
  const scope = effectScope()
  const latest = scope.run(useLatest)!
  expect(await Promise.all([latest(after(20, 'BTC')), latest(after(1, 'ETH'))])).toEqual([undefined, { answer: 'ETH' }])
  const left = latest(after(1, 'SOL'))
  scope.stop()
  expect([await left, await latest(after(1, 'ADA'))]).toEqual([undefined, undefined])
})
