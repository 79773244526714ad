import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { effectScope, nextTick, ref, shallowRef } from 'vue'
import { useChoice, useEnding, useSavedForm } from './choice'
import { usePagedList } from './paged-list'

vi.mock('@/host/toast', () => ({ showToast: vi.fn() }))

interface Row {
  id: number
  filled: string
}
const row = (id: number, filled = '0%'): Row => ({ id, filled })
const inScope = <Result>(make: () => Result): Result => effectScope(true).run(make)!
const settle = () => new Promise(done => setTimeout(done))

it('gives the row as it stands now, and closes its question when it is gone', async () => {
  const rows = shallowRef<Row[] | undefined>([row(1), row(2)])
  const isShown = ref(true)
  const isWaiting = ref(false)
  const chosen = inScope(() => {
    const choice = useChoice(
      () => rows.value,
      ({ id }) => id,
      'ct.outcomeUnknown',
    )
    useEnding(
      () => choice,
      isShown,
      () => isWaiting.value,
    )
    return choice
  })
  chosen.choose(rows.value![0])
  rows.value = [row(2), row(1, '40%')]
  await nextTick()
  expect(chosen.row.value).toEqual(row(1, '40%'))

  rows.value = undefined
  await nextTick()
  expect([chosen.row.value, isShown.value]).toEqual([row(1, '40%'), true])

  // The user's own request may be what ends it: they hear that first.
  isWaiting.value = true
  rows.value = [row(2)]
  await nextTick()
  expect(isShown.value).toBe(true)
  isWaiting.value = false
  await nextTick()
  expect([chosen.isOver.value, isShown.value]).toEqual([true, false])
})

it('looks on the next page before it calls a row gone that new ones may have pushed there', async () => {
  setActivePinia(createPinia())
  let all = [row(2), row(1)]
  const chosen = inScope(() => {
    const list = usePagedList(
      async page => ({ rows: all.slice(page * 2 - 2, page * 2), hasNext: all.length > page * 2 }),
      ({ id }) => id,
      { visitors: true },
    )
    return {
      list,
      ...useChoice(list, ({ id }) => id, 'ct.outcomeUnknown'),
    }
  })
  await settle()
  chosen.choose(row(1))
  all = [row(4), row(3), row(2), row(1, '10%'), row(0)]
  await chosen.list.renew()
  await settle()
  expect([chosen.isOver.value, chosen.row.value]).toEqual([false, row(1, '10%')])

  all = [row(4), row(3), row(2), row(0)]
  await chosen.list.renew()
  await settle()
  expect(chosen.isOver.value).toBe(true)
})

it('keeps what was typed over a saved record, and lets the rest follow it', async () => {
  const saved = ref({ stop: '', profit: '', volume: '4' })
  const form = inScope(() => useSavedForm(() => ({ ...saved.value })))
  form.profit = '120'
  saved.value = { stop: '90', profit: '110', volume: '16' }
  await nextTick()
  expect(form).toEqual({ stop: '90', profit: '120', volume: '16' })
})
