import { ref, shallowRef } from 'vue'
import { onNetworkBack } from '@/kit/catch-up'
import { findUser } from './find-user'
import type { FoundUser } from './records'

/**
 * Who is to be paid, asked of the platform each time a page opens: neither a link nor an earlier visit is believed. Whoever
 * is shown is the one to pay.
 */
export function usePayee(entry: string) {
  const payee = shallowRef<FoundUser>()
  /** Why there is nobody; empty when no answer came. */
  const problem = ref<string>()

  async function load(): Promise<void> {
    problem.value = undefined
    const found = await findUser(entry)
    if (found && 'user' in found) payee.value = found.user
    else problem.value = found?.problem ?? ''
  }
  void load()
  onNetworkBack(() => problem.value === '' && load())

  return { payee, problem, load }
}
