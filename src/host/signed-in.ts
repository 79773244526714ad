import { entries } from './entries'
import { storage } from './storage'

/**
 * Whose phone this is at the moment: empty texts while nobody is signed in. The tabs of a browser share what is stored, but
 * not what their users see: a tab has the login that it started with or made itself, and none once another tab replaced it.
 */
export const signedIn = {
  get uid(): string {
    return signedIn.isReplaced ? '' : String(storage.get('uid') ?? '')
  },
  get token(): string {
    return signedIn.isReplaced ? '' : (storage.get<string>('token') ?? '')
  },
  /** Another tab has signed out or somebody else in. This one sends nothing any more, until it has started anew. */
  get isReplaced(): boolean {
    return entries.isReplaced('token')
  },
}
