import { expect, test } from 'vitest'
import { noticeOfRefusal } from './notices'

test.each([
  [400, true, undefined],
  [5299, true, undefined],
  [7771, false, 'open'],
  [7777, false, 'open'],
  [9001, false, 'open'],
])('with %i the user reads that nothing was sold: %s', (code, isCertain, leadsTo) => {
  const notice = noticeOfRefusal({ code, msg: '' })
  expect(notice.title === 'stocks.nothingSold').toBe(isCertain)
  expect(notice.leadsTo).toBe(leadsTo)
})
