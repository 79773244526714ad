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

/** The phone keeps the new files when the store brings no newer app; until the restart the old ones run. */
async function installOnPhone(content: Blob): Promise<void> {
  const files = await unpack(content)
  const { Directory, Filesystem } = await import('@capacitor/filesystem')
  const { WebView } = await import('@capacitor/core')
  const place = { directory: Directory.Library, recursive: true }
  const home = `${folder}/${Date.now()}`
  for (const [path, bytes] of files) {
    await Filesystem.writeFile({ ...place, path: `${home}/${path}`, data: toBase64(bytes) })
  }
  const { uri } = await Filesystem.getUri({ ...place, path: home })
  await WebView.setServerBasePath({ path: decodeURI(uri.replace('file://', '')) })
  await WebView.persistServerBasePath()
}

/** Puts a newer version in the place of the running one. Rejects when that did not work. */
export function installPackage(content: Blob): Promise<void> {
  return phone.isReal ? installOnPhone(content) : play('installPackage', { size: content.size }, () => {})
}

export function restartApp(): void {
  if (!phone.isReal) note('restartApp')
  location.reload()
}
