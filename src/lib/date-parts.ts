import { pad } from './times'

/** A date as it is typed, in three fields. */
export interface DateParts {
  year: string
  month: string
  day: string
}

/** "7" becomes "07"; what is no number goes. */
export function normalizePart(text: string): string {
  const number = Number.parseInt(text, 10)
  return Number.isNaN(number) ? '' : pad(number)
}

export const writeDate = ({ year, month, day }: DateParts): string => [year, pad(month), pad(day)].join('-')

/** Reads "1990-03-07", also while parts of it are still missing. */
export function readDate(text: string): DateParts {
  const [year = '', month = '', day = ''] = text.split('-')
  return { year, month, day }
}

const lies = (text: string, first: number, last: number) =>
  /^\d+$/.test(text) && Number(text) >= first && Number(text) <= last

const lastDay = (year: string, month: string) => new Date(Date.UTC(Number(year), Number(month), 0)).getUTCDate()

export type DateFault = 'missing' | 'year' | 'month' | 'day'

/** Which part keeps it from being a day of the calendar. */
export function findDateFault(
  { year, month, day }: DateParts,
  firstYear: number,
  lastYear: number,
): DateFault | undefined {
  if (!year || !month || !day) return 'missing'
  if (!lies(year, firstYear, lastYear)) return 'year'
  if (!lies(month, 1, 12)) return 'month'
  return lies(day, 1, lastDay(year, month)) ? undefined : 'day'
}
