import { onScopeDispose } from 'vue'
import { type ApiResponse, askWithLogin } from '@/api'
import { signedIn } from '@/host/signed-in'
import { showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import { createTurns } from '@/kit/patience'
import { showRefusal, tellSignedOut } from '@/kit/refusal'
import { sleep } from '@/lib/timing'

/**
 * Sends one request at a time for each row; others needn't wait for it. Whatever the outcome, and above all without one,
 * the list is told to load anew.
 */
export function useTakeBack<Row>(
  send: (row: Row) => Promise<ApiResponse | undefined>,
  /** Lists make their rows anew while a request is under way. */
  keyOf: (row: Row) => unknown,
  /** Keys of what the user reads when it was carried out, and when nobody knows. */
  [done, unknown]: [TextKey, TextKey],
  changed: () => unknown,
) {
  const turns = createTurns<unknown>()
  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  async function run(row: Row): Promise<void> {
    const key = keyOf(row)
    if (turns.isTaken(key)) return
    const login = signedIn.token
    // Who has signed in since has nothing to do with it.
    const counts = () => isOpen && signedIn.token === login
    let isTold = false
    function tellUnknown(): void {
      if (!counts() || isTold) return
      isTold = true
      showToast(t(unknown), { duration: 4000 })
      changed()
    }
    const reply = await turns.take(key, () => askWithLogin(() => send(row), tellSignedOut), tellUnknown)
    if (!reply) return tellUnknown()
    if (!counts()) return
    if (reply.code === 200) showToast(t(done), { icon: 'success', duration: 3000 })
    // Who was told that nobody knows may have tried again since.
    else if (!isTold) showRefusal(reply)
    changed()
    // The row still stands there until its list has come, and a second tap would read that it can't be done.
    if (reply.code === 200) await turns.take(key, () => sleep(1000))
  }
  return { run, isBusyWith: (row: Row) => turns.isTaken(keyOf(row)) }
}
