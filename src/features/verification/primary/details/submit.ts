import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { router } from '@/router/router'
import { forgetDraft, type RealNameDraft } from '../draft'
import { forgetCard } from '../recognised'
import { createSubmission, type Details } from './details'

/** A submission that the platform has already counts as accepted. */
export async function submitDetails(details: Details, draft: RealNameDraft) {
  const reply = await $api.kycAdd(createSubmission(details, draft))
  if (!reply) return undefined
  if (reply.code !== 200 && reply.msg !== t('nc.duplicateRequest')) {
    showToast(reply.msg)
    return reply
  }
  forgetDraft()
  forgetCard()
  router.replaceAll({ name: 'realNameHigh', params: { type: 1 } })
  return reply
}
