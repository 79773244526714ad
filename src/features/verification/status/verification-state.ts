/*
 * Reduces a user's authentication record to a single number from 0 to 6. The status picks the
 * branch, and within a pass or a rejection the three flags tell the primary level from the
 * advanced one.
 */
import { type UserAuthInfo } from '@/store/records'

/** How far a user's identity is verified; the numbers are the ones that pages have always used. */
export enum VerificationState {
  Unverified = 0,
  PrimaryInReview = 1,
  Rejected = 2,
  PrimaryPassed = 3,
  PrimaryRejected = 4,
  AdvancedPassed = 5,
  AdvancedRejected = 6,
}

/**
 * Either of kyc and kyb outweighs applyForCf: a pass with applyForCf false and kyc true is 5. A
 * pass with no flag at all is still 0.
 */
function passedState({ applyForCf, kyc, kyb }: UserAuthInfo): VerificationState {
  if (kyc || kyb) return VerificationState.AdvancedPassed
  return applyForCf ? VerificationState.PrimaryPassed : VerificationState.Unverified
}

/**
 * Without applyForCf the result is 4, whatever kyc and kyb say. With it, both flags together give
 * 2, and one or neither gives 6.
 */
function rejectedState({ applyForCf, kyc, kyb }: UserAuthInfo): VerificationState {
  if (!applyForCf) return VerificationState.PrimaryRejected
  return kyc && kyb ? VerificationState.Rejected : VerificationState.AdvancedRejected
}

/**
 * No record, no status and an unknown status all end as Unverified, even when flags are set.
 */
export function verificationState(record: UserAuthInfo | null | undefined): VerificationState {
  if (record?.status === 'INIT') return VerificationState.PrimaryInReview
  if (record?.status === 'PASS') return passedState(record)
  if (record?.status === 'NO_PASS') return rejectedState(record)
  return VerificationState.Unverified
}
