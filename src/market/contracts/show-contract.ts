import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { switchTabbar } from '@/router/tabs'
import { selectContract } from './contract'

/** Shows exactly this contract on the trade tab. Without its record the user stays, and is told. */
export async function showContract(contractId: number | string): Promise<void> {
  const reply = await $api.getContractSymbol({ id: contractId })
  if (!reply) return
  if (reply.code === 200 && reply.result && selectContract(reply.result)) switchTabbar({ tab: 'trade' })
  else showToast((reply.code !== 200 && reply.msg) || t('order.getContractInfoFailed'))
}
