import { signedIn } from '@/host/signed-in'

let kept: { uid: unknown; note: unknown } | undefined

/** What the chat wants to find again when it is opened anew: for the same user, while the app runs. */
export const chatNote = {
  keep: (note: unknown) => void (kept = { uid: signedIn.uid, note }),
  find: () => (kept?.uid === signedIn.uid ? kept?.note : undefined),
}
