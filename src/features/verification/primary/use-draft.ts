import { onPageReady } from '@/host/page'
import { router } from '@/router/router'
import { readDraft, type RealNameDraft } from './draft'

/** The later steps go on with the draft; who comes without one starts at the first. */
export function useDraft(): RealNameDraft | undefined {
  const draft = readDraft()
  if (!draft) onPageReady(() => router.replace({ name: 'realName' }))
  return draft
}
