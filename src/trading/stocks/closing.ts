import { t } from '@/i18n'
import { timeLeftText } from '@/money/coupons/auto-close'
import { nextBell, tradeBetween } from '@/market/stocks/hours'
import type { StockHolding } from './records'

/** These wait while their market rests. */
const pausing = new Set(['TRIAL', 'STOCK'])

/** The second at which the platform sells what a coupon has bought: nobody can sell before the market opens. */
export function soldAt({ coupon, market }: StockHolding): number | undefined {
  const end = coupon?.autoCloseTime
  if (!end) return undefined
  const { isOpen, time } = nextBell(market, end * 1000)
  return isOpen ? end : time / 1000
}

/** What the user reads in the last ten minutes of trade before that. */
export function closingText(holding: StockHolding, now: number): string | undefined {
  const { market, coupon, userCouponType } = holding
  const end = soldAt(holding)
  if (!end) return undefined
  const countdown = (left: string | undefined) => left && `${t('us.closeCountdown')} ${left}`
  if (!pausing.has(userCouponType ?? coupon?.type ?? '')) return countdown(timeLeftText(end, now))

  const left = timeLeftText(now + tradeBetween(market, now * 1000, end * 1000) / 1000, now)
  const bell = nextBell(market, now * 1000)
  if (!left || (bell.isOpen && end * 1000 < bell.time)) return countdown(left)
  const opening = bell.isOpen ? nextBell(market, bell.time).time : bell.time
  const after = end - opening / 1000
  return after > 0 ? t('stocks.soldAfterOpening', { time: timeLeftText(after, 0) }) : t('stocks.soldAtOpening')
}
