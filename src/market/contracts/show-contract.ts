import { $api } from '@/api'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { switchTabbar } from '@/router/tabs'
import { selectContract } from './contract'

/** Chooses exactly this contract, by its own record. Without that the user is told, and all stays as it was. */
export async function chooseContract(contractId: number | string): Promise<boolean> {
  const reply = await $api.getContractSymbol({ id: contractId })
  if (reply?.code === 200 && reply.result && selectContract(reply.result)) return true
  if (reply) showRefusal(reply, t('order.getContractInfoFailed'))
  return false
}

/** Shows it on the trade tab. */
export async function showContract(contractId: number | string): Promise<void> {
  if (await chooseContract(contractId)) switchTabbar({ tab: 'trade' })
}
