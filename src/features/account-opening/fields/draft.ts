import { watch } from 'vue'
import { withoutSentFiles } from '@/host/sent-files'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { readRecord } from '@/lib/values'
import { privateDraft, sentDraft } from '@/store/session-keys'

const keyOf = (name: string, kind = privateDraft) => `${kind}${name}:${signedIn.uid}`

/** Nobody reads it while its owner isn't signed in, nor is anything written down of them. */
const readAt = <Draft extends object>(key: string) => (signedIn.token ? readRecord<Draft>(storage.get(key)) : undefined)

/** What the user has filled in so far. It outlives a reload, and leaves the phone when its owner signs out. */
export const drafts = {
  /** What was applied with last, where nothing has been entered since. */
  read: <Draft extends object>(name: string) => readAt<Draft>(keyOf(name)) ?? readAt<Draft>(keyOf(name, sentDraft)),
  readSent: <Draft extends object>(name: string) => readAt<Draft>(keyOf(name, sentDraft)),
  save(name: string, draft: object): void {
    if (signedIn.token) storage.set(keyOf(name), draft)
  },
  /** It has arrived. The bank may refuse it, and nobody types all of it twice; photographs are taken anew. */
  markSent(...names: string[]): void {
    for (const name of names) {
      const answers = withoutSentFiles(readAt(keyOf(name)))
      if (answers) storage.set(keyOf(name, sentDraft), answers)
    }
    drafts.remove(...names)
  },
  remove: (...names: string[]): void => storage.remove(...names.map(name => keyOf(name))),
}

/** Fills a form with its draft, and keeps whatever the user goes on entering. */
export function useDraft(name: string, form: object): void {
  Object.assign(form, drafts.read(name))
  watch(form, () => drafts.save(name, form), { flush: 'sync' })
}
