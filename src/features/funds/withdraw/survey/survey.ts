import type { TextKey } from '@/i18n'
import type { SurveyReward } from './records'

export interface Reason {
  key: string
  label: TextKey
  /** Asks for more with these words. */
  question?: TextKey
  /** The answer may be long. */
  isLong?: true
}

/** Who wants ordinary money is offered a sale instead. */
export const sellReason = 'SELL_TO_FIAT'

export const reasons: Reason[] = [
  { key: sellReason, label: 'survey.option.sellToFiat' },
  {
    key: 'TRANSFER_TO_PLATFORM',
    label: 'survey.option.transferPlatform',
    question: 'survey.placeholder.platformName',
  },
  { key: 'BETTER_ACTIVITIES', label: 'survey.option.betterActivities', question: 'survey.placeholder.activity' },
  { key: 'ASSET_DIVERSIFICATION', label: 'survey.option.assetDiversification' },
  { key: 'MORE_COINS_NEEDED', label: 'survey.option.moreCoins', question: 'survey.placeholder.coinName' },
  { key: 'TRANSFER_TO_WALLET', label: 'survey.option.transferToWallet' },
  { key: 'LOWER_FEES', label: 'survey.option.lowerFees', question: 'survey.placeholder.lowerFeePlatform' },
  { key: 'TRUST_CONCERN', label: 'survey.option.trustConcern' },
  { key: 'SPEED_TEST', label: 'survey.option.speedTest' },
  { key: 'PAUSE_TRADING', label: 'survey.option.pauseTrading' },
  { key: 'COMPLIANCE_REQUIREMENT', label: 'survey.option.compliance' },
  {
    key: 'FRIEND_RECOMMENDATION',
    label: 'survey.option.friendRecommendation',
    question: 'survey.placeholder.friendPlatform',
    isLong: true,
  },
  {
    key: 'APP_EXPERIENCE',
    label: 'survey.option.appExperience',
    question: 'survey.placeholder.appExperienceDetail',
    isLong: true,
  },
  {
    key: 'PRODUCT_FEATURE',
    label: 'survey.option.productFeature',
    question: 'survey.placeholder.productFeatureDetail',
    isLong: true,
  },
  {
    key: 'OTHER_REASON',
    label: 'survey.option.otherReason',
    question: 'survey.placeholder.otherReasonDetail',
    isLong: true,
  },
]

/** What the user has chosen, by the reason's key and in that order, with what was written about it. */
export type Answers = Map<string, string>

/** The texts go without their reasons, as the platform takes them. */
export const answersToSend = (answers: Answers) => ({
  reasonKeys: [...answers.keys()],
  reasonContents: [...answers.values()].filter(Boolean),
})

export type SurveyOutcome = 'none' | 'limit' | 'prize'

export function outcomeOf({ couponId }: SurveyReward): SurveyOutcome {
  if (Number(couponId ?? 0) === -1) return 'none'
  return couponId && Number(couponId) !== 0 ? 'prize' : 'limit'
}

const restLength = 24 * 60 * 60 * 1000

/** After an answer the survey rests for a day. */
export const isResting = (answeredAt: number | undefined, now: number): boolean =>
  answeredAt !== undefined && now - answeredAt < restLength
