import { phone } from './phone'

/**
 * The phone's keychain, where neither other apps nor backups reach what it holds. It comes in its module, because
 * `await` takes a plug-in itself for a promise that never settles.
 */
export async function openSecureStorage() {
  const plugin = await import('@aparajita/capacitor-secure-storage')
  // A push message may start the app while the phone is locked.
  await plugin.SecureStorage.setDefaultKeychainAccess(plugin.KeychainAccess.afterFirstUnlockThisDeviceOnly)
  return plugin
}

/** Records of the storage that a phone keeps there. */
const protectedKeys = ['token']

const values = new Map<string, string>()

/** Changes are written one after the other, so that the last one counts. */
let writing = Promise.resolve()

function write(change: () => Promise<unknown>): void {
  writing = writing.then(change).then(
    () => {},
    (error: unknown) => console.warn('the keychain did not take a change', error),
  )
}

export const keychain = {
  keeps: (key: string) => phone.isReal && protectedKeys.includes(key),
  get: (key: string) => values.get(key) ?? null,
  set(key: string, text: string): void {
    values.set(key, text)
    write(async () => (await openSecureStorage()).SecureStorage.set(key, text))
  },
  remove(key: string): void {
    values.delete(key)
    write(async () => (await openSecureStorage()).SecureStorage.remove(key))
  },
}

/** Storage answers at once, so the keychain is read before the app starts. */
export async function openKeychain(): Promise<void> {
  if (!phone.isReal) return
  const { SecureStorage } = await openSecureStorage()
  for (const key of protectedKeys) {
    const text = await SecureStorage.get(key).catch(() => null)
    if (typeof text === 'string') values.set(key, text)
  }
}
