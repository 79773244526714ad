import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import { useLatest } from '@/kit/latest'
import { forThisLogin } from '@/store/session'

export type DepositReward = ReturnType<typeof useDepositReward>

/** The reward for a new user's first deposit: at which stage it is, and whether it is being paid out. */
export function useDepositReward() {
  const stage = shallowRef(0)
  const isPaidOut = shallowRef(false)
  const latest = useLatest()

  async function load(): Promise<void> {
    const reply = (await latest(forThisLogin($api.getUserInFundAwardInfo({}, { isQuiet: true }))))?.answer
    if (reply?.code !== 200 || !reply.result) return
    stage.value = reply.result.userInFundAwardStage ?? 0
    isPaidOut.value = reply.result.beSendEnd === 0
  }

  return { stage, isPaidOut, isRunning: computed(() => stage.value > 0 || isPaidOut.value), load }
}
