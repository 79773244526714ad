import { pad } from '@/lib/times'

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

const lies = (text: string, first: number, last: number) =>
  /^\d+$/.test(text) && Number(text) >= first && Number(text) <= last

const lastDay = (year: string, month: string) => new Date(Date.UTC(Number(year), Number(month), 0)).getUTCDate()

type Fault = 'missing' | 'year' | 'month' | 'day'

function findFault({ year, month, day }: DateParts, firstYear: number, lastYear: number): Fault | undefined {
  if (!year || !month || !day) return 'missing'
  if (!lies(year, firstYear, lastYear)) return 'year'
  if (!lies(month, 1, 12)) return 'month'
  return lies(day, 1, lastDay(year, month)) ? undefined : 'day'
}

const birthFaults: Record<Fault, string> = {
  missing: 'nc.invalidBirthDay',
  year: 'nc.invalidBirthYear',
  month: 'nc.invalidBirthMonth',
  day: 'nc.invalidBirthDay',
}

const expiryFaults: Record<Fault, string> = {
  missing: 'nc.invalidExpireDate',
  year: 'nc.invalidExpireYear',
  month: 'nc.invalidExpireMonth',
  day: 'nc.invalidExpireDay',
}

/** The key of the text that says what is wrong; `today` is written as 2026-01-31. */
export function findBirthProblem(date: DateParts, today: string): string | undefined {
  const fault = findFault(date, 1900, Number(today.slice(0, 4)))
  if (fault) return birthFaults[fault]
  return writeDate(date) >= today ? 'nc.birthDateInFuture' : undefined
}

export function findExpiryProblem(date: DateParts, today: string): string | undefined {
  const fault = findFault(date, 2025, 2500)
  if (fault) return expiryFaults[fault]
  return writeDate(date) <= today ? 'nc.expireDatePast' : undefined
}
