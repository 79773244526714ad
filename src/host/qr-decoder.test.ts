/*
 * Paints QR codes straight into pixel data and expects `readQrCode` to give back the same text, or
 * nothing for a blank picture.
 */
import { create } from 'qrcode'
import { expect, test } from 'vitest'
import { type Picture, readQrCode } from './qr-decoder'

/** The code as a camera sees it: dark and light squares of some pixels, with a light edge. */
function draw(text: string): Picture {
  const { size, data: dots } = create(text, {}).modules
  // Pixels per square, and squares of edge on each side: a code of 25 squares becomes (25 + 8) * 4
  // = 132 pixels wide.
  const [dot, edge] = [4, 4]
  const width = (size + 2 * edge) * dot
  const data = new Uint8ClampedArray(width * width * 4).fill(255)
  for (let pixel = 0; pixel < width * width; pixel++) {
    const [x, y] = [Math.floor((pixel % width) / dot) - edge, Math.floor(pixel / width / dot) - edge]
    const isDark = x >= 0 && y >= 0 && x < size && y < size && dots[y * size + x]
    // The end is exclusive, so red, green and blue turn to 0 and the pixel stays opaque.
    if (isDark) data.fill(0, pixel * 4, pixel * 4 + 3)
  }
  return { data, width, height: width }
}

test.each(['0x52908400098527886E0F7030069857D2E4169EE7', 'zelvora://pay?name=林小雨&note=Café'])(
  'reads %s',
  async text => {
    expect(await readQrCode(draw(text))).toBe(text)
  },
)

test('a picture without a code gives nothing', async () => {
  expect(await readQrCode({ data: new Uint8ClampedArray(40_000).fill(255), width: 100, height: 100 })).toBeUndefined()
})
