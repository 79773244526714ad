import { currentLocale, t, type TextKey } from '@/i18n'
import { COUNTRY_LIST, nameIn } from '@/lib/countries'
import { usStates } from '@/lib/us-states'
import { readRecord } from '@/lib/values'
import { railInfo } from '@/money/bank/rails'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import type { PayeeDetail, PayeeRecord } from '../records'
import { bankAreas, relations } from './choices'

/** Which payee a page was opened for. Some links carry the whole record as text. */
export function wantedPayee({ id, counterpartyId, bankData }: Record<string, string | undefined>): string {
  if (id || counterpartyId || !bankData) return id || counterpartyId || ''
  const record = readRecord<{ counterpartyId: string; id: string }>(bankData)
  return String(record?.counterpartyId || record?.id || '')
}

const countryName = (code: string | undefined) => {
  const country = COUNTRY_LIST.find(known => known.code === code)
  return country ? nameIn(country, currentLocale()) : code
}
const stateName = (code: string | undefined) => usStates.find(({ value }) => value === code)?.label ?? code

/** The numbers by which the other bank finds the account. */
export const numberLines = ({ account, routingNumber, swiftBic, iban, sortCode }: PayeeRecord): DetailLine[] => [
  { label: t('payeeNumber.account'), value: account },
  { label: t('payeeNumber.routing'), value: routingNumber },
  { label: t('payeeNumber.bic'), value: swiftBic },
  { label: t('payeeNumber.iban'), value: iban },
  { label: t('payeeNumber.sort'), value: sortCode },
]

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

const named = (keys: Record<string, TextKey>, value: string) => (keys[value] ? t(keys[value]) : value)

/** All there is about a payee, under its headings. */
export function payeeBlocks(payee: PayeeDetail): { title: TextKey | ''; lines: DetailLine[] }[] {
  const about: DetailLine[] = [
    { label: t('fiatBankNew.transferMethod'), value: `${payee.asset} · ${railInfo(payee.paymentType).name}` },
    { label: t('fiatBankNew.bankCountryRegion'), value: named(bankAreas, payee.bankArea) },
    { label: t('fiatBankNew.bankName'), value: payee.bank },
    {
      label: t(payee.counterpartyType === 'CORPORATION' ? 'fiatBankNew.companyName' : 'fiatBankNew.recipientName'),
      value: payee.name,
    },
    { label: t('fiatBankNew.recipientRelationship'), value: named(relations, payee.relation) },
    ...numberLines(payee),
  ]
  const blocks = [
    { title: '', lines: about },
    { title: 'fiatBankNew.recipientAddress', lines: addressLines(payee) },
    { title: 'fiatBankNew.bankAddress', lines: bankLines(payee) },
  ] as const
  return blocks.filter(({ lines }) => lines.some(({ value }) => value))
}
