import { dec, type Figure } from '@/lib/decimal'
import type { ContractPositionHistory } from '@/market/contracts/records'
import { ownLoss } from '@/money/coupons/effects'

/** What a closed position has brought its owner, in USDT and percent. What a coupon has borne is not their loss. */
export function ownResult(
  position: Pick<ContractPositionHistory, 'realizedPnl' | 'pnlPercent' | 'couponInfo' | 'trailCouponInfo'>,
): { profit: Figure; percent: Figure } {
  const { realizedPnl, couponInfo, trailCouponInfo } = position
  const percent = dec.mul(position.pnlPercent, 100)
  if (dec.compare(realizedPnl, 0) !== -1) return { profit: dec.plain(realizedPnl), percent }
  const loss = ownLoss(realizedPnl, couponInfo ?? trailCouponInfo)
  return dec.isPositive(loss) ? { profit: dec.sub(0, loss), percent } : { profit: '0', percent: '0' }
}
