import { expect, test } from 'vitest'
import { everyPage } from './every-page'

interface Row {
  id: number
}
const page = (ids: number[], hasNext: boolean) => ({
  code: 200,
  msg: '',
  result: { data: ids.map(id => ({ id })), hasNext, total: 3 },
})
const idsOf = async (...replies: (ReturnType<typeof page> | undefined)[]) =>
  (
    await everyPage<Row>(
      async ({ pageNum }) => replies[pageNum - 1],
      ({ id }) => id,
    )
  )?.map(({ id }) => id)

test('all pages make one list without doubles, and a part of it counts for nothing', async () => {
  expect(await idsOf(page([1, 2], true), page([2, 3], false))).toEqual([1, 2, 3])
  expect(await idsOf(page([1, 2], true), undefined)).toBeUndefined()
})
