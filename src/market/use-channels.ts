import { onScopeDispose, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { onPageHide, onPageShow } from '@/host/page'
import { subscribe } from './feed'

/** Holds channels while the page is on screen, and follows when others are wanted. */
export function useChannels(wanted: MaybeRefOrGetter<string[]>, cb_id = '') {
  let held = new Map<string, () => void>()
  let isShown = true

  function hold(channels: string[]): void {
    const next = new Map(channels.map(channel => [channel, held.get(channel) ?? subscribe(channel, cb_id)]))
    for (const [channel, release] of held) if (!next.has(channel)) release()
    held = next
  }

  const update = () => hold(isShown ? toValue(wanted) : [])
  watch(() => toValue(wanted), update, { immediate: true })
  onPageShow(() => {
    isShown = true
    update()
  })
  onPageHide(() => {
    isShown = false
    update()
  })
  onScopeDispose(() => hold([]))
  return {
    /** For tabs, which come and go without their page. */ setShown: (shown: boolean) => ((isShown = shown), update()),
  }
}
