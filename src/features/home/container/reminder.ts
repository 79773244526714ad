import { t } from '@/i18n'
import { pad } from '@/lib/times'
import type { TrialFundReminder } from '@/market/contracts/records'
import type { MainTab } from '@/router/tabs'

/** What the reminder says by now and where its button leads; nothing when there is nothing to say, or no longer. */
export function readReminder(record: TrialFundReminder, now: number): { text: string; tab: MainTab } | undefined {
  const { autoCloseTime, remainingMinutes = Infinity, marketType } = record
  const left = (autoCloseTime ?? 0) * 1000 - now
  if (!autoCloseTime || left <= 0) return undefined
  const minutes = Math.min(remainingMinutes, Math.ceil(left / 60_000))
  const moment = new Date(autoCloseTime * 1000)
  const time = `${pad(moment.getHours())}:${pad(moment.getMinutes())}`
  return {
    text: t('coupon.positionReminder', { time, minutes }),
    tab: (marketType || 1) === 1 ? 'trade' : 'us',
  }
}
