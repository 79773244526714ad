/** Fetches a picture so that it can be shown at once; rejects when it can't be had. */
export function loadPicture(source: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const picture = new Image()
    picture.addEventListener('load', () => resolve())
    picture.addEventListener('error', () => reject(new Error('image load failed')))
    picture.src = source
  })
}
