import type { Figure } from './decimal'
import { readNumber } from './numbers'

/** Moments since 1970. The platform's answers are read in the unit that a record names, whichever it sent. */
export type Seconds = number & { readonly countedIn?: 'seconds' }
export type Milliseconds = number & { readonly countedIn?: 'milliseconds' }

/** At least two characters, with zeros in front. */
export const pad = (value: number | string): string => String(value).padStart(2, '0')

/** The moment of a time stamp; undefined for 0, nothing and what is no time. */
function readMoment(timestamp: Figure): Date | undefined {
  const moment = new Date(readNumber(timestamp) || Number.NaN)
  return Number.isNaN(moment.getTime()) ? undefined : moment
}

const clock = (moment: Date): string => [moment.getHours(), moment.getMinutes(), moment.getSeconds()].map(pad).join(':')

const monthAndDay = (moment: Date): string[] => [moment.getMonth() + 1, moment.getDate()].map(pad)

/** 2024-01-05 13:04:05 */
export function formatTimestamp(timestamp: Figure): string {
  const moment = readMoment(timestamp)
  return moment ? `${[moment.getFullYear(), ...monthAndDay(moment)].join('-')} ${clock(moment)}` : '--'
}

/** @public */
export const formatTimestampms = formatTimestamp

/** 2024-01-05 */
export const dayText = (timestamp: Figure): string => formatTimestamp(timestamp).slice(0, 10)

/** 01-05 13:04:05 */
export function formatTimestampShort(timestamp: Figure): string {
  const moment = readMoment(timestamp)
  return moment ? `${monthAndDay(moment).join('-')} ${clock(moment)}` : '--'
}

/** 01/05 13:04:05, from milliseconds or, when there are ten digits, from seconds */
export function getmonthday(timestamp: Figure): string {
  const isSeconds = String(timestamp).length === 10
  const moment = readMoment(isSeconds ? readNumber(timestamp) * 1000 : timestamp)
  return moment ? `${monthAndDay(moment).join('/')} ${clock(moment)}` : ''
}

function fieldsIn(timeZone: string, moment: Date) {
  const format = new Intl.DateTimeFormat('en', {
    timeZone,
    hourCycle: 'h23',
    year: 'numeric',
    month: '2-digit',
    day: '2-digit',
    hour: '2-digit',
    minute: '2-digit',
    second: '2-digit',
  })
  const field = Object.fromEntries(format.formatToParts(moment).map(({ type, value }) => [type, value]))
  return { ...field, clock: `${field.hour}:${field.minute}:${field.second}` } as Record<string, string>
}

/** 2024-01-05 13:04:05, as the clocks in Shanghai show it */
export function formatTimeToCN(timestamp: Figure): string {
  const moment = readMoment(timestamp)
  if (!moment) return '--'
  const { year, month, day, clock } = fieldsIn('Asia/Shanghai', moment)
  return `${year}-${month}-${day} ${clock}`
}

/** 01-05-2024 00:04:05, as the clocks in New York show it */
export function formatTimeToUS(timestamp: Figure): string {
  const moment = readMoment(timestamp)
  if (!moment) return '--'
  const { year, month, day, clock } = fieldsIn('America/New_York', moment)
  return `${month}-${day}-${year} ${clock}`
}
