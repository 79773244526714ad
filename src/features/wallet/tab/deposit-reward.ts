import { computed } from 'vue'
import { $api } from '@/api'
import { useLoaded } from '@/kit/loaded'

export type DepositReward = ReturnType<typeof useDepositReward>

/** The reward for a new user's first deposit: at which stage it is, and whether it is being paid out. */
export function useDepositReward() {
  const { answer, load } = useLoaded((_, options) => $api.getUserInFundAwardInfo({}, options))
  const stage = computed(() => answer.value?.userInFundAwardStage ?? 0)
  const isPaidOut = computed(() => answer.value?.beSendEnd === 0)
  return { stage, isPaidOut, isRunning: computed(() => stage.value > 0 || isPaidOut.value), load }
}
