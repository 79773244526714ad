import { openOutside } from '@/host/outside'
import { phone } from '@/host/phone'
import { canShare, shareText } from '@/host/share'
import { hideLoading, showLoading, showToast } from '@/host/toast'
import { t } from '@/i18n'
import { copyText } from '../copy'

const schemes = {
  twitter: 'twitter://post?message=',
  telegram: 'tg://msg?text=',
  line: 'line://msg/text=',
}

/** Shares a text with the system's own sheet, and says when that was not possible. */
export async function fallbackToSystemShare(text: string): Promise<void> {
  if (!canShare()) return showToast(t('ct.ctNew.platformNotSupportShare'))
  showLoading(`${t('ct.ctNew.readyToShare')}...`)
  const isShared = await shareText(text)
  hideLoading()
  if (!isShared) showToast(t('ct.shareFailed'))
}

/** Hands a text to an app; where that is not installed, the system's share sheet opens. */
export async function shareWithUrlScheme(app: keyof typeof schemes, text: string): Promise<void> {
  const isOpened = phone.isApp && (await openOutside(schemes[app] + encodeURIComponent(text)))
  if (!isOpened) await fallbackToSystemShare(text)
}

/**
 * Hands a text to the first app that can be had by one of the addresses, else to the system's share sheet. Where there is
 * none either, the text is copied, so that the user has it in any case.
 */
export async function shareBy(addresses: string[], text: string): Promise<void> {
  for (const address of phone.isApp ? addresses : []) if (await openOutside(address)) return
  if (!canShare() || !(await shareText(text))) await copyText(text)
}
