import { t, type TextKey } from '@/i18n'
import { pad } from '@/lib/times'
import type { Reward } from '@/money/coupons/reward'

interface Shown {
  text: TextKey
  tone: 'plain' | 'rise' | 'warn' | 'brand'
  isLocked?: true
}

const used: Partial<Record<Reward['kind'], TextKey>> = { GOODS: 'reward.received', CASH: 'reward.received' }

function inUse({ kind, use }: Reward): TextKey {
  if (kind !== 'GOODS') return 'reward.using'
  return use.expressCode ? 'reward.shipped' : 'reward.pendingShipment'
}

/** Nothing for a state that this version doesn't know. */
export function stateOf(reward: Reward): Shown | undefined {
  const { kind, state, isUnlocked } = reward
  if (state === 'free' && !isUnlocked) return { text: 'reward.unlock', tone: 'warn', isLocked: true }
  switch (state) {
    case 'free':
      return { text: 'reward.unused', tone: 'brand' }
    case 'inUse':
      return { text: inUse(reward), tone: 'rise' }
    case 'used':
      return { text: used[kind] ?? 'reward.used', tone: 'plain' }
    case 'expired':
      return { text: 'reward.expired', tone: 'plain' }
    default:
      return undefined
  }
}

/** `2 d 03:04:05` */
export function timeLeftText(milliseconds: number): string {
  const seconds = Math.max(0, Math.floor(milliseconds / 1000))
  const days = Math.floor(seconds / 86_400)
  const clock = [Math.floor(seconds / 3600) % 24, Math.floor(seconds / 60) % 60, seconds % 60].map(pad).join(':')
  return days ? `${days} ${t('coupon.unit.day')} ${clock}` : clock
}
