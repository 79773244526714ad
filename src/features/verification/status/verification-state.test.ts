import { expect, test } from 'vitest'
import type { UserAuthInfo } from '@/store/records'
import { verificationState } from './verification-state'

test.each<[UserAuthInfo | null, number]>([
  [null, 0],
  [{}, 0],
  [{ status: 'DRAFT' as 'INIT', kyc: 1 }, 0],
  [{ status: 'INIT', applyForCf: 1 }, 1],
  [{ status: 'PASS' }, 0],
  [{ status: 'PASS', applyForCf: '1' }, 3],
  [{ status: 'PASS', applyForCf: true }, 3],
  [{ status: 'PASS', applyForCf: 0, kyc: 1 }, 5],
  [{ status: 'PASS', kyb: '1' }, 5],
  [{ status: 'NO_PASS', kyc: 1, kyb: 1 }, 4],
  [{ status: 'NO_PASS', applyForCf: 1, kyc: 1 }, 6],
  [{ status: 'NO_PASS', applyForCf: 1, kyc: 1, kyb: 1 }, 2],
])('%j is state %i', (record, state) => expect(verificationState(record)).toBe(state))
