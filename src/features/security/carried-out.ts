import type { ApiResponse } from '@/api'
import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'

/** Tells whether the platform did what it was asked for, or nothing without an answer. A refusal is shown in its own words. */
export function carriedOut(answer: ApiResponse | undefined): boolean | undefined {
  if (!answer) return undefined
  if (answer.code !== 200) showRefusal(answer)
  return answer.code === 200
}

/** Without an answer a new password or PIN may count already. Whose login has run out is led to the sign-in instead. */
export function tellUnknown(): void {
  if (signedIn.token) showToast(t('security.secretUnknown'), { duration: 5000 })
}
