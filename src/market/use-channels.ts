/*
 * Keeps subscriptions in step with the wanted channels, comparing them with those held whenever
 * the wish or the page's visibility changes. A hidden page or an ended scope wants none, which
 * releases them all.
 */
import { onScopeDispose, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { onPageHide, onPageShow, usePage } from '@/host/page'
import { subscribe } from './feed'

/** Holds channels while the page is on screen, and follows when others are wanted. */
export function useChannels(wanted: MaybeRefOrGetter<string[]>, cb_id: MaybeRefOrGetter<string> = ''): void {
  const page = usePage()
  let held = new Map<string, () => void>()

  function hold(channels: string[]): void {
    // A channel that is already held keeps its release function and isn't subscribed again; only
    // those that are no longer wanted are released.
    const next = new Map(channels.map(channel => [channel, held.get(channel) ?? subscribe(channel, toValue(cb_id))]))
    for (const [channel, release] of held) if (!next.has(channel)) release()
    held = next
  }

  const update = () => hold(page.isShown ? toValue(wanted) : [])
  watch(() => toValue(wanted), update, { immediate: true })
  onPageShow(update)
  onPageHide(update)
  onScopeDispose(() => hold([]))
}
