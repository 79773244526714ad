/*
 * Tests which answer the asset history shows when requests overlap, and how the time of a point is
 * written. The request is replaced by a promise that stays open and is kept in a shared list with
 * its answer function, so a test decides when and in which order replies arrive. That list, the
 * stores and the mock are set up anew before each test.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope, nextTick, reactive, ref } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { type AssetHistoryQuery, formatTimeByNode, type TimeNode, useAssetHistory } from './asset-history'

type Answer = (reply: unknown) => void
/**
 * In the order of asking; each function settles the promise of its own request.
 */
const questions: { asked: Record<string, unknown>; answer: Answer }[] = []

beforeEach(() => {
  questions.length = 0
  setActivePinia(createPinia())
  // Has to follow setActivePinia, because the store is taken from the Pinia that is active at that
  // moment.
  useSession().changeIsLogin(true)
  vi.spyOn($api, 'assetRecordList').mockImplementation(
    asked =>
      new Promise(answer => questions.push({ asked: asked as Record<string, unknown>, answer: answer as Answer })),
  )
})

const points = (...amounts: number[]) => ({ code: 200, result: amounts.map(amount => ({ recordAt: 1, amount })) })

test('only the answer to the question on screen is shown', async () => {
  const query = reactive<AssetHistoryQuery>({ convertCoin: 'USD', assetType: 0 })
  const range = ref<TimeNode>('day')
  const history = effectScope().run(() =>
    useAssetHistory(
      () => query,
      () => range.value,
    ),
  )!
  expect(questions[0]?.asked).toMatchObject({ convertCoin: 'USD', timeType: 'day' })
  questions[0]?.answer(points(100, 95, 120))
  await expect.poll(() => history.amounts.value).toEqual([100, 95, 120])

  query.nowsymbol = 'EUR'
  expect(history.currency.value).toBe('EUR')
  // Read before any tick: the dollar amounts must be gone at once, or they would stand under EUR.
  expect(history.amounts.value).toEqual([])
  await nextTick()
  range.value = 'half_year'
  await nextTick()
  expect(questions.map(({ asked }) => [asked.convertCoin, asked.timeType])).toEqual([
    ['USD', 'day'],
    ['EUR', 'day'],
    ['EUR', 'half_year'],
  ])
  // The newer question is answered first. The late answer [1, 2] to the older one must not replace
  // [7].
  questions[2]?.answer(points(7))
  questions[1]?.answer(points(1, 2))
  await expect.poll(() => history.amounts.value).toEqual([7])
  await nextTick()
  expect(history.amounts.value).toEqual([7])
})

test('nothing is asked without a currency', () => {
  effectScope().run(() =>
    useAssetHistory(
      () => ({ convertCoin: '', assetType: 0 }),
      () => 'day',
    ),
  )
  expect(questions).toEqual([])
})

/**
 * Date counts months from 0, so 10 is November. It takes the parts as local time, and
 * formatTimeByNode reads them back as local time too.
 */
const seconds = (...moment: [number, number, number, number, number, number]) => new Date(...moment).getTime() / 1000

test.each([
  [seconds(2024, 10, 14, 22, 13, 20), 'day', '11/14 22:13'],
  [seconds(2024, 11, 31, 23, 59, 59), 'week', '12/31 23:59'],
  [seconds(2025, 0, 1, 0, 0, 0), 'half_year', '01/01'],
  [seconds(2025, 0, 1, 0, 0, 0), 'year', '2025'],
  [seconds(2025, 0, 1, 0, 0, 0), 'decade', '--'],
])('%d in a %s reads %s', (time, node, text) => {
  // The node is a plain string here, so an unknown one such as decade can be passed and gives two
  // dashes.
  expect(formatTimeByNode(time, node)).toBe(text)
})
