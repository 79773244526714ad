import { Capacitor } from '@capacitor/core'
import { isPractice } from '@/config'

export type Platform = 'ios' | 'android'

/** In practice the address can ask a browser for a phone's manners: `?phone=ios` or `?phone=android`. */
function playedPhone(): Platform | undefined {
  if (!isPractice) return undefined
  try {
    const asked = new URLSearchParams(location.search).get('phone') ?? sessionStorage.getItem('phone')
    if (asked !== 'ios' && asked !== 'android') return undefined
    sessionStorage.setItem('phone', asked)
    return asked
  } catch {
    // A browser that forbids storage plays no phone.
    return undefined
  }
}

const real = Capacitor.isNativePlatform()
const played = real ? undefined : playedPhone()

export const phone = {
  /** Runs on a phone, or plays one; false in a plain browser. */
  isApp: real || played !== undefined,
  /** Has real phone services behind it. */
  isReal: real,
  platform: (real ? Capacitor.getPlatform() : (played ?? 'android')) as Platform,
}
