import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSession } from '@/store/session'

/** Tells the platform that the user accepts the risks; else it would refuse the next order for the same reason. */
export async function acknowledgeRisks(): Promise<void> {
  const reply = await $api.confirmRiskDisclosure({ acknowledge: true })
  if (!reply) return
  if (reply.code !== 200) return showRefusal(reply)
  const session = useSession()
  session.forgetFetchedUser()
  await session.getUserInfo()
  showToast(t('riskDisclosure.accepted'))
}
