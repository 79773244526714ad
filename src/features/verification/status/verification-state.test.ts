/*
 * Checks which state number a user's record leads to, with a missing record, an empty one and an
 * unknown status among the rows.
 */
import { expect, test } from 'vitest'
import type { UserAuthInfo } from '@/store/records'
import { verificationState } from './verification-state'

// The numbers are written out instead of the enum's names, so that renumbering a member fails
// here.
test.each<[UserAuthInfo | null, number]>([
  [null, 0],
  [{}, 0],
  [{ status: 'DRAFT' as 'INIT', kyc: true }, 0],
  [{ status: 'INIT', applyForCf: true }, 1],
  [{ status: 'PASS' }, 0],
  [{ status: 'PASS', applyForCf: true }, 3],
  [{ status: 'PASS', applyForCf: false, kyc: true }, 5],
  [{ status: 'PASS', kyb: true }, 5],
  [{ status: 'NO_PASS', kyc: true, kyb: true }, 4],
  [{ status: 'NO_PASS', applyForCf: true, kyc: true }, 6],
  [{ status: 'NO_PASS', applyForCf: true, kyc: true, kyb: true }, 2],
])('%j is state %i', (record, state) => expect(verificationState(record)).toBe(state))
