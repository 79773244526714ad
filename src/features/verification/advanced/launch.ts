import { $api } from '@/api'
import { globalData } from '@/config'
import { pages } from '@/host/pages'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { showRefusal } from '@/kit/refusal'
import { readRecord } from '@/lib/values'
import { router } from '@/router/router'
import { forThisLogin } from '@/store/session'
import type { VerificationLevel } from './records'

/** Tells the verification centre that the user comes back from the provider. */
export const leaveKey = 'QX_ADVANCE_AUTH_LEAVE'

let isLaunching = false

const readToken = (result: string): string => readRecord<{ token: string }>(result)?.token ?? ''

export function providerPage(token: string): string {
  const language = storage.get<string>('__language__') ?? ''
  return `${globalData.url}/static/kyc?NEW_ACCESS_TOKEN=${encodeURIComponent(token)}&lang=${language}`
}

async function launch(levelName: VerificationLevel, isReset: 0 | 1): Promise<void> {
  const page = pages.top()?.id
  const reply = await forThisLogin($api.getAccToken({ levelName, isReset, uid: signedIn.uid }, inTime()))
  const hasLeft = pages.top()?.id !== page
  if (!reply || hasLeft) return
  if (reply.code !== 200) return showRefusal(reply)
  const token = readToken(reply.result)
  if (!token) return showToast(t('nt.jumpError'))
  storage.set(leaveKey, 1)
  const title = `${t('nc.advancedAuth')}  | Zelvora`
  router.push({ name: 'webView', params: { url: providerPage(token), title, type: 'advancedAuth' } })
}

/** Opens the advanced verification at the outside provider. A reset starts anew after a final rejection. */
export async function navigateToThirdPartyAuth(
  levelName: VerificationLevel = 'id-and-liveness',
  isReset: 0 | 1 = 0,
): Promise<void> {
  if (isLaunching) return
  isLaunching = true
  try {
    await launch(levelName, isReset)
  } finally {
    isLaunching = false
  }
}
