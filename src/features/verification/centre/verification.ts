import { watch } from 'vue'
import { onPageShow } from '@/host/page'
import { storage } from '@/host/storage'
import { useLoaded } from '@/kit/loaded'
import { useSubmit } from '@/kit/submit'
import { useSession } from '@/store/session'
import { leaveKey } from '../advanced/launch'
import { VerificationState, verificationState } from '../status/verification-state'
import { isRejectedForGood } from './final-rejection'

function takeReturn(): boolean {
  const isBack = storage.get(leaveKey) !== undefined
  storage.remove(leaveKey)
  return isBack
}

/** The user's record, and what a return from the provider calls for. */
export function useVerification({
  onReturn,
  onFinalRejection,
}: {
  onReturn: () => void
  onFinalRejection: () => void
}) {
  const record = useLoaded(async (_, options) => {
    const known = await useSession().getUserAuthInfo(options)
    return known && { code: 200, msg: '', result: known }
  })
  /** The user hears it once for each time that the page is shown. */
  let hasTold = false
  onPageShow(() => (hasTold = false))
  const rejection = useSubmit(async (isBack: boolean) => ({ isFinal: await isRejectedForGood(), isBack }), {
    done({ isFinal, isBack }) {
      if (!isFinal) return isBack && onReturn()
      if (!hasTold) onFinalRejection()
      hasTold = true
    },
  })
  watch(record.answer, answer => {
    if (answer && verificationState(answer) !== VerificationState.AdvancedPassed) void rejection.run(takeReturn())
  })
  return record
}
