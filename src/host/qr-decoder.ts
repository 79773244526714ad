export type Picture = Pick<ImageData, 'data' | 'width' | 'height'>

/** The text of the QR code in a picture, if there is one. */
export async function readQrCode({ data, width, height }: Picture): Promise<string | undefined> {
  const { default: decode } = await import('jsqr')
  return decode(data, width, height)?.data || undefined
}

/** Draws what a camera or a file shows, so small that reading it takes no time. */
export function drawSmall(source: HTMLVideoElement | ImageBitmap, longest: number): ImageData | undefined {
  const [width, height] =
    source instanceof HTMLVideoElement ? [source.videoWidth, source.videoHeight] : [source.width, source.height]
  if (!width || !height) return undefined
  const scale = Math.min(1, longest / Math.max(width, height))
  const size = [Math.max(1, Math.floor(width * scale)), Math.max(1, Math.floor(height * scale))] as const
  const canvas = Object.assign(document.createElement('canvas'), { width: size[0], height: size[1] })
  const context = canvas.getContext('2d', { willReadFrequently: true })
  context?.drawImage(source, 0, 0, ...size)
  return context?.getImageData(0, 0, ...size)
}

/** A code fills a screenshot, but may be small on a photograph, so larger copies are tried after the smallest. */
export async function readQrPicture(file: Blob): Promise<string | undefined> {
  const picture = await createImageBitmap(file)
  try {
    for (const longest of [480, 1000, 2000]) {
      const copy = drawSmall(picture, longest)
      const text = copy && (await readQrCode(copy))
      if (text) return text
    }
    return undefined
  } finally {
    picture.close()
  }
}
