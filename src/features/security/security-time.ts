import { currentLocale } from '@/i18n'
import { type Milliseconds, pad } from '@/lib/times'

/** When something was bound or last used: 2025-07-18 09:05, in Chinese 2025年07月18日. */
export function securityTime(timestamp: Milliseconds | undefined): string {
  if (!timestamp) return '--'
  const moment = new Date(timestamp)
  const [year, month, day] = [moment.getFullYear(), moment.getMonth() + 1, moment.getDate()].map(pad)
  if (currentLocale() !== 'en') return `${year}年${month}月${day}日`
  return `${year}-${month}-${day} ${pad(moment.getHours())}:${pad(moment.getMinutes())}`
}
