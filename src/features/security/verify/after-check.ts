import { $api } from '@/api'
import { usePage } from '@/host/page'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { usePlace } from '@/kit/place'
import { sleep } from '@/lib/timing'
import { goBackByName, router } from '@/router/router'
import { carriedOut } from '../carried-out'
import type { SecurityVerifyParams } from './params'
import { submitAddress } from './submit-address'
import { useWithdrawal } from './use-withdrawal'

/** The parameters as a page gets them: texts, and none at all when a link opened it. */
export type CheckOptions = Partial<Record<keyof SecurityVerifyParams, string>>

/** How the check was passed. */
export interface Proof {
  /** What was checked: the code, or a password or PIN as it was encrypted. */
  verifyCode?: string
  passedByFace?: boolean
}

type Action = 'changeEmail' | 'addAddress' | 'withdrawSuccess' | 'deleteGoogle' | 'disabledPinCode' | 'openTarget'

/** What a passed check leads to; the first match counts. */
export function actionAfter({ type, targetPage }: CheckOptions): Action {
  if (type === 'editEmail') return 'changeEmail'
  if (targetPage === 'addAddress') return 'addAddress'
  if (targetPage === 'succeedWithdraw') return 'withdrawSuccess'
  if (type === 'deleteGoogle') return 'deleteGoogle'
  if (type === 'pinCodeDisable') return 'disabledPinCode'
  return 'openTarget'
}

/** Saves the entry and opens the address book anew, as it was when the user began to add. */
export async function addAddress(success: string): Promise<void> {
  const entry = await submitAddress()
  if (!entry) return
  showToast(success)
  const params = handOver.peek('addAddressParams')
  handOver.remove('addAddressParams')
  await sleep(1000)
  router.replaceAll({ name: Number(entry.type) === 2 ? 'address' : 'addressQx', params })
}

/** For every page with a check of its own: what happens once that is passed. */
export function useAfterCheck() {
  const options: CheckOptions = usePage().options
  const { type, targetPage = '', backPage } = options
  const { isOnTop } = usePlace()
  const withdrawal = useWithdrawal(transactionId => router.push({ name: targetPage, params: { transactionId } }))

  async function deleteGoogle(): Promise<void> {
    if (!(await carriedOut($api.userMfaDeleteSecret({})))) return
    showToast(t('security.authenticatorDeleted'))
    await sleep(1000)
    goBackByName(targetPage)
  }

  async function disabledPinCode({ verifyCode, passedByFace }: Proof): Promise<void> {
    const newPassword = passedByFace ? '1' : verifyCode
    if (!(await carriedOut($api.changePassword({ newPassword, passwordType: 'PAY', changeType: 'delete' })))) return
    showToast(t('nc.disableSuccess'))
    await sleep(1000)
    goBackByName('userInfo')
  }

  /** Without a page to go on to, as after a link from outside, the check ends in the user centre. */
  function openTarget(): void {
    if (!router.replace({ name: targetPage, params: { type, backPage } })) goBackByName('userInfo')
  }

  const actions: Record<Action, (proof: Proof) => unknown> = {
    changeEmail: () => router.push({ name: 'emailUpdata' }),
    addAddress: () => addAddress(t('pinCodeUpdata.success')),
    withdrawSuccess: withdrawal.send,
    deleteGoogle,
    disabledPinCode,
    openTarget,
  }

  return {
    /** The page shows that a withdrawal's outcome is unknown instead of its check. */
    isUnknown: withdrawal.isUnknown,
    /**
     * Resolves when the operation has ended; until then the page takes no other check.
     * Whoever has left the page before the check was answered wants nothing of it done.
     */
    async verifySuccess(proof: Proof = {}): Promise<void> {
      if (!isOnTop()) return
      storage.set('icond', options.icon ?? '')
      await actions[actionAfter(options)](proof)
    },
  }
}
