import { ref } from 'vue'
import {
  checkAndroidCameraPermission,
  openAppPermissionSettings,
  requestAndroidPermissions,
} from '@/host/camera-permission'
import { onPageReady, onPageShow } from '@/host/page'
import { phone } from '@/host/phone'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'

/** The phone's own question hides and shows the page, so a page that has just come asks no second time. */
const pauseAfterOpening = 2000

/** A page that needs the camera waits for it; only Android has to be asked before. */
export function useCamera(isNeeded: boolean) {
  const mustAsk = isNeeded && phone.isApp && phone.platform === 'android'
  const isReady = ref(!mustAsk)
  const isRefused = ref(false)
  let shownAt: number | undefined

  function settle(granted: boolean): void {
    isReady.value ||= granted
    isRefused.value = !granted
  }

  async function request() {
    try {
      return await requestAndroidPermissions()
    } catch (error) {
      console.warn('asking for the camera failed', error)
      return 'failed'
    }
  }

  /** From the dialog: asks again, or leads to the settings when the phone no longer asks. */
  async function retryAskCameraPermission(): Promise<void> {
    isRefused.value = false
    const answer = await request()
    if (answer === 'blocked') return openAppPermissionSettings()
    if (answer !== 'granted') showToast(t(answer === 'refused' ? 'nt.requestRejected' : 'nt.requestFailed'))
    settle(answer === 'granted')
  }

  if (mustAsk) {
    onPageReady(async () => settle((await request()) === 'granted'))
    onPageShow(async () => {
      shownAt ??= Date.now()
      if (Date.now() - shownAt >= pauseAfterOpening) settle((await checkAndroidCameraPermission()) === 'granted')
    })
  }
  return { isReady, isRefused, retryAskCameraPermission }
}
