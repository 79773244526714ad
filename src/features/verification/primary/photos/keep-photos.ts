import { $api } from '@/api'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'
import { type RealNameDraft, writeDraft } from '../draft'
import { forgetCard, passCard } from '../recognised'
import type { Photo } from './photos'

/** Keeps the photographs. The platform reads an identity card; what it can't read, the user types. */
export async function keepPhotos(draft: RealNameDraft, [front, back]: Photo[]): Promise<void> {
  const addresses = { documentFrontUrl: front?.address ?? '', documentBackUrl: back?.address ?? '0' }
  writeDraft({ ...draft, ...addresses })
  forgetCard()
  if (draft.documentType !== '0') return
  const reply = await forThisLogin($api.kycApplyInfoReback(addresses))
  if (reply?.code === 200) passCard(reply.result ?? {})
  else if (reply) showRefusal(reply)
}
