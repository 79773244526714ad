import { computed } from 'vue'
import type { ApiResponse, RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'

/** What a detail page is about. A record that the platform doesn't know, or that is someone else's, is missing. */
export function useRecord<Found>(
  ask: (options: RequestOptions) => Promise<ApiResponse<Found | null> | undefined>,
  /** For one that has not ended: it is asked for again so many milliseconds later. */
  every: (record: Found) => number | false = () => false,
) {
  const found = useLoaded((_, options) => ask(options), { every: record => record !== null && every(record) })
  const state = computed(() => {
    if (found.answer.value) return 'ready'
    // Any other refusal, such as a busy server's, says nothing about the record.
    if (found.answer.value === null || found.refusal.value?.code === 404 || found.state.value === 'idle')
      return 'missing'
    return found.state.value === 'failed' ? 'failed' : 'loading'
  })
  return {
    record: computed(() => found.answer.value ?? undefined),
    state,
    load: found.load,
    retry: () => void found.load(),
  }
}
