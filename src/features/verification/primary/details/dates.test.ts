import { expect, test } from 'vitest'
import { normalizePart, readDate } from '@/lib/date-parts'
import { findBirthProblem, findExpiryProblem } from './dates'

const today = '2026-03-10'

test.each([
  ['2026-03-09', undefined],
  ['2026-03-10', 'nc.birthDateInFuture'],
  ['2027-01-01', 'nc.invalidBirthYear'],
  ['1900-1-1', undefined],
  ['1899-12-31', 'nc.invalidBirthYear'],
  ['19x0-01-01', 'nc.invalidBirthYear'],
  ['2000-02-29', undefined],
  ['1900-02-29', 'nc.noSuchDay'],
  ['2023-02-29', 'nc.noSuchDay'],
  ['1990-00-10', 'nc.invalidBirthMonth'],
  ['1990-10-', 'nc.invalidBirthDay'],
])('born on %s', (date, problem) => expect(findBirthProblem(readDate(date), today)).toBe(problem))

test.each([
  ['2026-03-11', undefined],
  ['2026-3-10', 'nc.expireDatePast'],
  ['2501-01-01', 'nc.invalidExpireYear'],
  ['2030-04-31', 'nc.noSuchDay'],
  ['2030--01', 'nc.invalidExpireDate'],
])('valid until %s', (date, problem) => expect(findExpiryProblem(readDate(date), today)).toBe(problem))

test.each([
  ['7', '07'],
  ['0', '00'],
  ['12', '12'],
  ['3a', '03'],
  ['a', ''],
])('%j is left as %j', (text, left) => expect(normalizePart(text)).toBe(left))
