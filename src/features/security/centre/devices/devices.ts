import type { SignedInDevice } from './records'

/** The kind under which this app signs in. */
export const appDevice = 'DEVICE_MOBILE'

/** Signing out ends all logins of a kind, so with any other phone this one is signed out too. */
export const endsHere = ({ device, isOnline }: SignedInDevice) => device === appDevice && isOnline

/**
 * The one that is this phone, which goes by `model`. The platform tells no more than kind and name: of two alike nobody
 * can say which it is, and a stranger's must not pass for it.
 */
export function findThisPhone(devices: SignedInDevice[], model: string): SignedInDevice | undefined {
  const phones = devices.filter(endsHere)
  const alike = phones.length > 1 ? phones.filter(phone => phone.model === model) : phones
  return alike.length === 1 ? alike[0] : undefined
}

/** Whether signing out this one signs out others, too: the platform ends all logins of a kind. */
export const endsOthers = (device: SignedInDevice, devices: SignedInDevice[]) =>
  devices.some(other => other !== device && other.device === device.device && other.isOnline)

/** Phones like this one first, then who is signed in, then the latest. */
export const sortDevices = (devices: SignedInDevice[]) =>
  devices.toSorted(
    (a, b) => Number(endsHere(b)) - Number(endsHere(a)) || Number(b.isOnline) - Number(a.isOnline) || b.time - a.time,
  )
