import { shallowRef } from 'vue'
import { removeInvisible } from '@/lib/texts'

export interface Scan {
  answer(text?: string): void
}

/** The scan on screen; the app's root draws it. */
export const openScan = shallowRef<Scan>()

/** Reads a QR code with the camera or from a picture. Nothing when the user closed it, or when another scan is open. */
export async function scanQrCode(): Promise<string | undefined> {
  if (openScan.value) return undefined
  return new Promise(resolve => {
    openScan.value = {
      answer(text) {
        openScan.value = undefined
        resolve(text && removeInvisible(text))
      },
    }
  })
}
