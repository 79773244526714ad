/*
 * Paints a canvas in one colour, then takes a rounded hole out of the paint.
 */
import type { Box } from './guide-layout'

/** Dims the whole canvas and cuts a window with round corners out of it. */
export function drawMask(canvas: HTMLCanvasElement, colour: string, window?: Box, radius = 8): void {
  const context = canvas.getContext('2d')
  if (!context) return console.warn('the guide has no canvas to draw on')
  const { clientWidth, clientHeight } = canvas
  // Setting the size also clears the canvas and resets its transform, so the scale below doesn't
  // add up over repeated calls.
  canvas.width = clientWidth * devicePixelRatio
  canvas.height = clientHeight * devicePixelRatio
  context.scale(devicePixelRatio, devicePixelRatio)
  context.fillStyle = colour
  context.fillRect(0, 0, clientWidth, clientHeight)
  if (!window) return
  // From here on shapes erase what they cover, so the black below matters just for being opaque.
  context.globalCompositeOperation = 'destination-out'
  context.fillStyle = '#000'
  context.beginPath()
  context.roundRect(window.left, window.top, window.width, window.height, radius)
  context.fill()
}
