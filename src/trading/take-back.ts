import { onScopeDispose, reactive } from 'vue'
import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t, type TextKey } from '@/i18n'
import { showRefusal } from '@/kit/refusal'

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
  const underWay = reactive(new Set<unknown>())
  let isOpen = true
  onScopeDispose(() => (isOpen = false))

  async function run(row: Row): Promise<void> {
    const key = keyOf(row)
    if (underWay.has(key)) return
    underWay.add(key)
    const reply = await send(row).finally(() => underWay.delete(key))
    if (!isOpen) return
    if (!reply) showToast(t(unknown), { duration: 4000 })
    else if (reply.code === 200) showToast(t(done), { icon: 'success', duration: 3000 })
    else showRefusal(reply)
    changed()
  }
  return { run, isBusyWith: (row: Row) => underWay.has(keyOf(row)) }
}
