import { phone } from './phone'
import { askPerson } from './questions'
import { play } from './stand-in'

const plugin = () => import('@capgo/capacitor-native-biometric')

/** Tells whether the phone knows its owner by the face; a fingerprint doesn't count. */
export async function canCheckFace(): Promise<boolean> {
  if (!phone.isReal) return play('canCheckFace', undefined, () => phone.isApp)
  const { BiometryType, NativeBiometric } = await plugin()
  const { isAvailable, biometryType } = await NativeBiometric.isAvailable()
  const withFace = [BiometryType.FACE_ID, BiometryType.FACE_AUTHENTICATION, BiometryType.MULTIPLE]
  return isAvailable && withFace.includes(biometryType)
}

/** Lets the phone look at its owner. A cancelled check has failed. */
export async function checkFace({ challenge, reason }: { challenge: string; reason: string }): Promise<boolean> {
  try {
    if (!phone.isReal) {
      const ask = async () => phone.isApp && (await askPerson('face', reason)) === true
      return await play('checkFace', { challenge, reason }, ask)
    }
    if (!(await canCheckFace())) return false
    await (await plugin()).NativeBiometric.verifyIdentity({ reason, title: reason })
    return true
  } catch (error) {
    console.warn('the face check failed', error)
    return false
  }
}

/** A text that the phone itself gives to its owner's face alone, and to nobody after another face was added. */
export const faceLocked = {
  async set(key: string, value: string): Promise<void> {
    const { AccessControl, NativeBiometric } = await plugin()
    await NativeBiometric.setData({ key, value, accessControl: AccessControl.BIOMETRY_CURRENT_SET })
  },
  /** Gives nothing when the check ends without the owner's face, and an empty text when none is kept any more. */
  async get(key: string, reason: string): Promise<string | undefined> {
    const { BiometricAuthError, NativeBiometric } = await plugin()
    try {
      return (await NativeBiometric.getSecureData({ key, reason, title: reason })).value
    } catch (error) {
      console.warn('the phone gave no text to a face', error)
      const { code } = error as { code?: string }
      return Number(code) === BiometricAuthError.NO_PROTECTED_CREDENTIALS_FOUND ? '' : undefined
    }
  },
  async remove(key: string): Promise<void> {
    await (await plugin()).NativeBiometric.deleteData({ key })
  },
}
