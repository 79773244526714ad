import { currentLocale } from '@/i18n'
import type { Figure } from '@/lib/decimal'
import { readNumber } from '@/lib/numbers'
import { pad } from '@/lib/times'

/** When something was bound or last used: 2025-07-18 09:05, in Chinese 2025年07月18日. Ten digits are seconds. */
export function securityTime(timestamp: Figure): string {
  const stamp = readNumber(timestamp)
  if (!(stamp > 0)) return '--'
  const moment = new Date(String(timestamp).length === 10 ? stamp * 1000 : stamp)
  const [year, month, day] = [moment.getFullYear(), moment.getMonth() + 1, moment.getDate()].map(pad)
  if (currentLocale() !== 'en') return `${year}年${month}月${day}日`
  return `${year}-${month}-${day} ${pad(moment.getHours())}:${pad(moment.getMinutes())}`
}
