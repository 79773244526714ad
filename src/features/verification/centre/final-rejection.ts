import { latestApplicant } from '../advanced/applicant'

/** Whether the provider takes no further try of the user's latest application. */
export async function isRejectedForGood(): Promise<boolean> {
  const { reviewAnswer, reviewRejectType } = (await latestApplicant('kyc'))?.review?.reviewResult ?? {}
  return reviewAnswer === 'RED' && reviewRejectType === 'FINAL'
}
