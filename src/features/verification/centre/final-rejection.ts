import { latestApplicant } from '../advanced/applicant'

/** Whether the provider takes no further try of the user's latest application. Nobody has asked: it is a quiet question. */
export async function isRejectedForGood(): Promise<boolean> {
  const { reviewAnswer, reviewRejectType } =
    (await latestApplicant('kyc', { isQuiet: true }))?.review?.reviewResult ?? {}
  return reviewAnswer === 'RED' && reviewRejectType === 'FINAL'
}
