import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'

/** Saves the address-book entry that was handed over and gives it back. Else the user has been told why it wasn't saved. */
export async function submitAddress(): Promise<Record<string, unknown> | undefined> {
  const entry = handOver.take('withdrawCryptoDTO')
  if (!entry) return void showToast(t('security.nothingWaiting'))
  const reply = await $api.addOrUpdateUserWithdrawAccount(entry)
  if (reply?.code === 200) return entry
  handOver.put('withdrawCryptoDTO', entry)
  if (reply) showToast(reply.msg)
  return undefined
}
