import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import type { Feedback } from './records'

const key = 'ZELVO_FEEDBACK_DRAFT'

/** Letters are private: the next user of the phone finds none of the former one's. */
interface Draft extends Feedback {
  /** Empty for a visitor, who may have signed in since. */
  uid: unknown
}

/** Whose letter is written now. */
export const writer = (): string => (signedIn.token ? signedIn.uid : '')

export const draft = {
  read(): Feedback | undefined {
    const stored = storage.get<Draft>(key)
    return stored && ['', writer()].includes(String(stored.uid)) ? stored : undefined
  },
  save: (feedback: Feedback, uid = writer()): void => storage.set(key, { ...feedback, uid }),
  remove: (): void => storage.remove(key),
}
