import type { TextKey } from '@/i18n'
import { type Rail, railsOf } from '@/lib/currencies'
import { cleanEntry, type EntryKind } from '@/lib/entries'
import { usStates } from '@/lib/us-states'
import type { PayeeRequest } from '../records'
import { numberChecks, type NumberField, postCodeOf } from './formats'

/** What the user types or chooses about somebody's account, each under the name by which it is sent. */
export type PayeeField = keyof typeof rules

export type PayeeEntries = Record<PayeeField, string>

export interface NewPayee {
  coin: string
  rail: Rail
  type: PayeeRequest['counterpartyType']
  relation: string
  /** For the balance, and not for the user's own accounts. */
  isForBalance: boolean
  entries: PayeeEntries
}

interface Rule {
  missing?: TextKey
  /** What it reads when there is Chinese in it, which no bank abroad can process. */
  chinese?: TextKey
  /** Dollars and pounds go through systems that know English letters only. */
  english?: TextKey
  hasDigits?: true
}

const rules = {
  bankArea: { missing: 'fiatBankNew.pleaseSelectBankCountry' },
  bankName: {
    missing: 'fiatBankNew.pleaseEnterBankName',
    chinese: 'fiatBankNew.bankNameNoChinese',
    english: 'fiatBankNew.bankNameEnglishOnly',
    hasDigits: true,
  },
  receiverName: {
    missing: 'fiatBankNew.pleaseEnterRecipientName',
    chinese: 'fiatBankNew.recipientNameNoChinese',
    english: 'fiatBankNew.recipientNameEnglishOnly',
  },
  accountNumber: { missing: 'fiatBankNew.pleaseEnterAccountNumber' },
  routingNumber: { missing: 'fiatBankNew.pleaseEnterRoutingNumber' },
  sortCode: { missing: 'fiatBankNew.pleaseEnterSortCode' },
  iban: { missing: 'fiatBankNew.pleaseEnterIban' },
  code: { missing: 'fiatBankNew.pleaseEnterBicSwift' },
  country: { missing: 'fiatBankNew.pleaseSelectCountryRegion' },
  city: {
    missing: 'fiatBankNew.pleaseEnterCity',
    chinese: 'fiatBankNew.cityNoChinese',
    english: 'fiatBankNew.cityEnglishOnly',
  },
  receiverAddress: {
    missing: 'fiatBankNew.pleaseEnterDetailedAddress',
    chinese: 'fiatBankNew.detailedAddressNoChinese',
  },
  receiverAddress1: { chinese: 'fiatBankNew.detailedAddressNoChinese' },
  state: {
    missing: 'fiatBankNew.pleaseEnterStateProvince',
    chinese: 'fiatBankNew.stateProvinceNoChinese',
    english: 'fiatBankNew.stateProvinceEnglishOnly',
  },
  postalCode: { missing: 'fiatBankNew.pleaseEnterPostalCode' },
  bankCountry: { missing: 'fiatBankNew.pleaseSelectCountryRegion' },
  bankCity: {
    missing: 'fiatBankNew.pleaseEnterCity',
    chinese: 'fiatBankNew.cityNoChinese',
    english: 'fiatBankNew.cityEnglishOnly',
  },
  bankReceiverAddress: {
    missing: 'fiatBankNew.pleaseEnterDetailedAddress',
    chinese: 'fiatBankNew.detailedAddressNoChinese',
  },
  bankReceiverAddress1: { chinese: 'fiatBankNew.detailedAddressNoChinese' },
  bankState: {
    missing: 'fiatBankNew.pleaseEnterStateProvince',
    chinese: 'fiatBankNew.stateProvinceNoChinese',
    english: 'fiatBankNew.stateProvinceEnglishOnly',
  },
  bankPostalCode: { missing: 'fiatBankNew.pleaseEnterPostalCode' },
} satisfies Record<string, Rule>

export const emptyEntries = (): PayeeEntries =>
  Object.fromEntries(Object.keys(rules).map(field => [field, ''])) as PayeeEntries

/** The ways to send a currency. While nobody knows which are open, all of them; when all are closed, the usual one. */
export function offeredRails(coin: string, open: string[] | undefined): Rail[] {
  const all = railsOf(coin)
  const offered = open ? all.filter(rail => open.some(code => code.toUpperCase() === rail)) : all
  return offered.length ? offered : all.slice(0, 1)
}

/** The numbers by which a bank finds an account; those that may stay empty are false. */
const numbersOf: Record<string, Partial<Record<NumberField, boolean>> | undefined> = {
  ACH: { accountNumber: true, routingNumber: true },
  FEDWIRE: { accountNumber: true, routingNumber: true },
  SWIFT: { accountNumber: true, code: true, iban: false },
  SEPA_CT: { iban: true, code: true },
  FPS: { accountNumber: true, sortCode: true, code: false, iban: false },
  CHAPS: { accountNumber: true, sortCode: true, code: false, iban: false },
}

