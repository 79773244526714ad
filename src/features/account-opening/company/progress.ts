import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
import { showRefusal } from '@/kit/refusal'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { findStanding, formFor, nextStep } from '../applicant'

export type Standing = NonNullable<Awaited<ReturnType<typeof findStanding>>>

/** Where the application stands right now; nothing when the platform gave no clear answer, which the user is told. */
export async function askStanding(): Promise<Standing | undefined> {
  const standing = await findStanding()
  if (!standing) showToast(t('companyAccountOpen.unreachable'))
  return standing
}

/** Whether the fee for a company's accounts is paid and its form still to be sent. */
export const awaitsForm = (standing: Standing): boolean =>
  nextStep(standing) === 'fillIn' && formFor(standing.application).name === 'companyAccountOpen'

export const awaitsPeople = ({ application }: Standing): boolean => application.status === 6

/** Leads on whoever came to a page too early, too late or by a link. */
export function goToStanding(standing: Standing): void {
  const step = nextStep(standing)
  const params = { targetPage: 'accountOpenAgreement', isMultiple: true, accountType: 1 }
  if (awaitsPeople(standing)) router.replace({ name: 'companyAccountOpen6' })
  else if (step === 'fillIn') router.replace(formFor(standing.application))
  else if (step === 'pay') router.replace({ name: 'checkCurrency', params })
  else switchTabbar({ tab: 'bank' })
}

/** Keeps those from the form who have nothing to fill in; while that is unknown, they can begin. */
export async function useRightPlace(): Promise<void> {
  const { isOnTop } = usePlace()
  const standing = await findStanding()
  if (standing && !awaitsForm(standing) && isOnTop()) goToStanding(standing)
}

/**
 * Whether the platform has what was sent. Without a reply it is asked, so that nothing is sent twice; of all but success
 * the user is told.
 */
export async function hasArrived(
  reply: ApiResponse | undefined,
  isThere: (standing: Standing) => boolean,
): Promise<boolean> {
  if (reply?.code === 200) return true
  if (reply) {
    showRefusal(reply)
    return false
  }
  const standing = await findStanding()
  if (standing && isThere(standing)) return true
  showToast(t(standing ? 'companyAccountOpen.notArrived' : 'companyAccountOpen.unknown'))
  return false
}
