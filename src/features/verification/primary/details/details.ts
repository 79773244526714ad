import { t, type TextKey } from '@/i18n'
import { type DateParts, writeDate } from '@/lib/date-parts'
import { validateDocumentNumber } from '../document-number'
import type { RealNameDraft } from '../draft'
import { findBirthProblem, findExpiryProblem } from './dates'
import { composeName, isName, type Names } from './names'

export interface Details extends Names {
  idNumber: string
  birth: DateParts
  expiry: DateParts
  /** The document never runs out; some identity cards don't. */
  isLongTerm: boolean
}

/** A text for each field in which something is wrong. */
export type DetailProblems = Partial<Record<Exclude<keyof Details, 'isLongTerm'>, string>>

const endless = '2999-12-31'

export const offersMiddleName = (draft: RealNameDraft) => draft.code !== 'CN'

export function findProblems(details: Details, draft: RealNameDraft, today: string): DetailProblems {
  const { givenName, middleName, surname, idNumber, birth, expiry, isLongTerm } = details
  const texts: Record<keyof DetailProblems, TextKey | undefined> = {
    givenName: isName(givenName) ? undefined : 'ct.enterCorrectFirstName',
    middleName: !offersMiddleName(draft) || !middleName || isName(middleName) ? undefined : 'nc.enterCorrectMiddleName',
    surname: isName(surname) ? undefined : 'ct.enterCorrectLastName',
    idNumber: validateDocumentNumber(idNumber, draft.documentType, draft.code).message,
    birth: findBirthProblem(birth, today),
    expiry: isLongTerm ? undefined : findExpiryProblem(expiry, today),
  }
  const found = Object.entries(texts).flatMap(([field, text]) => (text ? [[field, t(text)]] : []))
  return Object.fromEntries(found) as DetailProblems
}

/** What the platform reviews. */
export function createSubmission(details: Details, draft: RealNameDraft) {
  const { icon: _, value: __, ...fields } = draft
  const names = { ...details, middleName: offersMiddleName(draft) ? details.middleName : '' }
  return {
    ...fields,
    nationality: draft.country,
    name: composeName(names, draft.code),
    middleName: names.middleName,
    birthDate: writeDate(details.birth),
    expireDate: details.isLongTerm ? endless : writeDate(details.expiry),
    idNumber: details.idNumber,
    documentType: Number(draft.documentType),
  }
}
