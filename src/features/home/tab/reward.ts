/*
 * Turns the platform's answer about the first-deposit reward into a stage and a moment at which it
 * ends, and holds the texts for each stage. useReward passes a reply through readStanding, which
 * replaces the remaining seconds by a fixed end. A countdown can then be worked out from the clock
 * at any time, and clockParts splits its seconds for display.
 */
import { $api, serverNow } from '@/api'
import type { TextKey } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { pad } from '@/lib/times'
import type { FundAward } from './records'

export type Reward = ReturnType<typeof useReward>

interface Standing {
  stage?: number
  /** When this stage ends. */
  endsAt?: number
}

function readStanding(award: FundAward | null): Standing {
  const { userInFundAwardStage: stage, stageRestTime = 0 } = award ?? {}
  // No award and an award without a stage both give an empty standing. Zero is let through, and
  // counts as stage 1 below.
  if (stage === null || stage === undefined) return {}
  // The rest comes in seconds and the clock in milliseconds: 90 left gives an end 90,000 after
  // serverNow(). Without any rest there is no end.
  return { stage: stage || 1, endsAt: stageRestTime > 0 ? serverNow() + stageRestTime * 1000 : undefined }
}

/** Where the user stands in the first-deposit reward. */
export const useReward = () =>
  useLoaded(async (_, options) => {
    const reply = await $api.getUserInFundAwardInfo({}, options)
    return reply && { ...reply, result: readStanding(reply.result) }
  })

/** Hours, minutes and seconds, each with two digits at least. */
export const clockParts = (seconds: number): string[] =>
  [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(part => pad(part))

interface Headline {
  text: TextKey
  /**
   * The percentages are literal text and not keys, so they must not be looked up as translations.
   */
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
