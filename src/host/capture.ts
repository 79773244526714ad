import { phone } from './phone'
import { play } from './stand-in'

/** Draws an element as a PNG picture, as sharp as it is on screen. */
export async function captureElement(element: HTMLElement): Promise<Blob> {
  const { toBlob } = await import('html-to-image')
  const draw = () => toBlob(element, { pixelRatio: Math.max(2, devicePixelRatio) })
  // An iPhone's web view leaves pictures out the first time.
  if (phone.platform === 'ios') await draw()
  const picture = await play('captureElement', element.id, draw)
  if (!picture) throw new Error('The area could not be drawn')
  return picture
}
