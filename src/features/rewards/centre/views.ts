import type { TextKey } from '@/i18n'
import { type Reward, type RewardKind, rewardKind } from '@/money/coupons/reward'

/** All of the user's rewards or those of a kind. Kinds without a tab are reached by links. */
export type View = 'ALL' | RewardKind

/** 0 all, 1 contracts, 2 stocks. */
export type Market = 0 | 1 | 2

export const tabNames: [View, TextKey][] = [
  ['ALL', 'reward.all'],
  ['TRIAL', 'reward.trialFunds'],
  ['STOCK', 'reward.stock'],
  ['COMPENSATE', 'reward.compensate'],
]

const isTab = (view: View) => tabNames.some(([tab]) => tab === view)

/** Where a reward that a link names is to be found. */
export const viewOf = (type: string): View => rewardKind(type) ?? 'TRIAL'

/** Free shares have a market of their own, and boxes none. */
export const hasFilter = (view: View): boolean => view !== 'STOCK' && view !== 'BLINDBOX'

export function rewardsIn(view: View, market: Market, rewards: Reward[]): Reward[] {
  const isHere = ({ kind }: Reward) => !isTab(view) || view === 'ALL' || kind === view
  const fits = ({ marketType }: Reward) => !market || !hasFilter(view) || !marketType || marketType === market
  return rewards.filter(reward => isHere(reward) && fits(reward))
}

/** How many the user can use now. */
export const countFree = (view: View, rewards: Reward[]): number =>
  rewardsIn(view, 0, rewards).filter(({ state, isUnlocked }) => state === 'free' && isUnlocked).length
