import type { PagedResult } from '@/api'
import type { Milliseconds } from '@/lib/times'

/** A sign-in as the platform lists it. */
export interface SignedInDevice {
  id: string
  /** The kind of device; signing out ends all logins of a kind. */
  device: string
  model: string
  /** The last sign-in. */
  time: Milliseconds
  address: string
  ip: string
  isOnline: boolean
}

declare module '@/api/operations' {
  interface Operations {
    getDeviceInfo: { sends: { pageNum: number; pageSize: number }; gives: PagedResult<SignedInDevice> }
    /** Ends all logins of a kind of device. */
    removeLogin: { sends: { device: string }; gives: null }
    /** Push messages no longer reach this phone. */
    unBindDevice: { sends: { deviceId: string }; gives: null }
  }
}
