import type { UserInfo } from '@/store/records'

/** What a user in a restricted region still has to do before the platform takes orders. */
export function missingStep(user: UserInfo): 'verification' | 'questionnaire' | undefined {
  if (!user.limitedByGeoBlockArea && !user.ipInGeoBlockArea) return undefined
  if (!user.hasHighLevelAuthKyc) return 'verification'
  return user.hasRiskDisclosure && user.riskAssessmentQuestionnairePassed ? undefined : 'questionnaire'
}
