import { ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { forThisLogin } from '@/store/session'
import type { C2CPayInfo } from '../records'

/** Where the user can be paid, loaded anew whenever the page shows: an account may have been added meanwhile. */
export function usePayInfo() {
  const info = shallowRef<C2CPayInfo>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()

  async function load(): Promise<void> {
    if (!info.value) state.value = 'loading'
    const found = await latest(forThisLogin($api.c2cPayList({})))
    if (!found) return
    if (found.answer?.code === 200) info.value = found.answer.result ?? {}
    state.value = info.value ? 'ready' : 'failed'
  }
  onPageShow(load)
  return { info, state, load }
}
