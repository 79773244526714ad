import { onScopeDispose, ref, shallowRef } from 'vue'
import { $api, serverNow } from '@/api'
import type { TextKey } from '@/i18n'
import { useLatest } from '@/kit/latest'
import { pad } from '@/lib/times'
import { forThisLogin } from '@/store/session'
import { sessionEnd } from '@/store/session-life'

export type Reward = ReturnType<typeof useReward>

/** Where the user stands in the first-deposit reward, and when this stage ends. */
export function useReward() {
  const stage = ref<number>()
  const isKnown = ref(false)
  const endsAt = shallowRef<number>()
  const latest = useLatest()
  onScopeDispose(sessionEnd.add(() => (isKnown.value = false)))

  async function load(): Promise<void> {
    const reply = (await latest(forThisLogin($api.getUserInFundAwardInfo())))?.answer
    if (reply?.code !== 200 || !reply.result) return
    const { userInFundAwardStage, stageRestTime = 0 } = reply.result
    stage.value = userInFundAwardStage == null ? undefined : userInFundAwardStage || 1
    endsAt.value = stage.value && stageRestTime > 0 ? serverNow() + stageRestTime * 1000 : undefined
    isKnown.value = true
  }

  return { stage, isKnown, endsAt, load }
}

/** Hours, minutes and seconds, each with two digits at least. */
export const clockParts = (seconds: number): string[] =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(part => pad(part))

interface Headline {
  text: TextKey
  highlight: TextKey | '80%' | '60%'
  suffix?: TextKey
  subtitle: TextKey
}

/** The headline of a stage: plain, highlighted, plain. */
export const rewardHeadlines: Record<number, Headline> = {
  1: {
    text: 'Home.bannerTitle1',
    highlight: 'Home.bannerTitle1Highlight',
    suffix: 'Home.bannerTitle1Suffix',
    subtitle: 'Home.bannerSubtitle1',
  },
  2: { text: 'Home.bannerTitle2', highlight: '80%', subtitle: 'Home.bannerSubtitle2' },
  3: { text: 'Home.bannerTitle3', highlight: '60%', subtitle: 'Home.bannerSubtitle3' },
  4: { text: 'Home.bannerTitle4', highlight: 'Home.bannerTitle4Highlight', subtitle: 'Home.bannerSubtitle4' },
}
