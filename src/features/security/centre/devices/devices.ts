import { formatTimestamp } from '@/lib/times'
import { isOne } from '@/store/records'
import type { SignedInDevice } from './records'

/** The kind under which this app signs in. */
export const appDevice = 'DEVICE_MOBILE'

/** Every live login of this app's kind counts as this phone. */
export const isCurrent = ({ device, isOnline }: SignedInDevice) => device === appDevice && isOne(isOnline)

const timeOf = ({ time }: SignedInDevice) => Number(time) * (String(time).length === 10 ? 1000 : 1)

export const lastLogin = (device: SignedInDevice) => formatTimestamp(timeOf(device))

/** This phone first, then who is signed in, then the latest. */
export const sortDevices = (devices: SignedInDevice[]) =>
  devices.toSorted(
    (a, b) =>
      Number(isCurrent(b)) - Number(isCurrent(a)) ||
      Number(isOne(b.isOnline)) - Number(isOne(a.isOnline)) ||
      timeOf(b) - timeOf(a),
  )
