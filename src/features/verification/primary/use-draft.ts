import { onPageReady } from '@/host/page'
import { router } from '@/router/router'
import { readDraft, type RealNameDraft } from './draft'

/** The later steps go on with the draft; who comes without one, or without its photographs, goes back to that step. */
export function useDraft({ needsPhotos = false } = {}): RealNameDraft | undefined {
  const draft = readDraft()
  const isReady = draft && (!needsPhotos || draft.documentFrontUrl)
  if (!isReady) onPageReady(() => router.replace({ name: draft ? 'realNameImg' : 'realName' }))
  return isReady ? draft : undefined
}
