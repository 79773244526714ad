import type { TextKey } from '@/i18n'
import { type DateFault, type DateParts, findDateFault, writeDate } from '@/lib/date-parts'

const birthFaults: Record<DateFault, TextKey> = {
  missing: 'nc.invalidBirthDay',
  year: 'nc.invalidBirthYear',
  month: 'nc.invalidBirthMonth',
  day: 'nc.noSuchDay',
}

const expiryFaults: Record<DateFault, TextKey> = {
  missing: 'nc.invalidExpireDate',
  year: 'nc.invalidExpireYear',
  month: 'nc.invalidExpireMonth',
  day: 'nc.noSuchDay',
}

/** The key of the text that says what is wrong; `today` is written as 2026-01-31. */
export function findBirthProblem(date: DateParts, today: string): TextKey | undefined {
  const fault = findDateFault(date, 1900, Number(today.slice(0, 4)))
  if (fault) return birthFaults[fault]
  return writeDate(date) >= today ? 'nc.birthDateInFuture' : undefined
}

export function findExpiryProblem(date: DateParts, today: string): TextKey | undefined {
  const fault = findDateFault(date, 2025, 2500)
  if (fault) return expiryFaults[fault]
  return writeDate(date) <= today ? 'nc.expireDatePast' : undefined
}
