import { computed } from 'vue'
import { loadProblem } from '@/kit/refusal'
import { useLoaded } from '@/kit/loaded'
import { findUser } from './find-user'

/**
 * Who is to be paid, asked of the platform each time a page opens: neither a link nor an earlier visit is believed. Whoever
 * is shown is the one to pay.
 */
export function usePayee(entry: string) {
  const found = useLoaded(
    async (_, options) => {
      const answer = await findUser(entry, options)
      if (!answer) return undefined
      return 'user' in answer
        ? { code: 200, msg: '', result: answer.user }
        : { code: 0, msg: answer.problem, result: undefined as never }
    },
    { lifetime: Infinity },
  )
  return {
    payee: found.answer,
    /** Why there is nobody; empty when no answer came. */
    problem: computed(() => loadProblem(found)),
    loading: found,
  }
}
