import { t, type TextKey } from '@/i18n'

export interface NumberCheck {
  valid: boolean
  message?: TextKey
}

/** Patterns by country; a country without one of its own takes the general one. */
type Patterns = Record<string, RegExp> & { general: RegExp }

const driverLicense: Patterns = {
  general: /^[A-Z\d]{8,20}$/,
  US: /^[A-Z\d]{4,15}$/,
  CA: /^[A-Z\d]{5,15}$/,
  CN: /^[A-Z\d]{12,18}$/,
}
const stateIdCard: Patterns = {
  general: /^[A-Z\d]{6,20}$/,
  US: /^[A-Z\d]{6,12}$/,
  CA: /^[A-Z\d]{6,12}$/,
}
const permanentResidentCard: Patterns = {
  general: /^[A-Z\d]{8,20}$/,
  US: /^[A-Z]{3}\d{10}$/,
  CA: /^[A-Z]{2}\d{7}$/,
  AU: /^[A-Z]{2}\d{7}$/,
}
const workStudyPermit: Patterns = {
  general: /^[A-Z\d]{8,20}$/,
  US: /^[A-Z]\d{9}$/,
  CA: /^[A-Z]{2}\d{7}$/,
  GB: /^[A-Z]{2}\d{6}$/,
}

const normalize = (text: string) => text.replace(/[\s-]/g, '').toUpperCase()

const fits =
  (patterns: Patterns) =>
  (text: string, countryCode = ''): boolean =>
    (patterns[countryCode] ?? patterns.general).test(normalize(text))

export const validateDriverLicense = fits(driverLicense)
export const validateStateIdCard = fits(stateIdCard)
export const validatePermanentResidentCard = fits(permanentResidentCard)
export const validateWorkStudyPermit = fits(workStudyPermit)
export const validatePassport = (text: string) => /^[A-Z\d]{6,12}$/.test(normalize(text))

const chineseIdCard = /^[1-9]\d{5}((?:18|19|20)\d{2})(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dX]$/i
const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]

/** The citizen's number of GB 11643, whose last character proves the others (ISO 7064 MOD 11-2). */
export function validateChineseIdCard(text: string): boolean {
  if (!chineseIdCard.test(text)) return false
  const sum = weights.reduce((total, weight, place) => total + weight * Number(text[place]), 0)
  return '10X98765432'[sum % 11] === text.at(-1)?.toUpperCase()
}

/** The date of birth that a citizen's number holds, whether or not its last character is right. */
export function readBirthDate(text: string): { year: string; month: string; day: string } | undefined {
  const [, year = '', month = '', day = ''] = chineseIdCard.exec(text) ?? []
  return /^(19|20)/.test(year) ? { year, month, day } : undefined
}

interface Rule {
  name: TextKey
  isValid: (text: string, countryCode?: string) => boolean
  message: TextKey
}

const rules: Record<string, Rule> = {
  0: { name: 'realName.idNumber', isValid: validateChineseIdCard, message: 'realName.idCardErrorTip' },
  1: { name: 'realName.passport', isValid: validatePassport, message: 'realName.passportErrorTip' },
  2: { name: 'realName.driverLicense', isValid: validateDriverLicense, message: 'realName.driverLicenseErrorTip' },
  3: { name: 'nc.nationalId', isValid: validateStateIdCard, message: 'nc.nationalIdErrorTip' },
  4: {
    name: 'nc.permanentResidentCard',
    isValid: validatePermanentResidentCard,
    message: 'nc.permanentResidentCardErrorTip',
  },
  5: { name: 'nc.workStudyPermit', isValid: validateWorkStudyPermit, message: 'nc.workStudyPermitErrorTip' },
}

const otherRule: Rule = {
  name: 'realName.document',
  isValid: text => /^[A-Z\d]{6,30}$/.test(normalize(text)),
  message: 'realName.documentErrorTip',
}

const ruleFor = (documentType: string | number) => rules[documentType] ?? otherRule

export const getDocumentTypeName = (documentType: string | number) => t(ruleFor(documentType).name)

export function validateDocumentNumber(
  text: unknown,
  documentType: string | number,
  countryCode?: string,
): NumberCheck {
  const number = typeof text === 'string' ? text : ''
  if (!number) return { valid: false, message: 'ct.pleaseEnterIdNumber' }
  const { isValid, message } = ruleFor(documentType)
  return isValid(number, countryCode) ? { valid: true } : { valid: false, message }
}
