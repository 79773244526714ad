import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { goBackByName } from '@/router/router'
import { carriedOut } from '../carried-out'
import { askForCheck } from '../verify/checks'

/** Removes the payment PIN after a check, whose proof the platform wants to see once more; "1" stands for a face. */
export function removePin(): void {
  askForCheck({
    type: 'pinCodeDisable',
    send: async ({ verifyCode = '', passedByFace }) => {
      const newPassword = passedByFace ? '1' : verifyCode
      return carriedOut(await $api.changePassword({ newPassword, passwordType: 'PAY', changeType: 'delete' }))
    },
    done() {
      showToast(t('nc.disableSuccess'))
      goBackByName('userInfo')
    },
  })
}
