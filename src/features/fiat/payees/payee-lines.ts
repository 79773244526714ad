/*
 * Turns a payee's record into labelled lines for display. payeeBlocks puts them together: general
 * facts with the account numbers, then the payee's address, then the bank's. Which numbers count
 * as missing and whether the bank's address appears follow from the payment type, by the same
 * rules as the form for a new payee. Codes are turned into names where the lists know them and
 * otherwise stay as they are.
 */
import { t, type TextKey } from '@/i18n'
import { usStates } from '@/lib/us-states'
import { readRecord } from '@/lib/values'
import { railInfo, rails } from '@/money/bank/rails'
import { countries } from '@/ui/fields/iso-countries'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import type { PayeeDetail, PayeeRecord } from '../records'
import { bankAreas, relations } from './choices'
import { type NumberField, numberHelps } from './formats'
import { fieldsOf, isNeeded } from './payee'

/** Which payee a page was opened for. Some links carry the whole record as text. */
export function wantedPayee({ id, counterpartyId, bankData }: Record<string, string | undefined>): string {
  // The whole record is read only when neither id came by itself. An empty text means that no
  // payee was named.
  if (id || counterpartyId || !bankData) return id || counterpartyId || ''
  const record = readRecord<{ counterpartyId: string; id: string }>(bankData)
  // The order is the reverse of the one above: inside a record counterpartyId goes before id.
  // String covers an id that was written as a number.
  return String(record?.counterpartyId || record?.id || '')
}

const countryName = (code: string | undefined) => countries().find(({ value }) => value === code)?.label ?? code
/**
 * A state typed as free text, such as Ontario, isn't in the list and is shown as typed.
 */
const stateName = (code: string | undefined) => usStates.find(({ value }) => value === code)?.label ?? code

/** The numbers by which the other bank finds the account. One that its way of transfer needs is missed when it isn't there. */
export function numberLines(payee: PayeeRecord): DetailLine[] {
  // With ACH a missing routing number reads --, while a missing IBAN stays empty because ACH
  // doesn't ask for it. A payment type without an entry in numbersOf needs no number, so nothing
  // reads -- there.
  const line = (field: NumberField, label: TextKey, value: string | undefined): DetailLine => ({
    label: t(label),
    value: value || (isNeeded(field, payee.paymentType) ? '--' : ''),
    explained: t(numberHelps[field].text),
  })
  // A number that is present gets its value even when the payment type doesn't ask for it.
  return [
    line('accountNumber', 'payeeNumber.account', payee.account),
    line('routingNumber', 'payeeNumber.routing', payee.routingNumber),
    line('code', 'payeeNumber.bic', payee.swiftBic),
    line('iban', 'payeeNumber.iban', payee.iban),
    line('sortCode', 'payeeNumber.sort', payee.sortCode),
  ]
}

/**
 * Missing values get no -- here: payeeBlocks drops a block without values, and a placeholder would
 * keep an empty address on the page.
 */
export const addressLines = (payee: PayeeRecord): DetailLine[] => [
  { label: t('fiatBankNew.countryRegion'), value: countryName(payee.country) },
  { label: t('fiatBankNew.city'), value: payee.city },
  { label: t('fiatBankNew.stateProvince'), value: stateName(payee.state) },
  { label: t('fiatBankNew.detailedAddress'), value: payee.address },
  { label: t('fiatBankNew.detailedAddress2'), value: payee.address1 },
  { label: t('fiatBankNew.postalCode'), value: payee.postalCode },
]

const bankLines = (payee: PayeeDetail): DetailLine[] => [
  { label: t('fiatBankNew.countryRegion'), value: countryName(payee.bankCountry) },
  { label: t('fiatBankNew.city'), value: payee.bankCity },
  { label: t('fiatBankNew.stateProvince'), value: stateName(payee.bankState) },
  { label: t('fiatBankNew.detailedAddress'), value: payee.bankReceiverAddress },
  { label: t('fiatBankNew.detailedAddress2'), value: payee.bankReceiverAddress1 },
  { label: t('fiatBankNew.postalCode'), value: payee.bankPostalCode },
]

/** Platforms tell it in one field or another: the one with a value that is known counts, else the first as it stands. */
function named(keys: Record<string, TextKey>, [first, ...others]: (string | undefined)[]): string | undefined {
  // An undefined value is looked up as an empty text, which is no key in either list. The order of
  // the values decides: with no bankArea and a counterpartyType of FIAT_US, the result is the text
  // of bankArea.us.
  const known = [first, ...others].map(value => keys[value ?? '']).find(Boolean)
  return known ? t(known) : first
}

/**
 * A payment type that rails doesn't know, on a payee with an IBAN, reads SWIFT / IBAN. Without an
 * IBAN it reads whatever name railInfo has, or --.
 */
const wayOf = ({ paymentType: rail, iban }: PayeeDetail) =>
  rail in rails || !iban ? railInfo(rail).name || '--' : 'SWIFT / IBAN'

/** All there is about a payee, under its headings. */
export function payeeBlocks(payee: PayeeDetail): { title: TextKey | ''; lines: DetailLine[] }[] {
  const { counterpartyType, bankArea, bankCountry, relation, bankAccountType } = payee
  // counterpartyType can hold an area such as FIAT_US instead of a kind of payee, so it is also
  // looked up among the areas below. Anything but CORPORATION gets the label for a person.
  const isCompany = counterpartyType === 'CORPORATION'
  const about: DetailLine[] = [
    { label: t('fiatBankNew.transferMethod'), value: `${payee.asset} · ${wayOf(payee)}` },
    {
      label: t('fiatBankNew.bankCountryRegion'),
      value: named(bankAreas, [bankArea, counterpartyType, bankCountry]) || '--',
    },
    { label: t('fiatBankNew.bankName'), value: payee.bank || '--' },
    { label: t(isCompany ? 'fiatBankNew.companyName' : 'fiatBankNew.recipientName'), value: payee.name || '--' },
    { label: t('fiatBankNew.recipientRelationship'), value: named(relations, [relation, bankAccountType]) },
    ...numberLines(payee),
  ]
  // Without as const the titles would widen to string and no longer fit the return type.
  const blocks = [
    { title: '', lines: about },
    { title: 'fiatBankNew.recipientAddress', lines: addressLines(payee) },
    { title: 'fiatBankNew.bankAddress', lines: fieldsOf(payee.paymentType).bank.length ? bankLines(payee) : [] },
  ] as const
  // The first block always stays, as its transfer method is never empty. For ACH, FPS and CHAPS
  // the bank block has no lines, so it goes.
  return blocks.filter(({ lines }) => lines.some(({ value }) => value))
}
