import { phone } from './phone'
import { play } from './stand-in'

/** Holds the screen upright or lengthwise. False where the system does not let the app decide, as in a browser. */
export async function lockOrientation(orientation: 'portrait-primary' | 'landscape'): Promise<boolean> {
  try {
    if (!phone.isReal) return await play('lockOrientation', orientation, () => phone.isApp)
    await (await import('@capacitor/screen-orientation')).ScreenOrientation.lock({ orientation })
    return true
  } catch {
    return false
  }
}
