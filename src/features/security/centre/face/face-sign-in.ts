import { $api, type ApiResponse } from '@/api'
import { faceChallenge } from '@/config'
import { getPersistentDeviceId } from '@/host/device-id'
import { canCheckFace, checkFace } from '@/host/face'
import { faceBinding } from '@/host/face-binding'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useSession } from '@/store/session'

/** Lets the phone look at its owner before face sign-in changes. That a phone can't is left in the log. */
export function isOwner(reason: string): Promise<boolean> {
  const check = checkFace({ challenge: faceChallenge, reason })
  void canCheckFace()
    .catch(() => false)
    .then(canCheck => canCheck || console.warn(t('nc.checkSupportFail')))
  return check
}

/** Tells the platform, and once that agrees this phone keeps or drops what lets the face sign in. */
async function bind(operation: 'setFace' | 'updateFace', on: boolean): Promise<ApiResponse | undefined> {
  const deviceId = on ? await getPersistentDeviceId() : ''
  const boundToken = on ? signedIn.token : ''
  const reply = await $api[operation]({ faceId: on ? 1 : 0, faceUid: deviceId, faceToken: boundToken })
  if (reply?.code !== 200) return reply
  if (on) await faceBinding.save({ deviceId, boundToken })
  else await faceBinding.remove()
  showToast(t(on ? 'nc.faceIdEnabled' : 'nc.faceIdDisabled'), { icon: 'success' })
  return reply
}

/** Switches face sign-in on for the first time. */
export const enableFaceSignIn = () => bind('setFace', true)

/** A refusal changes nothing, and the switch shows that. */
export async function switchFaceSignIn(on: boolean): Promise<ApiResponse | undefined> {
  const reply = await bind('updateFace', on)
  if (reply?.code !== 200) return reply
  if (!on) storage.remove('deviceId')
  storage.set('Zelvora_FaceIdLogin', on ? '1' : '0')
  const session = useSession()
  session.forgetFetchedUser()
  await session.getUserInfo()
  return reply
}
