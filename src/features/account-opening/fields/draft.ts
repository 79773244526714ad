import { watch } from 'vue'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { readRecord } from '@/lib/values'
import { privateDraft } from '@/store/session-keys'

const keyOf = (name: string) => `${privateDraft}${name}:${signedIn.uid}`

/** What the user has filled in so far. It outlives a reload, and leaves the phone when its owner signs out. */
export const drafts = {
  read: <Draft extends object>(name: string) => readRecord<Draft>(storage.get(keyOf(name))),
  /** Nothing is written down of somebody who has signed out. */
  save(name: string, draft: object): void {
    if (signedIn.uid) storage.set(keyOf(name), draft)
  },
  remove: (...names: string[]): void => storage.remove(...names.map(keyOf)),
}

/** Fills a form with its draft, and keeps whatever the user goes on entering. */
export function useDraft(name: string, form: object): void {
  Object.assign(form, drafts.read(name))
  watch(form, () => drafts.save(name, form), { flush: 'sync' })
}
