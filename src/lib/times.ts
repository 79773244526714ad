import type { Figure } from './decimal'
import { readNumber } from './numbers'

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

export const formatTimestampms = formatTimestamp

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
