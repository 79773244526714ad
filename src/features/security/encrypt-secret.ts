import { encryptPassword, wasLost } from '@/api/encrypt'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'

/** A password or PIN as it may leave the phone; nothing once the user has been told why there is none. */
export async function encryptSecret(secret: string): Promise<string | undefined> {
  try {
    const ciphertext = await encryptPassword(secret)
    if (ciphertext) return ciphertext
  } catch (error) {
    if (wasLost(error)) return undefined
  }
  showToast(t('nt.encryptionFailed'))
  return undefined
}
