import { serverNow } from '@/api'

const clock = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Europe/Berlin',
  weekday: 'short',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
})

/** In minutes since midnight, where the bank stands. */
const openings = [
  [8 * 60 + 30, 12 * 60],
  [13 * 60 + 30, 17 * 60],
] as const

/** Whether the bank exchanges coins now, by its own clock and not the phone's. Its holidays aren't known here. */
export function isWithinFiatBuyWindow(now = new Date(serverNow())): boolean {
  const parts = Object.fromEntries(clock.formatToParts(now).map(({ type, value }) => [type, value]))
  const minutes = Number(parts.hour) * 60 + Number(parts.minute)
  const isWeekend = parts.weekday === 'Sat' || parts.weekday === 'Sun'
  return !isWeekend && openings.some(([opens, closes]) => minutes >= opens && minutes < closes)
}
