import { $api } from '@/api'
import { getPersistentDeviceId } from '@/host/device-id'
import { faceBinding } from '@/host/face-binding'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'

/** Gives the platform's new login token, or nothing once the user has been told why not. */
export async function loginWithFaceId(): Promise<string | undefined> {
  const faceId = faceBinding.deviceId()
  if (!faceId) return void showToast(t('ct.bindFaceIdFirst'))
  if (faceId !== (await getPersistentDeviceId())) return void showToast(t('ct.deviceMismatch'))

  const oldToken = await faceBinding.token(t('ct.verifyIdentityLogin'))
  if (!oldToken) return void showToast(t(oldToken === undefined ? 'ct.faceIdFailed' : 'ct.bindFaceIdFirst'))

  const reply = await $api.login({ loginType: 'face', faceId, oldToken })
  if (reply?.code === 200) return reply.result
  if (reply) showRefusal(reply)
  return undefined
}
