import { toBoolean } from '@/lib/values'
import type { UserInfo } from '@/store/records'

/** What a user in a restricted region still has to do before the platform takes orders. */
export function missingStep(user: UserInfo): 'verification' | 'questionnaire' | undefined {
  const has = (flag: keyof UserInfo) => toBoolean(user[flag], false)
  if (!has('limitedByGeoBlockArea') && !has('ipInGeoBlockArea')) return undefined
  if (!has('hasHighLevelAuthKyc')) return 'verification'
  return has('hasRiskDisclosure') && has('riskAssessmentQuestionnairePassed') ? undefined : 'questionnaire'
}
