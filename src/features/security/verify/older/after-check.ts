import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { goBackByName, router } from '@/router/router'
import { carriedOut } from '../../carried-out'
import { addAddress } from '../after-check'
import { useWithdrawal } from '../use-withdrawal'

/** The older e-mail check protects the same operations and leads on in its own ways. */
export function useOlderAfterCheck() {
  const { type, targetPage = '' } = usePage().options
  const withdrawal = useWithdrawal(transactionId => {
    showToast(t('nc.withdrawSuccess'))
    router.replaceAll({ name: targetPage, params: { transactionId } })
  })

  async function verifySuccess(): Promise<void> {
    if (targetPage === 'addAddress') return addAddress(t('nc.success'))
    if (targetPage === 'succeedWithdraw') return withdrawal.send()
    if (targetPage === 'security' && type === 'verifyDel') {
      if (await carriedOut($api.userMfaDeleteSecret({}))) router.replaceAll({ name: targetPage })
    } else if (!router.push({ name: targetPage, params: { type } })) goBackByName('userInfo')
  }

  return { isUnknown: withdrawal.isUnknown, verifySuccess }
}
