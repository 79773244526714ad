import { $api } from '@/api'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin, useSession } from '@/store/session'
import { forgetDraft, type RealNameDraft } from '../draft'
import { forgetCard } from '../recognised'
import { createSubmission, type Details } from './details'

/** Whether the platform has details already, whatever words it refuses further ones with. */
async function isSubmitted(): Promise<boolean> {
  const known = await useSession().getUserAuthInfo()
  return known?.status === 'INIT' || Boolean(known?.applyForCf)
}

/** Tells whether the platform reviews the details now. A submission that it has already counts as accepted. */
export async function submitDetails(details: Details, draft: RealNameDraft): Promise<boolean> {
  const reply = await forThisLogin($api.kycAdd(createSubmission(details, draft)))
  if (!reply) return false
  if (reply.code !== 200 && reply.msg !== t('nc.duplicateRequest') && !(await isSubmitted())) {
    showRefusal(reply)
    return false
  }
  forgetDraft()
  forgetCard()
  return true
}
