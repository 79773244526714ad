import { ref, shallowRef } from 'vue'
import type { ApiResponse } from '@/api'
import { onPullDown } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { forThisLogin } from '@/store/session'

/** Loads what a detail page is about. A record that the platform doesn't know, or that is someone else's, is missing. */
export function useRecord<Found>(
  ask: (options: { isQuiet: boolean }) => Promise<ApiResponse<Found | null> | undefined>,
) {
  const record = shallowRef<Found>()
  const state = ref<'loading' | 'failed' | 'missing' | 'ready'>('loading')
  const latest = useLatest()

  async function load(): Promise<void> {
    const reply = await latest(forThisLogin(ask({ isQuiet: record.value !== undefined })))
    if (!reply) return
    const { answer } = reply
    if (answer?.code === 200 && answer.result) {
      record.value = answer.result
      state.value = 'ready'
    } else if (!record.value) {
      if (answer && answer.code !== 200) showRefusal(answer)
      // Any other refusal, such as a busy server's, says nothing about the record.
      state.value = answer?.code === 200 || answer?.code === 404 ? 'missing' : 'failed'
    }
  }
  void load()
  onPullDown(load)

  return {
    record,
    state,
    /** Asks again without a sign of it; should that fail, the record on screen stays. */
    load,
    retry(): void {
      state.value = 'loading'
      void load()
    },
  }
}
