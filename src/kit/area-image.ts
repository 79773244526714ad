import { saveToAlbum } from '@/host/album'
import { captureElement } from '@/host/capture'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'

let isSaving = false

/** Saves what an element shows, such as a poster or a QR card, to the photo album, and says how it went. */
export async function saveAreaImage(element: HTMLElement | null | undefined): Promise<void> {
  if (isSaving) return
  isSaving = true
  try {
    if (!element) throw new Error('There is nothing to save')
    await saveToAlbum(await captureElement(element), `capture_${Date.now()}`)
    showToast(t('ct.imageSaved'), { icon: 'success', duration: 3000 })
  } catch (error) {
    console.error(error)
    showToast(t('ct.saveFailed'), { icon: 'error', duration: 3000 })
  } finally {
    isSaving = false
  }
}
