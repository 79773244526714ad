import { ref, shallowRef } from 'vue'
import { $api } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { forThisLogin } from '@/store/session'
import type { C2CUserInfo } from '../records'

/** How the user stands on the market, asked anew whenever the page shows. What is unknown bars nothing and allows nothing. */
export function useTrader() {
  const info = shallowRef<C2CUserInfo>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()

  async function load(): Promise<void> {
    if (!info.value) state.value = 'loading'
    const found = await latest(forThisLogin($api.c2cuserInfo({})))
    if (!found) return
    if (found.answer?.code === 200 && found.answer.result) info.value = found.answer.result
    state.value = info.value ? 'ready' : 'failed'
  }
  onPageShow(load)
  // A part of the page that comes later has missed its showing.
  if (usePage().isShown) void load()
  return { info, state, load }
}
