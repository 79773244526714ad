import { checkFace, faceLocked } from './face'
import { phone } from './phone'
import { storage } from './storage'

/** What lets a face sign in on this phone. It outlives sign-outs. */
export interface FaceBinding {
  deviceId: string
  /** The login token from when it was switched on. */
  boundToken: string
}

const key = 'faceIdBound'

/** On a phone the token is locked by the face, and only the device's name lies beside the app's other records. */
export const faceBinding = {
  deviceId: () => storage.get<FaceBinding>(key)?.deviceId,
  /**
   * Lets the phone look at its owner, which releases the token. Gives nothing when it was somebody else or the check was
   * cancelled, and an empty text when the phone has dropped the token because its faces changed.
   */
  async token(reason: string): Promise<string | undefined> {
    if (phone.isReal) return faceLocked.get(key, reason)
    const isOwner = await checkFace({ challenge: String(Date.now()), reason })
    return isOwner ? (storage.get<FaceBinding>(key)?.boundToken ?? '') : undefined
  },
  async save({ deviceId, boundToken }: FaceBinding): Promise<void> {
    if (phone.isReal) await faceLocked.set(key, boundToken)
    storage.set(key, phone.isReal ? { deviceId } : { deviceId, boundToken })
  },
  async remove(): Promise<void> {
    storage.remove(key)
    if (phone.isReal) await faceLocked.remove(key)
  },
}
