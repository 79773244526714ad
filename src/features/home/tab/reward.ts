import { computed, ref, shallowRef } from 'vue'
import { $api, serverNow } from '@/api'
import { useDeadline } from '@/kit/deadline'
import { useLatest } from '@/kit/latest'
import { pad } from '@/lib/times'
import type { FundAward } from '../records'

/** Where the user stands in the first-deposit reward, and how long this stage still lasts. */
export function useReward() {
  const stage = ref<number>()
  const isKnown = ref(false)
  const endsAt = shallowRef<number>()
  const latest = useLatest()
  const { seconds } = useDeadline(endsAt)

  async function load(): Promise<void> {
    const reply = (await latest($api.getUserInFundAwardInfo<FundAward | null>()))?.answer
    isKnown.value = true
    if (reply?.code !== 200 || !reply.result) return
    const { userInFundAwardStage, stageRestTime = 0 } = reply.result
    stage.value = userInFundAwardStage == null ? undefined : userInFundAwardStage || 1
    endsAt.value = stage.value && stageRestTime > 0 ? serverNow() + stageRestTime * 1000 : undefined
  }

  return {
    stage,
    isKnown,
    load,
    countdown: computed(() => (seconds.value > 0 ? clockParts(seconds.value) : undefined)),
    forget() {
      stage.value = undefined
      isKnown.value = false
    },
  }
}

/** Hours, minutes and seconds, each with two digits at least. */
export const clockParts = (seconds: number): string[] =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(part => pad(part))

/** The headline of a stage: plain, highlighted, plain. */
export const rewardHeadlines: Record<number, { text: string; highlight: string; suffix?: string }> = {
  1: { text: 'Home.bannerTitle1', highlight: 'Home.bannerTitle1Highlight', suffix: 'Home.bannerTitle1Suffix' },
  2: { text: 'Home.bannerTitle2', highlight: '80%' },
  3: { text: 'Home.bannerTitle3', highlight: '60%' },
  4: { text: 'Home.bannerTitle4', highlight: 'Home.bannerTitle4Highlight' },
}
