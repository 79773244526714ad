import { effectScope, ref } from 'vue'
import { expect, onTestFinished, test } from 'vitest'
import { onOtherUnit, useMeant } from './meant'

const inScope = <Result>(run: () => Result): Result => {
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  return scope.run(run)!
}
const rowsOf = (ids: string) => [...ids].map(id => ({ id }))

test.each([
  ['nothing was meant: the first, which then stays', undefined, 'AB', 'A', 'BA', 'A'],
  ['the one that was meant', 'B', 'AB', 'B', 'ABC', 'B'],
  ['one that was gone before', 'C', 'AB', undefined, 'ABC', 'C'],
  ['one that goes away', 'B', 'AB', 'B', 'AC', undefined],
  ['the usual one goes away', undefined, 'AB', 'A', 'B', undefined],
])('%s', (_, meant, before, first, after, then) => {
  const rows = ref<{ id: string }[]>()
  const choice = inScope(() => useMeant(() => rows.value, 'id', { meant }))
  expect([choice.chosen.value, choice.problem.value]).toEqual([undefined, undefined])
  for (const [known, id] of [
    [before, first],
    [after, then],
  ] as const) {
    rows.value = rowsOf(known)
    expect([choice.chosen.value?.id, choice.key.value]).toEqual([id, id])
    expect(Boolean(choice.problem.value)).toBe(!id)
  }
  rows.value = []
  expect(Boolean(choice.problem.value), 'also when it was the last').toBe(true)
  rows.value = rowsOf(after)
  choice.key.value = after.at(-1)
  expect([choice.chosen.value?.id, choice.problem.value]).toEqual([after.at(-1), undefined])
})

test('an amount is empty again with another unit, and what comes with that stays', () => {
  const form = ref({ coin: 'USD' as string | undefined, amount: '100' })
  inScope(() =>
    onOtherUnit(
      () => form.value.coin,
      () => (form.value.amount = ''),
    ),
  )
  form.value.coin = undefined
  form.value.coin = 'USD'
  expect(form.value.amount).toBe('100')
  form.value.coin = 'GBP'
  expect(form.value.amount).toBe('')
  Object.assign(form.value, { coin: 'EUR', amount: '5' })
  expect(form.value.amount).toBe('5')
})
