import { phone } from './phone'
import { play } from './stand-in'

/** Downloads content that the app holds. */
export function saveInBrowser(content: Blob, name: string): void {
  const address = URL.createObjectURL(content)
  Object.assign(document.createElement('a'), { href: address, download: name }).click()
  setTimeout(() => URL.revokeObjectURL(address), 60_000)
}

export function readAsDataUrl(content: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.addEventListener('load', () => resolve(reader.result as string))
    reader.addEventListener('error', () => reject(reader.error ?? new Error('The file could not be read')))
    reader.readAsDataURL(content)
  })
}

/** Where documents lie on a phone, for its viewer and for other apps to read. */
const documents = 'documents'

async function keepOnPhone(content: Blob, name: string): Promise<string> {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const data = await readAsDataUrl(content)
  const file = { path: `${documents}/${name}`, data, directory: Directory.Cache, recursive: true }
  return (await Filesystem.writeFile(file)).uri
}

/** Nothing that the user looked at stays on the phone for whoever comes next. */
export async function forgetDocuments(): Promise<void> {
  if (!phone.isReal) return
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  // There is no folder before the first document.
  await Filesystem.rmdir({ path: documents, directory: Directory.Cache, recursive: true }).catch(() => {})
}

async function offerOnPhone(content: Blob, name: string): Promise<void> {
  const { Share } = await import('@capacitor/share')
  const uri = await keepOnPhone(content, name)
  await Share.share({ files: [uri] }).catch(() => {})
}

/** Gives the user a document: a phone offers to look at it, save it or send it on. Rejects when that did not work. */
export function offerDocument(content: Blob, name: string): Promise<void> {
  if (phone.isReal) return offerOnPhone(content, name)
  return play('offerDocument', { name, size: content.size }, () => saveInBrowser(content, name))
}

/**
 * Opens a document in the phone's own viewer, or offers it to other apps where that can't. A browser saves it. Rejects
 * when nothing worked.
 */
export async function showDocument(content: Blob, name: string): Promise<'shown' | 'saved'> {
  if (!phone.isReal) {
    await offerDocument(content, name)
    return 'saved'
  }
  try {
    const { FileViewer } = await import('@capacitor/file-viewer')
    const uri = await keepOnPhone(content, name)
    await FileViewer.openDocumentFromLocalPath({ path: decodeURI(uri.replace('file://', '')) })
  } catch (error) {
    console.warn('the document could not be shown', error)
    await offerOnPhone(content, name)
  }
  return 'shown'
}
