import { $api, type ApiResponse } from '@/api'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'
import { type RealNameDraft, writeDraft } from '../draft'
import { forgetCard, passCard, type RecognisedCard } from '../recognised'
import type { Photo } from './photos'

/** Keeps the photographs, and has the platform read an identity card. */
export async function keepPhotos(
  draft: RealNameDraft,
  [front, back]: Photo[],
): Promise<ApiResponse<RecognisedCard> | undefined> {
  const addresses = { documentFrontUrl: front?.address ?? '', documentBackUrl: back?.address ?? '0' }
  writeDraft({ ...draft, ...addresses })
  forgetCard()
  return draft.documentType === '0' ? forThisLogin($api.kycApplyInfoReback(addresses)) : undefined
}

/** What the platform can't read, the user types. */
export function takeCard(reading: ApiResponse<RecognisedCard> | undefined): void {
  if (reading?.code === 200) passCard(reading.result ?? {})
  else if (reading) showRefusal(reading)
}
