import { phone } from './phone'
import { note, play } from './stand-in'

/** Where both kinds of phone look for a newer version of the app's own files. */
const folder = 'NoCloud/ionic_built_snapshots'

function toHex(bytes: ArrayBuffer): string {
  return [...new Uint8Array(bytes)].map(byte => byte.toString(16).padStart(2, '0')).join('')
}

export async function matchesDigest(content: Blob, sha256: string): Promise<boolean> {
  const digest = await crypto.subtle.digest('SHA-256', await content.arrayBuffer())
  return toHex(digest) === sha256.trim().toLowerCase()
}

async function unpack(content: Blob): Promise<[path: string, bytes: Uint8Array][]> {
  const { unzip } = await import('fflate')
  const bytes = new Uint8Array(await content.arrayBuffer())
  const files = await new Promise<Record<string, Uint8Array>>((resolve, reject) => {
    unzip(bytes, (error, unpacked) => (error ? reject(error) : resolve(unpacked)))
  })
  if (!files['index.html']) throw new Error('The package holds no app')
  return Object.entries(files).filter(([path]) => !path.endsWith('/') && !path.split('/').includes('..'))
}

function toBase64(bytes: Uint8Array): string {
  let text = ''
  for (let start = 0; start < bytes.length; start += 0x8000) {
    text += String.fromCodePoint(...bytes.subarray(start, start + 0x8000))
  }
  return btoa(text)
}

const library = async () => {
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  return { files: Filesystem, directory: Directory.Library }
}

/** Versions from before the running one are never needed again. */
async function removeFormer(running: string): Promise<void> {
  const { files, directory } = await library()
  const { files: versions } = await files.readdir({ path: folder, directory }).catch(() => ({ files: [] }))
  const former = versions.filter(({ name }) => !running.includes(name))
  await Promise.all(former.map(({ name }) => files.rmdir({ path: `${folder}/${name}`, directory, recursive: true })))
}

/** The phone keeps the new files until the store brings a newer app. */
async function installOnPhone(content: Blob): Promise<void> {
  const unpacked = await unpack(content)
  const { files, directory } = await library()
  const { WebView } = await import('@capacitor/core')
  await removeFormer((await WebView.getServerBasePath()).path)
  const home = `${folder}/${Date.now()}`
  for (const [path, bytes] of unpacked) {
    await files.writeFile({ path: `${home}/${path}`, data: toBase64(bytes), directory, recursive: true })
  }
  const { uri } = await files.getUri({ path: home, directory })
  // The first order loads the new version at once, so the second must be on its way by then.
  const isSet = WebView.setServerBasePath({ path: decodeURI(uri.replace('file://', '')) })
  await Promise.all([isSet, WebView.persistServerBasePath()])
}

/** Puts a newer version in the place of the running one. Rejects when that did not work. */
export function installPackage(content: Blob): Promise<void> {
  return phone.isReal ? installOnPhone(content) : play('installPackage', { size: content.size }, () => {})
}

export function restartApp(): void {
  if (!phone.isReal) note('restartApp')
  location.reload()
}
