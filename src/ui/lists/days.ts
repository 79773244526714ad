import { currentLocale, t } from '@/i18n'
import { pad } from '@/lib/times'

interface Day<Row> {
  name: string
  rows: Row[]
}

const startOf = (moment: Date) => new Date(moment.getFullYear(), moment.getMonth(), moment.getDate()).getTime()

/** The day as people call it: today, yesterday, or its date. */
function dayName(moment: Date, now: Date): string {
  const days = Math.round((startOf(now) - startOf(moment)) / 86_400_000)
  if (days === 0) return t('lists.today')
  if (days === 1) return t('lists.yesterday')
  const year = moment.getFullYear() === now.getFullYear() ? undefined : 'numeric'
  return moment.toLocaleDateString(currentLocale() === 'en' ? 'en-GB' : 'zh-CN', {
    day: 'numeric',
    month: 'long',
    year,
  })
}

/** Rows in their order, under the days on which they came about, each of them once. Times are in seconds since 1970. */
export function groupByDay<Row>(rows: Row[], timeOf: (row: Row) => number, now: number): Day<Row>[] {
  const days: Day<Row>[] = []
  for (const row of rows) {
    const time = timeOf(row)
    const name = time ? dayName(new Date(time * 1000), new Date(now)) : '--'
    const day = days.find(day => day.name === name)
    if (day) day.rows.push(row)
    else days.push({ name, rows: [row] })
  }
  return days
}

/** 13:04 */
export function clockText(seconds: number): string {
  const moment = new Date(seconds * 1000)
  return seconds ? `${pad(moment.getHours())}:${pad(moment.getMinutes())}` : '--'
}
