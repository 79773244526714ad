import { onScopeDispose } from 'vue'
import { signedIn } from '@/host/signed-in'
import { storage } from '@/host/storage'
import { sessionEnd } from '@/store/session-life'

/**
 * What a user has written and not sent yet. It is kept when the login runs out, and nobody else on the phone finds it. What
 * a visitor has written is for whoever signs in to send it. `written` gives nothing where nothing is worth keeping, and
 * never a secret.
 */
export function useUnsent<Form extends object>(key: string, written: () => Form | undefined) {
  const writer = signedIn.token ? signedIn.uid : ''

  const save = (form: Form): void => storage.set(key, { ...form, uid: writer })
  const remove = (): void => storage.remove(key)
  function read(): Form | undefined {
    const kept = storage.get<Form & { uid: unknown }>(key)
    return kept && ['', writer].includes(String(kept.uid)) ? kept : undefined
  }

  function keep(): void {
    const form = written()
    // Who signs out takes everything along.
    if (form && ['', signedIn.uid].includes(writer)) save(form)
  }
  onScopeDispose(sessionEnd.add(keep))

  return {
    read,
    save,
    remove,
    /** Gives it back once: whoever leaves the form then doesn't mean it any more. */
    take(): Form | undefined {
      const form = read()
      if (form) remove()
      return form
    },
  }
}
