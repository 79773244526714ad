import { expect, test } from 'vitest'
import { endsHere, endsOthers, findThisPhone, sortDevices } from './devices'
import type { SignedInDevice } from './records'

const row = (id: string, device: string, isOnline: boolean, time: number): SignedInDevice => ({
  ...{ id, device, isOnline, time },
  ...{ model: '', address: '', ip: '' },
})

test('this phone comes first, then live logins, then the latest', () => {
  const rows = [
    row('old phone', 'DEVICE_MOBILE', false, 1_700_000_300_000),
    row('older phone', 'DEVICE_MOBILE', false, 1_700_000_200_000),
    row('computer', 'DEVICE_PC', true, 1_700_000_400_000),
    row('this phone', 'DEVICE_MOBILE', true, 1_700_000_100_000),
  ]
  const sorted = sortDevices(rows)
  expect(sorted.map(({ id }) => id)).toEqual(['this phone', 'computer', 'old phone', 'older phone'])
  expect(sorted.map(endsHere)).toEqual([true, false, false, false])
  expect(rows.map(row => endsOthers(row, rows))).toEqual([true, true, false, false])
})

test.each([
  ['the only phone', ['Pixel 9'], 'Pixel 9'],
  ['the only phone, by an older name', ['Android'], 'Android'],
  ["beside a stranger's", ['iPhone 12', 'Pixel 9'], 'Pixel 9'],
  ["beside a stranger's of the same name", ['Pixel 9', 'Pixel 9'], undefined],
])('this phone is told: %s', (_, models, found) => {
  const phones = models.map((model, place) => ({
    ...row(String(place), 'DEVICE_MOBILE', true, 1_700_000_000_000),
    model,
  }))
  expect(findThisPhone([...phones, row('computer', 'DEVICE_PC', true, 1_700_000_000_000)], 'Pixel 9')?.model).toBe(
    found,
  )
})
