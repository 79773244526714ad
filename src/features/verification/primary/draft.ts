import { storage } from '@/host/storage'
import type { Country } from '@/lib/countries'
import { documentKinds, type DocumentType } from './documents'

const key = 'realNameInfo'

/** What the steps hand on. It stays for its owner until the platform has accepted the submission. */
export interface RealNameDraft {
  country: string
  code: string
  icon: string
  value: number
  visaCountry: string
  documentType: DocumentType
  areaCode: string
  documentFrontUrl?: string
  /** "0" for a document of which one side is enough. */
  documentBackUrl?: string
}

/** A damaged draft is none. */
export function readDraft(): RealNameDraft | undefined {
  const draft = storage.get<RealNameDraft>(key)
  return draft && documentKinds[draft.documentType] ? draft : undefined
}

export const writeDraft = (draft: RealNameDraft) => storage.set(key, draft)
export const forgetDraft = () => storage.remove(key)

/** Photographs of an earlier pass don't come along. */
export function startDraft(country: Country & { icon: string }, documentType: DocumentType): void {
  const { label, code, icon, value, areaCode } = country
  writeDraft({ country: label, code, icon, value, visaCountry: label, documentType, areaCode })
}
