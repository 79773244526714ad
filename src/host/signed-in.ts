import { storage } from './storage'

/** Whose phone this is at the moment: empty texts while nobody is signed in. */
export const signedIn = {
  get uid(): string {
    return String(storage.get('uid') ?? '')
  },
  get token(): string {
    return storage.get<string>('token') ?? ''
  },
}
