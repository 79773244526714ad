import type { TextKey } from '@/i18n'

export type NumberField = 'accountNumber' | 'routingNumber' | 'sortCode' | 'iban' | 'code'

/** What each number is, and where it can be found. */
export const numberHelps: Record<NumberField, { title: TextKey; text: TextKey }> = {
  accountNumber: { title: 'fiatBankNew.infoAccountSubtitle', text: 'fiatBankNew.infoAccountDesc' },
  code: { title: 'fiatBankNew.infoSwiftSubtitle', text: 'fiatBankNew.infoSwiftDesc' },
  routingNumber: { title: 'fiatBankNew.infoRoutingSubtitle', text: 'fiatBankNew.infoRoutingDesc' },
  sortCode: { title: 'fiatBankNew.infoSortSubtitle', text: 'fiatBankNew.infoSortDesc' },
  iban: { title: 'fiatBankNew.infoIbanSubtitle', text: 'fiatBankNew.infoIbanDesc' },
}

interface PostCode {
  pattern: RegExp
  example: string
}

const postCodes: Record<string, PostCode | undefined> = {
  US: { pattern: /^\d{5}(-\d{4})?$/, example: '12345, 12345-6789' },
  CN: { pattern: /^\d{6}$/, example: '100000' },
  CA: { pattern: /^[a-z]\d[a-z]\s?\d[a-z]\d$/i, example: 'A1A 1A1' },
  GB: { pattern: /^[a-z\d\s]{6,8}$/i, example: 'SW1A 1AA' },
  JP: { pattern: /^\d{3}-?\d{4}$/, example: '123-4567' },
  AU: { pattern: /^\d{4}$/, example: '2000' },
  DE: { pattern: /^\d{5}$/, example: '10115' },
  FR: { pattern: /^\d{5}$/, example: '75001' },
  SG: { pattern: /^\d{6}$/, example: '018989' },
  HK: { pattern: /./, example: '' },
}
const anyPostCode: PostCode = { pattern: /^[a-z\d\s-]{3,15}$/i, example: 'AB-123' }

export const postCodeOf = (country: string): PostCode => postCodes[country] ?? anyPostCode

/** The two digits behind the country make every number of this kind divide by 97 with 1 left over. */
function isIban(text: string): boolean {
  if (!/^[A-Z]{2}\d{2}[A-Z\d]{11,30}$/.test(text)) return false
  const digits = (text.slice(4) + text.slice(0, 4)).replace(/[A-Z]/g, letter => String(letter.charCodeAt(0) - 55))
  return [...digits].reduce((rest, digit) => (rest * 10 + Number(digit)) % 97, 0) === 1
}

/** Weighed in turn by 3, 7 and 1, the digits of every American bank's number make a multiple of 10. */
const isRoutingNumber = (text: string) =>
  /^\d{9}$/.test(text) &&
  [...text].reduce((sum, digit, index) => sum + Number(digit) * [3, 7, 1][index % 3]!, 0) % 10 === 0

/** Of numbers without gaps. One that can't be right would send the money nowhere, or to somebody else. */
export const numberChecks: Record<NumberField, { isRight: (text: string) => boolean; wrong: TextKey }> = {
  accountNumber: { isRight: text => text.length >= 8, wrong: 'fiatBankNew.accountNumberMinLength' },
  routingNumber: { isRight: isRoutingNumber, wrong: 'fiatBank.routingNumberWrong' },
  sortCode: { isRight: text => /^\d\d(-?)\d\d\1\d\d$/.test(text), wrong: 'fiatBank.sortCodeWrong' },
  iban: { isRight: isIban, wrong: 'fiatBank.ibanWrong' },
  code: { isRight: text => /^[A-Z]{6}[A-Z\d]{2}([A-Z\d]{3})?$/.test(text), wrong: 'fiatBank.bicWrong' },
}
