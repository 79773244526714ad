import { $api, type RequestOptions } from '@/api'
import { readRecord } from '@/lib/values'

/** What the outside provider keeps of a person or a company. */
export interface Applicant {
  type?: string
  review?: { reviewResult?: { reviewAnswer?: string; reviewRejectType?: string } }
  info?: { tin?: string; idDocs?: { idDocType?: string }[] }
}

/** The user's latest application: null when there is none, nothing when it can't be had now. */
export async function latestApplicant(
  level: 'kyc' | 'kyb',
  options?: RequestOptions,
): Promise<Applicant | null | undefined> {
  const application = await $api.getWebHookResult({ level }, options)
  if (application?.code !== 200) return undefined
  if (!application.result) return null
  const applicant = await $api.getApplicantInfo({ applicationId: application.result, level }, options)
  return applicant?.code === 200 ? readRecord<Applicant>(applicant.result) : undefined
}
