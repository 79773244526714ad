import { t } from '@/i18n'
import { findDateFault, readDate, writeDate } from '@/lib/date-parts'
import { cleanEntry } from '@/lib/entries'

/** How many characters the bank keeps of each. */
export const longest = {
  firstName: 45,
  lastName: 60,
  companyName: 140,
  address: 35,
  city: 35,
  state: 35,
  postCode: 16,
}

/** The bank's systems know these characters only. */
const allowed = /^[A-Za-z0-9 /?:().,'+-]*$/

/** What is wrong with a text, in words. Without a limit any length will do. */
export function findTextProblem(text: string, limit = Infinity): string | undefined {
  if (!allowed.test(text)) return t('fiatBankNew.fieldCharsError')
  return text.length > limit ? t('fiatBankNew.fieldLengthError', { maxLen: limit }) : undefined
}

export const isEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)

/** Numbers there keep their first zero when they are called from abroad: Italy and San Marino, and four of West Africa. */
const keepsZero = /^\+(39|378|225|226|229|242)/

/** Elsewhere a first zero is dialled at home alone: +49 and 0170 123 make +49170123. */
export function fullPhone(dialCode: string, number: string): string {
  const digits = cleanEntry(number, 'phone')
  return dialCode + (keepsZero.test(dialCode) ? digits : digits.replace(/^0/, ''))
}

/** Some dial codes are written with a hyphen before the area: +1-268. */
export const isPhone = (dialCode: string, number: string): boolean =>
  /^\+[1-9]\d{6,14}$/.test(fullPhone(dialCode.replaceAll('-', ''), number))

export const isWebsite = (text: string): boolean =>
  /^(https?:\/\/)?([A-Za-z0-9-]+\.)+[A-Za-z]{2,}(\/[^\s]*)?$/.test(text)

/** Whether somebody can have been born that day; `today` is written as 2026-01-31. */
export function isBirthDate(text: string, today: string): boolean {
  const date = readDate(text)
  return !findDateFault(date, 1900, Number(today.slice(0, 4))) && writeDate(date) <= today
}