const home: PayeeField[] = ['country', 'city', 'receiverAddress', 'receiverAddress1', 'state', 'postalCode']
const bank: PayeeField[] = [
  'bankCountry',
  'bankCity',
  'bankReceiverAddress',
  'bankReceiverAddress1',
  'bankState',
  'bankPostalCode',
]
const withoutBankAddress: Rail[] = ['ACH', 'FPS', 'CHAPS']

/** What a way of transfer asks for, in the order in which it is entered. Nothing else is sent. */
export function fieldsOf(rail: Rail) {
  return {
    account: ['bankArea', 'bankName', 'receiverName', ...Object.keys(numbersOf[rail] ?? {})] as PayeeField[],
    home,
    bank: withoutBankAddress.includes(rail) ? [] : bank,
  }
}

export function isNeeded(field: PayeeField, rail: Rail): boolean {
  return field in numberChecks ? numbersOf[rail]?.[field as NumberField] === true : 'missing' in rules[field]
}

export interface PayeeProblem {
  text: TextKey
  example?: string
}

/** The country to which a state or a post code belongs. */
export const countryOf = (field: PayeeField, entries: PayeeEntries): string =>
  field.startsWith('bank') ? entries.bankCountry : entries.country

/** What a field takes depends on the currency, which may change after it was filled in. */
export function entryKind(field: PayeeField, coin: string): EntryKind {
  if (field in numberChecks) return 'reference'
  if (field === 'postalCode' || field === 'bankPostalCode') return 'postCode'
  return 'english' in rules[field] && coin !== 'EUR' ? 'letters' : 'bank'
}

/** An entry as it is checked and sent. */
const readEntry = (field: PayeeField, { coin, entries }: NewPayee): string =>
  cleanEntry(entries[field], entryKind(field, coin))

/** What is wrong with an entry; nothing when it can be sent. */
export function findProblem(field: PayeeField, payee: NewPayee): PayeeProblem | undefined {
  const { coin, rail, entries } = payee
  const text = readEntry(field, payee)
  const { missing, chinese, english, hasDigits }: Rule = rules[field]
  if (!text) return isNeeded(field, rail) && missing ? { text: missing } : undefined
  if (field in numberChecks) {
    const { isRight, wrong } = numberChecks[field as NumberField]
    return isRight(text) ? undefined : { text: wrong }
  }
  const country = countryOf(field, entries)
  if (field === 'postalCode' || field === 'bankPostalCode') {
    const { pattern, example } = postCodeOf(country)
    return pattern.test(text) ? undefined : { text: 'fiatBankNew.postalCodeFormatDefault', example }
  }
  if ((field === 'state' || field === 'bankState') && country === 'US') {
    return usStates.some(({ value }) => value === text) ? undefined : { text: 'fiatBankNew.pleaseEnterStateProvince' }
  }
  if (english && coin !== 'EUR') {
    return (hasDigits ? /^[a-z\d\s]+$/i : /^[a-z\s]+$/i).test(text) ? undefined : { text: english }
  }
  return chinese && /[\u4e00-\u9fa5]/.test(text) ? { text: chinese } : undefined
}

export function findProblems(payee: NewPayee): Partial<Record<PayeeField, PayeeProblem>> {
  const fields = Object.values(fieldsOf(payee.rail)).flat()
  return Object.fromEntries(
    fields.flatMap(field => {
      const problem = findProblem(field, payee)
      return problem ? [[field, problem]] : []
    }),
  )
}

/** Only what the way of transfer asks for: what was typed for another one stays here. */
export function createPayee(payee: NewPayee): PayeeRequest {
  const { coin, rail, type, relation, isForBalance } = payee
  const { account, bank } = fieldsOf(rail)
  const read = (field: PayeeField) => readEntry(field, payee)
  const number = (field: NumberField) => (account.includes(field) ? read(field) : null)
  return {
    accountNumber: number('accountNumber'),
    bankArea: read('bankArea'),
    bankName: read('bankName'),
    counterpartyType: type,
    code: number('code'),
    routingNumber: number('routingNumber'),
    iban: number('iban'),
    sortCode: number('sortCode'),
    paymentMethod: rail,
    receiverName: read('receiverName'),
    relation,
    coin,
    bankAccountType: 'CHECKING',
    city: read('city'),
    country: read('country'),
    postalCode: read('postalCode'),
    receiverAddress: read('receiverAddress'),
    receiverAddress1: read('receiverAddress1') || null,
    state: read('state'),
    ...Object.fromEntries(bank.map(field => [field, read(field)])),
    type: isForBalance ? 1 : 0,
  }
}
