import { dayText } from '@/lib/times'

/** The last six months. Where the first one is too short for today's date, they begin with its last day. */
export function latestMonths(today: Date): { start: string; end: string } {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()]
  const first = new Date(year, month - 6, 1)
  const lastDay = new Date(year, month - 5, 0).getDate()
  return {
    start: dayText(first.setDate(Math.min(day, lastDay))),
    end: dayText(today.getTime()),
  }
}
