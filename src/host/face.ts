import { phone } from './phone'
import { askPerson } from './questions'
import { play } from './stand-in'

const plugin = () => import('@aparajita/capacitor-biometric-auth')

/** Tells whether the phone knows its owner by the face; a fingerprint doesn't count. */
export async function canCheckFace(): Promise<boolean> {
  if (!phone.isReal) return play('canCheckFace', undefined, () => phone.isApp)
  const { BiometricAuth, BiometryType } = await plugin()
  const { isAvailable, biometryTypes } = await BiometricAuth.checkBiometry()
  const faces = [BiometryType.faceId, BiometryType.faceAuthentication]
  return isAvailable && biometryTypes.some(type => faces.includes(type))
}

/** Lets the phone look at its owner. A cancelled check has failed. */
export async function checkFace({ challenge, reason }: { challenge: string; reason: string }): Promise<boolean> {
  try {
    if (!phone.isReal) {
      return await play('checkFace', { challenge, reason }, async () => (await askPerson('face', reason)) === true)
    }
    if (!(await canCheckFace())) return false
    const { BiometricAuth } = await plugin()
    await BiometricAuth.authenticate({ reason, androidTitle: reason, allowDeviceCredential: false })
    return true
  } catch (error) {
    console.warn('the face check failed', error)
    return false
  }
}
