import { phone } from './phone'
import { play } from './stand-in'

/** Tells whether there is a share sheet at all. */
export const canShare = () => phone.isApp || 'share' in navigator

const isCancel = (error: unknown) =>
  error instanceof Error && (error.name === 'AbortError' || /cancell?ed/i.test(error.message))

/** Opens the system's share sheet. False when it failed; a user who closes it has not met a failure. */
export async function shareText(text: string): Promise<boolean> {
  try {
    if (phone.isReal) await (await import('@capacitor/share')).Share.share({ text })
    else await play('shareText', text, () => navigator.share?.({ text }))
    return true
  } catch (error) {
    return isCancel(error)
  }
}
