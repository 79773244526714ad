import { expect, test } from 'vitest'
import { nextStep } from './standing'

test.each([
  [{ status: 0 }, false, 'pay', 'elsewhere'],
  [{ status: 0 }, true, 'fillIn', 'fillIn'],
  [{ status: 1 }, false, 'elsewhere', 'elsewhere'],
  [{ status: 2 }, false, 'elsewhere', 'pay'],
  [{ status: 2 }, true, 'fillIn', 'fillIn'],
  [{ status: 4 }, true, 'elsewhere', 'elsewhere'],
  [{ status: 0, manualStatus: 3 }, false, 'elsewhere', 'elsewhere'],
])('with %j, paid: %s, a first account leads to %s and a further one to %s', (application, hasPaid, first, further) => {
  const standing = { application, hasPaid, isOpened: application.status === 2 }
  expect([nextStep(standing), nextStep(standing, true)]).toEqual([first, further])
})
