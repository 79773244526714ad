import { t } from '@/i18n'
import { phone } from './phone'
import { play } from './stand-in'

export interface ChosenFile {
  /** Can be shown at once as a picture's address, and ends in the file's name. */
  path: string
  name: string
  /** In bytes. */
  size: number
  file: File
}

export interface FileChoice {
  count?: number
  from?: 'camera' | 'album'
  /** What a file field accepts; pictures by default. */
  accept?: string
}

const describe = (file: File): ChosenFile => ({
  path: `${URL.createObjectURL(file)}#/${encodeURIComponent(file.name)}`,
  name: file.name,
  size: file.size,
  file,
})

/** The browser's own file field; on phones it offers the album and the camera too. */
function askBrowser({ count = 1, from, accept = 'image/*' }: FileChoice): Promise<File[]> {
  return new Promise(resolve => {
    const field = Object.assign(document.createElement('input'), { type: 'file', accept, multiple: count > 1 })
    if (from === 'camera') field.setAttribute('capture', 'environment')
    field.addEventListener('change', () => resolve([...(field.files ?? [])].slice(0, count)))
    field.addEventListener('cancel', () => resolve([]))
    field.click()
  })
}

async function fetchPhoto(path: string | undefined, format: string): Promise<File> {
  if (!path) throw new Error('The photo has no path')
  const content = await (await fetch(path)).blob()
  const name = path.split('/').at(-1) ?? ''
  return new File([content], /\.\w+$/.test(name) ? name : `photo.${format}`, { type: content.type })
}

/** The phone's album and camera; they give large photographs in a size fit for uploading. */
async function askPhone({ count = 1, from }: FileChoice): Promise<File[]> {
  const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera')
  const size = { width: 2400, height: 2400, quality: 85 }
  if (count > 1 && from !== 'camera') {
    const { photos } = await Camera.pickImages({ ...size, limit: count })
    return Promise.all(photos.slice(0, count).map(photo => fetchPhoto(photo.webPath, photo.format)))
  }
  const source = { camera: CameraSource.Camera, album: CameraSource.Photos }
  const photo = await Camera.getPhoto({
    ...size,
    resultType: CameraResultType.Uri,
    source: from ? source[from] : CameraSource.Prompt,
    promptLabelHeader: t('photo.add'),
    promptLabelPhoto: t('photo.choose'),
    promptLabelPicture: t('photo.take'),
    promptLabelCancel: t('title.cancel'),
  })
  return [await fetchPhoto(photo.webPath, photo.format)]
}

/** Lets the user choose pictures, or files of the accepted kinds. Nothing chosen, or no permission, gives none. */
export async function chooseFiles(choice: FileChoice = {}): Promise<ChosenFile[]> {
  try {
    const files =
      phone.isReal && !choice.accept ? askPhone(choice) : play('chooseFiles', choice, () => askBrowser(choice))
    return (await files).map(describe)
  } catch (error) {
    console.warn('choosing a file ended', error)
    return []
  }
}

export const choosePicture = async (from?: FileChoice['from']): Promise<ChosenFile | undefined> =>
  (await chooseFiles({ from }))[0]
