/*
 * Words the age of a notice: rough phrases within the first hour, then the full date, led by a
 * word if it is today or yesterday.
 */
import { serverNow } from '@/api'
import { t } from '@/i18n'
import { formatTimestamp } from '@/lib/times'

const [minute, hour, day] = [60, 3600, 86_400]

const dayOf = (seconds: number) => new Date(seconds * 1000).toDateString()

/** How long ago, roughly; older ones by their day. */
export function publishedText(time: number, now = Math.floor(serverNow() / 1000)): string {
  const age = now - time
  const full = formatTimestamp(time * 1000)
  // A time ahead of the clock has a negative age and ends here too.
  if (age < minute) return t('time.justNow')
  if (age < 5 * minute) return t('time.recentMinutes', { minutes: 5 })
  if (age < hour) return t('time.recentHours', { hours: 1 })
  // Calendar days count, not 24 hours: at 01:30, 23:30 is yesterday.
  if (dayOf(time) === dayOf(now)) return `${t('time.today')} ${full}`
  return dayOf(time) === dayOf(now - day) ? `${t('time.yesterday')} ${full}` : full
}
