import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import type { Feedback } from './records'

const key = 'ZELVO_FEEDBACK_DRAFT'

/** Letters are private: the next user of the phone finds none of the former one's. */
interface Draft extends Feedback {
  uid: unknown
}

const user = () => signedIn.uid

export const draft = {
  read(): Feedback | undefined {
    const stored = storage.get<Draft>(key)
    return stored && 'uid' in stored && stored.uid === user() ? stored : undefined
  },
  save: (feedback: Feedback): void => storage.set(key, { ...feedback, uid: user() }),
  remove: (): void => storage.remove(key),
}
