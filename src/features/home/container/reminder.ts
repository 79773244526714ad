import { serverNow } from '@/api'
import { t } from '@/i18n'
import { pad } from '@/lib/times'
import type { TrialFundReminder } from '@/market/contracts/records'
import type { MainTab } from '@/router/tabs'

/** What the reminder says and where its button leads; nothing when there is nothing to say. */
export function readReminder(record: TrialFundReminder): { text: string; tab: MainTab } | undefined {
  const { autoCloseTime, remainingMinutes, marketType } = record
  if (!autoCloseTime) return undefined
  const minutes = remainingMinutes ?? Math.max(0, Math.ceil((autoCloseTime * 1000 - serverNow()) / 60_000))
  const moment = new Date(autoCloseTime * 1000)
  const time = `${pad(moment.getHours())}:${pad(moment.getMinutes())}`
  return {
    text: t('coupon.positionReminder', { time, minutes }),
    tab: (marketType || 1) === 1 ? 'trade' : 'us',
  }
}
