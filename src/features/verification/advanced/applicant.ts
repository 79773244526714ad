import { $api } from '@/api'
import { safeParseJSON } from '@/lib/values'

/** What the outside provider keeps of a person or a company. */
export interface Applicant {
  type?: string
  review?: { reviewResult?: { reviewAnswer?: string; reviewRejectType?: string } }
  info?: { tin?: string; idDocs?: { idDocType?: string }[] }
}

/** The user's latest application; nothing when there is none, or when it can't be had now. */
export async function latestApplicant(level: 'kyc' | 'kyb'): Promise<Applicant | undefined> {
  const application = await $api.getWebHookResult<string | null>({ level })
  if (application?.code !== 200 || !application.result) return undefined
  const applicant = await $api.getApplicantInfo<string>({ applicationId: application.result, level })
  return applicant?.code === 200 ? ((safeParseJSON(applicant.result) as Applicant | null) ?? undefined) : undefined
}
