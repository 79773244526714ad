import { computed, ref } from 'vue'
import { onPageShow } from '@/host/page'
import { storage } from '@/host/storage'
import { useLatest } from '@/kit/latest'
import type { UserAuthInfo } from '@/store/records'
import { useSession } from '@/store/session'
import { leaveKey } from '../advanced/launch'
import { VerificationState, verificationState } from '../status/verification-state'
import { isRejectedForGood } from './final-rejection'

function takeReturn(): boolean {
  const isBack = storage.get(leaveKey) !== undefined
  storage.remove(leaveKey)
  return isBack
}

/** The user's record, asked for anew whenever the page shows, and what a return from the provider calls for. */
export function useVerification({
  onReturn,
  onFinalRejection,
}: {
  onReturn: () => void
  onFinalRejection: () => void
}) {
  const record = ref<UserAuthInfo>()
  const hasFailed = ref(false)
  const state = computed(() => record.value && verificationState(record.value))
  const latest = useLatest()

  async function load(): Promise<void> {
    hasFailed.value = false
    const loaded = await latest(useSession().getUserAuthInfo())
    if (!loaded) return
    hasFailed.value = !loaded.answer
    if (!loaded.answer) return
    record.value = loaded.answer
    if (state.value === VerificationState.AdvancedPassed) return
    const isBack = takeReturn()
    const rejection = await latest(isRejectedForGood())
    if (rejection?.answer) onFinalRejection()
    else if (rejection && isBack) onReturn()
  }
  onPageShow(load)

  return { record, state, hasFailed, load }
}
