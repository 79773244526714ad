import { $api } from '@/api'
import { pages } from '@/host/pages'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { switchTabbar } from '@/router/tabs'
import { forThisLogin } from '@/store/session'
import { selectContract, useContract } from './contract'

let newest = 0

/**
 * Chooses exactly this contract, by its own record. Without that the user is told, and all stays as it was, as it does for
 * who has chosen another one since, gone to another page or signed out.
 */
export async function chooseContract(contractId: number): Promise<boolean> {
  const mine = ++newest
  const contract = useContract()
  const [symbol, page] = [contract.symbol, pages.top()?.id]
  const reply = await forThisLogin($api.getContractSymbol({ id: contractId }))
  if (mine !== newest || contract.symbol !== symbol || pages.top()?.id !== page) return false
  if (reply?.code === 200 && reply.result && selectContract(reply.result)) return true
  if (reply) showRefusal(reply, t('order.getContractInfoFailed'))
  return false
}

/** Shows it on the trade tab. */
export async function showContract(contractId: number): Promise<void> {
  if (await chooseContract(contractId)) switchTabbar({ tab: 'trade' })
}
