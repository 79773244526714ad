import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { useReplacement } from './use-replacement'

test.each([
  ['another time', [100, 200], true],
  ['the same time, for a code of the old one', [100, 100], false],
  ['no time', [0, 0], undefined],
  ['a time that it refused before', [undefined, 200], undefined],
])('after a right code of a new authenticator the platform tells %s', async (_, times, isDone) => {
  vi.spyOn($api, 'userMfaGetTimeInfo').mockImplementation(async () => {
    const time = times.shift()
    return { code: time === undefined ? 500 : 200, msg: '', result: time ?? 0 }
  })
  const replacement = useReplacement(true)
  await replacement.begin()
  expect(await replacement.isDone()).toBe(isDone)
})
