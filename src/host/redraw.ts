const longestSide = 2400

/** Formats whose pictures may be drawn on nothing: as JPEG that would be black. */
const clearTypes = ['image/png', 'image/webp', 'image/gif']

/** The same picture in a new file, without what the camera wrote into the old one, such as where it was taken. */
export async function redraw(picture: File): Promise<File> {
  const bitmap = await createImageBitmap(picture)
  const scale = Math.min(1, longestSide / Math.max(bitmap.width, bitmap.height))
  const canvas = document.createElement('canvas')
  canvas.width = Math.round(bitmap.width * scale)
  canvas.height = Math.round(bitmap.height * scale)
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0, canvas.width, canvas.height)
  bitmap.close()
  const [type, ending] = clearTypes.includes(picture.type) ? ['image/png', 'png'] : ['image/jpeg', 'jpg']
  const content = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, type, 0.92))
  if (!content) throw new Error('The picture could not be drawn')
  return new File([content], `picture.${ending}`, { type })
}
