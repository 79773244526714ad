import type { TextKey } from '@/i18n'
import { rewardNames } from '@/money/coupons/reward'
import type { View } from './views'

/** What a kind of reward does, and what it is held to: the keys of a text and of a list. */
interface Rules {
  name: TextKey
  text: TextKey
  notices: TextKey
}

const rules: Partial<Record<View, Omit<Rules, 'name'>>> = {
  TRIAL: { text: 'coupon.trialDescription', notices: 'coupon.trialNotices' },
  STOCK: { text: 'coupon.stockDescription', notices: 'coupon.stockNotices' },
  COMPENSATE: { text: 'coupon.compensateDescription', notices: 'coupon.compensateNotices' },
  GOODS: { text: 'reward.goodsRuleDescription', notices: 'reward.goodsRuleNotes' },
  FEE: { text: 'reward.feeRuleDescription', notices: 'reward.feeRuleNotes' },
  CASH: { text: 'reward.cashRuleDescription', notices: 'reward.cashRuleNotes' },
  BLINDBOX: { text: 'reward.blindboxRuleDescription', notices: 'reward.blindboxRuleNotes' },
}

export function rulesOf(view: View): Rules | undefined {
  const found = rules[view]
  return view === 'ALL' || !found ? undefined : { name: rewardNames[view], ...found }
}
