import { $api } from '@/api'

interface Applicant {
  review?: { reviewResult?: { reviewAnswer?: string; reviewRejectType?: string } }
}

function read(text: string): Applicant {
  try {
    return (JSON.parse(text) as Applicant | null) ?? {}
  } catch {
    return {}
  }
}

/** Whether the provider takes no further try of the user's latest application. */
export async function isRejectedForGood(): Promise<boolean> {
  const level = 'kyc'
  const application = await $api.getWebHookResult<string | null>({ level })
  if (application?.code !== 200 || !application.result) return false
  const applicant = await $api.getApplicantInfo<string>({ applicationId: application.result, level })
  if (applicant?.code !== 200) return false
  const { reviewAnswer, reviewRejectType } = read(applicant.result).review?.reviewResult ?? {}
  return reviewAnswer === 'RED' && reviewRejectType === 'FINAL'
}
