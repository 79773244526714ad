import { t } from '@/i18n'
import { findDateFault, readDate, writeDate } from '@/lib/date-parts'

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

/** Phones write numbers with blanks and brackets, and with a zero that is dialled at home alone: (0)30 123-456. */
export const fullPhone = (dialCode: string, number: string): string =>
  dialCode + number.replace(/^\s*\(0\)/, '').replace(/[\s().-]/g, '')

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
