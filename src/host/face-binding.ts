import { openSecureStorage } from './keychain'
import { phone } from './phone'
import { storage } from './storage'

/** What lets a face sign in on this phone. It outlives sign-outs. */
export interface FaceBinding {
  deviceId: string
  /** The login token from when it was switched on. */
  boundToken: string
}

const key = 'faceIdBound'

/** On a phone the token lies in the system's keychain, and only the device's name beside the app's other records. */
export const faceBinding = {
  deviceId: () => storage.get<FaceBinding>(key)?.deviceId,
  /** Ask for it only after the phone has checked its owner's face. */
  async token(): Promise<string> {
    if (!phone.isReal) return storage.get<FaceBinding>(key)?.boundToken ?? ''
    return ((await (await openSecureStorage()).SecureStorage.get(key)) as string | null) ?? ''
  },
  async save({ deviceId, boundToken }: FaceBinding): Promise<void> {
    if (phone.isReal) await (await openSecureStorage()).SecureStorage.set(key, boundToken)
    storage.set(key, phone.isReal ? { deviceId } : { deviceId, boundToken })
  },
  async remove(): Promise<void> {
    storage.remove(key)
    if (phone.isReal) await (await openSecureStorage()).SecureStorage.remove(key)
  },
}
