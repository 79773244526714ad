import { phone } from './phone'
import { play } from './stand-in'
import { vibrateLight } from './vibrate'

/** Tells whether the text was copied; the user feels a light pulse then. */
export async function copyText(text: string): Promise<boolean> {
  try {
    if (phone.isReal) await (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
    else await play('copyText', text, () => navigator.clipboard.writeText(text))
  } catch (error) {
    console.warn('copying failed', error)
    return false
  }
  vibrateLight()
  return true
}

/** Gives nothing when the user or the phone refuses. */
export async function readClipboard(): Promise<string | undefined> {
  try {
    if (phone.isReal) return (await (await import('@capacitor/clipboard')).Clipboard.read()).value
    return await play('readClipboard', undefined, () => navigator.clipboard.readText())
  } catch (error) {
    console.warn('reading the clipboard failed', error)
    return undefined
  }
}
