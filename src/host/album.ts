import { phone } from './phone'
import { readAsDataUrl, saveInBrowser } from './save-file'
import { play } from './stand-in'

const albumName = 'Zelvora'

/** Android keeps every picture in an album; the app has one of its own there. */
async function findAlbum(): Promise<string | undefined> {
  if (phone.platform === 'ios') return undefined
  const { Media } = await import('@capacitor-community/media')
  const find = async () => (await Media.getAlbums()).albums.find(({ name }) => name === albumName)?.identifier
  const found = await find()
  if (found) return found
  await Media.createAlbum({ name: albumName })
  return find()
}

/** Puts a picture into the phone's photo album; a browser downloads it. Rejects when that was refused. */
export async function saveToAlbum(picture: Blob, name: string): Promise<void> {
  if (!phone.isReal)
    return play('saveToAlbum', { name, size: picture.size }, () => saveInBrowser(picture, `${name}.png`))
  const { Media } = await import('@capacitor-community/media')
  const albumIdentifier = await findAlbum()
  await Media.savePhoto({ path: await readAsDataUrl(picture), albumIdentifier, fileName: name })
}
