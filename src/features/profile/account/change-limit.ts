import { serverNow } from '@/api'
import { currentLocale } from '@/i18n'

const daysBetweenChanges = 30
const day = 24 * 60 * 60_000

const startOfDay = (moment: Date) => Date.UTC(moment.getFullYear(), moment.getMonth(), moment.getDate())

function monthAndDay(moment: Date): string {
  if (currentLocale() === 'en') return moment.toLocaleDateString('en', { month: 'long', day: 'numeric' })
  return `${moment.getMonth() + 1}月${moment.getDate()}日`
}

export interface ChangeLimit {
  /** Day of the last change. */
  date: string
  /** Until the next one is allowed. */
  days: number
}

/** A name and a picture can be changed every 30 days, counted by the calendar. Nothing when a change is allowed. */
export function findChangeLimit(changedAt: number, now = new Date(serverNow())): ChangeLimit | undefined {
  if (!(changedAt > 0)) return undefined
  const moment = new Date(changedAt)
  const days = daysBetweenChanges - Math.round((startOfDay(now) - startOfDay(moment)) / day)
  return days > 0 ? { date: monthAndDay(moment), days } : undefined
}
