/*
 * Ties each kind of identity document to its texts and to the sides that must be photographed, and
 * chooses by country code which documents are offered. The photograph step builds its slots from
 * the table, and readDraft checks a stored draft against the table's keys, so a type removed here
 * turns the drafts that carry it into none.
 */
import type { TextKey } from '@/i18n'

export type DocumentType = '0' | '1' | '2' | '3' | '4' | '5'

export interface DocumentKind {
  text: TextKey
  /** Texts of the sides that are photographed. */
  front: TextKey
  /**
   * Left out for a document with one side: no back slot is made, and keepPhotos then stores "0" as
   * the back's address.
   */
  back?: TextKey
}

export const documentKinds: Record<DocumentType, DocumentKind> = {
  0: { text: 'realName.idCard', front: 'realName.idFront', back: 'realName.idBack' },
  1: { text: 'realName.passport', front: 'realName.passportFront' },
  2: { text: 'realName.driverLicense', front: 'ct.documentFront', back: 'ct.documentBack' },
  3: { text: 'nc.nationalId', front: 'ct.documentFront', back: 'ct.documentBack' },
  4: { text: 'nc.permanentResidentCard', front: 'ct.documentFront', back: 'ct.documentBack' },
  5: { text: 'nc.workStudyPermit', front: 'ct.personalInfoPage' },
}

const isChina = (countryCode: string) => countryCode === 'CN'

/** What people living there can show; the recommended document comes first. */
export const documentsFor = (countryCode: string): DocumentType[] =>
  isChina(countryCode) ? ['0', '1'] : ['1', '2', '3', '4', '5']

/**
 * Must stay the first entry of documentsFor for the same country: '0' for CN, '1' elsewhere.
 */
export const recommendedDocument = (countryCode: string): DocumentType => (isChina(countryCode) ? '0' : '1')
