import { phone } from './phone'

/** Records that a phone keeps in its keychain, where other apps and backups don't reach them. */
const protectedKeys = ['token']

const values = new Map<string, string>()

const plugin = async () => (await import('@aparajita/capacitor-secure-storage')).SecureStorage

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
    write(async () => (await plugin()).set(key, text))
  },
  remove(key: string): void {
    values.delete(key)
    write(async () => (await plugin()).remove(key))
  },
}

/** Storage answers at once, so the keychain is read before the app starts. */
export async function openKeychain(): Promise<void> {
  if (!phone.isReal) return
  for (const key of protectedKeys) {
    const text = await (await plugin()).get(key).catch(() => null)
    if (typeof text === 'string') values.set(key, text)
  }
}
