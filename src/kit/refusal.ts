import { showToast } from '@/host/toast'
import { t } from '@/i18n'

/** Tells why the platform refused; a refusal without a reason is told as well. */
export const showRefusal = ({ msg }: { msg?: string }): void => showToast(msg || t('nt.requestFailed'))
