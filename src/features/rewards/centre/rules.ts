import type { TextKey } from '@/i18n'
import { rewardNames } from '@/money/coupons/reward'
import type { View } from './views'

/** What a kind of reward does, and what it is held to: the keys of a text and of a list. */
interface Rules {
  /** The market, where each has its own. */
  market?: TextKey
  text: TextKey
  notices: TextKey
}

const [contracts, stocks] = ['coupon.scopeCrypto', 'coupon.scopeStock'] as const
const rules: Partial<Record<View, Rules[]>> = {
  TRIAL: [
    { market: contracts, text: 'coupon.trialDescription', notices: 'coupon.trialNotices' },
    { market: stocks, text: 'coupon.trialForShares', notices: 'coupon.trialNoticesForShares' },
  ],
  STOCK: [{ text: 'coupon.stockDescription', notices: 'coupon.stockNotices' }],
  COMPENSATE: [
    { market: contracts, text: 'coupon.compensateDescription', notices: 'coupon.compensateNotices' },
    { market: stocks, text: 'coupon.compensateForShares', notices: 'coupon.compensateNoticesForShares' },
  ],
  GOODS: [{ text: 'reward.goodsRuleDescription', notices: 'reward.goodsRuleNotes' }],
  FEE: [{ text: 'reward.feeRuleDescription', notices: 'reward.feeRuleNotes' }],
  CASH: [{ text: 'reward.cashRuleDescription', notices: 'reward.cashRuleNotes' }],
  BLINDBOX: [{ text: 'reward.blindboxRuleDescription', notices: 'reward.blindboxRuleNotes' }],
}

export function rulesOf(view: View): { name: TextKey; rules: Rules[] } | undefined {
  const found = rules[view]
  return view === 'ALL' || !found ? undefined : { name: rewardNames[view], rules: found }
}
