import { onMounted, onScopeDispose, ref, type ShallowRef } from 'vue'
import { drawSmall, readQrCode } from '@/host/qr-decoder'

const pause = 150

/** Watches the rear camera's picture for a QR code until it is found or the component goes. */
export function useLiveScan(video: Readonly<ShallowRef<HTMLVideoElement | null>>, found: (text: string) => void) {
  const hasCamera = ref(true)
  let camera: MediaStream | undefined
  let isOver = false

  function end(): void {
    isOver = true
    for (const track of camera?.getTracks() ?? []) track.stop()
  }

  async function look(): Promise<void> {
    if (isOver) return
    const picture = video.value && drawSmall(video.value, 480)
    const text = picture && (await readQrCode(picture))
    if (isOver) return
    if (text) found(text)
    else setTimeout(look, pause)
  }

  async function start(): Promise<void> {
    try {
      camera = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
      // Closed while the phone was still asking for permission.
      if (isOver || !video.value) return end()
      video.value.srcObject = camera
      await video.value.play()
      await look()
    } catch (error) {
      console.warn('the camera could not be used', error)
      hasCamera.value = isOver
    }
  }

  onMounted(start)
  onScopeDispose(end)
  return { hasCamera }
}
