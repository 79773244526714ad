import { phone } from '@/host/phone'
import { type TextKey, translate } from '@/i18n'
import type { RequiredDocument } from '../records'

/** Phones give pictures alone. */
export const fileTip: TextKey = phone.isReal ? 'common.uploadImgTip' : 'accountOpening.filesTip'

/** What proves where somebody lives. The bank goes on without it. */
const addressProofs = ['LEASE_AGREEMENT', 'UTILITY_BILL']

export const provesAddress = ({ document }: RequiredDocument): boolean => addressProofs.includes(document)

/** One page for each proof of address that is wanted, in that order. */
export const addressSteps = (wanted: RequiredDocument[]): RequiredDocument[] =>
  addressProofs.flatMap(kind => wanted.find(({ document }) => document === kind) ?? [])

/** Everything that has a file, by its id. */
export const documentsToSend = (wanted: RequiredDocument[], files: Record<string, string[]>) =>
  wanted
    .map(({ documentId }) => ({ documentId, documentFiles: files[documentId] ?? [] }))
    .filter(({ documentFiles }) => documentFiles.length)

const names: Record<string, TextKey> = {
  ANNUAL_REPORT: 'bankDocument.ANNUAL_REPORT',
  BENEFICIAL_OWNERSHIP_CERTIFICATE: 'bankDocument.BENEFICIAL_OWNERSHIP_CERTIFICATE',
  BILL_OF_LADING: 'bankDocument.BILL_OF_LADING',
  CONTRACT: 'bankDocument.CONTRACT',
  DRIVERS_LICENCE_BACK: 'bankDocument.DRIVERS_LICENCE_BACK',
  DRIVERS_LICENCE_FRONT: 'bankDocument.DRIVERS_LICENCE_FRONT',
  FINANCIAL_STATEMENT: 'bankDocument.FINANCIAL_STATEMENT',
  GOVERNMENT_ID_BACK: 'bankDocument.GOVERNMENT_ID_BACK',
  GOVERNMENT_ID_FRONT: 'bankDocument.GOVERNMENT_ID_FRONT',
  INCORPORATION_DOCUMENTS: 'bankDocument.INCORPORATION_DOCUMENTS',
  ARTICLES_OF_INCORPORATION: 'bankDocument.ARTICLES_OF_INCORPORATION',
  INVOICE: 'bankDocument.INVOICE',
  LEASE_AGREEMENT: 'fiatBankNew.docType.leaseAgreement',
  LLC_AGREEMENT: 'bankDocument.LLC_AGREEMENT',
  OWNERSHIP_STRUCTURE_CHART: 'bankDocument.OWNERSHIP_STRUCTURE_CHART',
  PARTNERSHIP_AGREEMENT: 'bankDocument.PARTNERSHIP_AGREEMENT',
  PASSPORT: 'bankDocument.PASSPORT',
  POWER_OF_ATTORNEY: 'bankDocument.POWER_OF_ATTORNEY',
  REGULATORY_LICENSE: 'bankDocument.REGULATORY_LICENSE',
  SELFIE: 'bankDocument.SELFIE',
  SOCIAL_SECURITY_CARD: 'bankDocument.SOCIAL_SECURITY_CARD',
  IDENTITY_CARD_FRONT: 'bankDocument.IDENTITY_CARD_FRONT',
  IDENTITY_CARD_BACK: 'bankDocument.IDENTITY_CARD_BACK',
  BANK_STATEMENT: 'fiatBankNew.docType.bankStatement',
  TERM_SHEET: 'bankDocument.TERM_SHEET',
  UTILITY_BILL: 'fiatBankNew.docType.utilityBill',
  PAYSLIP: 'bankDocument.PAYSLIP',
}
export const documentName = (kind: string): string => translate(names[kind] ?? kind)
