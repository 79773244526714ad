import { t } from '@/i18n'
import { amountText } from '@/lib/amounts'
import { dec, type Figure } from '@/lib/decimal'
import type { Reward } from '@/money/coupons/reward'
import { scopeText } from '@/money/coupons/scope'
import { holdTimeText, readCouponTime, shortTime, validityText } from '@/money/coupons/times'
import { timeLeftText } from './state'

interface Fact {
  label: string
  value: string
  /** What the label means, where a tap on it tells. */
  explained?: string
}

const minute = 60_000

export const cashCoin = ({ worth }: Reward): string => worth.asset || worth.currency || worth.unit || 'USDT'

/** The figure of a reward; goods and boxes have none. */
export function worthOf(reward: Reward): { figure: string; unit: string } | undefined {
  const { kind, amount, worth } = reward
  const figure = (value: Figure, unit: string) => ({ figure: amountText(value), unit })
  if (kind === 'GOODS' || kind === 'BLINDBOX') return undefined
  if (kind === 'STOCK') return figure(amount, worth.symbol || t('coupon.unit.shares'))
  if (kind === 'CASH') return figure(amount, cashCoin(reward))
  return figure(kind === 'FEE' ? (worth.feeAmount ?? amount) : amount, worth.unit || 'USD')
}

const scope = (reward: Reward): Fact[] => {
  const { kind, marketType, worth } = reward
  if (kind === 'GOODS' || kind === 'BLINDBOX') return []
  const value =
    kind === 'CASH' ? t('reward.allPlatformFeatures') : scopeText({ type: kind, marketType, extraInfo: { ...worth } })
  return [{ label: t('coupon.scope'), value }]
}

const holdTime = ({ holdMinutes }: Reward): Fact[] =>
  holdMinutes
    ? [{ label: t('coupon.maxHoldTime'), value: holdTimeText(holdMinutes), explained: t('reward.countdownTip') }]
    : []

/** Of what is still locked, the time may begin only when it is unlocked. */
const validity = ({ from, until, isUnlocked }: Reward): Fact[] =>
  from || until || isUnlocked
    ? [{ label: t('coupon.validity'), value: validityText({ activeTime: from, limitTime: until }) }]
    : []

/** Free shares are sold so long after they have come. */
function closing(reward: Reward): Fact[] {
  const { isFilled, usedAt, holdMinutes } = reward
  if (!isFilled || !usedAt || !holdMinutes) return holdTime(reward)
  return [{ label: t('reward.closeTimeTo'), value: shortTime(usedAt + holdMinutes * minute) }]
}

/** How long fees still come back, and how much at most. */
function rebate(reward: Reward, now: number): Fact[] {
  const { usedAt, worth, use } = reward
  const end = usedAt && Number(worth.period) > 0 ? usedAt + Number(worth.period) * minute : undefined
  const left = end && Math.floor((end - now) / minute)
  const time =
    left === undefined
      ? validity(reward)
      : [{ label: t('reward.validPeriodCountdown'), value: left > 0 ? holdTimeText(left) : t('reward.expired') }]
  if (!dec.isPositive(use.remain)) return time
  return [...time, { label: t('reward.remainingQuota'), value: `${amountText(use.remain)} USD` }]
}

function goods({ use, pieces }: Reward): Fact[] {
  const lines = [
    { label: t('reward.quantity'), value: String(pieces) },
    { label: t('reward.shippingAddress'), value: use.address },
    { label: t('reward.logistics'), value: use.expressCode },
  ]
  return lines.filter((line): line is Fact => Boolean(line.value))
}

/** How long there is left to unlock it. */
function locked({ state, isUnlocked, rule }: Reward, now: number): Fact[] {
  const end = readCouponTime(rule?.limitTimeEnd)
  if (state !== 'free' || isUnlocked || !end) return []
  return [{ label: t('reward.unlockWithin'), value: timeLeftText(end - now) }]
}

/** What stands on the card of a reward, line by line. */
export const factsOf = (reward: Reward, now: number): Fact[] => [...ownFacts(reward, now), ...locked(reward, now)]

function ownFacts(reward: Reward, now: number): Fact[] {
  const { kind, state } = reward
  const isOpen = state === 'free' || state === 'expired'
  if (kind === 'GOODS') return [...goods(reward), ...(state === 'free' ? validity(reward) : [])]
  if (kind === 'STOCK' && !isOpen) return [...scope(reward), ...(state === 'inUse' ? closing(reward) : [])]
  if (kind === 'FEE' && state === 'inUse') return [...scope(reward), ...rebate(reward, now)]
  return [...scope(reward), ...holdTime(reward), ...validity(reward)]
}
