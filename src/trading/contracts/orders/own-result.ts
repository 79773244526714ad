import { dec, type Figure } from '@/lib/decimal'
import { couponOf } from '../coupon'
import type { ContractPositionHistory, WithCoupon } from '../records'
import { ownLoss } from '@/money/coupons/effects'

type Closed = WithCoupon &
  Pick<ContractPositionHistory, 'realizedPnl' | 'pnlPercent' | 'openTradeFee' | 'closeTradeFee' | 'capitalFee'>

/** Fees and funding are the user's own, whatever a coupon bears. */
function costsOf({ openTradeFee, closeTradeFee, capitalFee }: Closed): string | undefined {
  return dec.max(dec.sub(dec.add(openTradeFee || 0, closeTradeFee || 0), capitalFee || 0), 0)
}

/** What a closed position has brought its owner, in USDT and percent. What a coupon has borne is not their loss. */
export function ownResult(position: Closed): { profit: Figure; percent: Figure } {
  const { realizedPnl } = position
  const percent = dec.mul(position.pnlPercent, 100)
  if (dec.compare(realizedPnl, 0) !== -1) return { profit: dec.plain(realizedPnl), percent }
  const whole = dec.sub(0, realizedPnl)
  const loss = dec.min(whole, dec.max(ownLoss(realizedPnl, couponOf(position)), costsOf(position)))
  if (!dec.isPositive(loss)) return { profit: '0', percent: '0' }
  return { profit: dec.sub(0, loss), percent: dec.mul(percent, dec.div(loss, whole)) }
}
