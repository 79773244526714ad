import { computed, onScopeDispose, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { serverNow } from '@/api'
import { pages } from '@/host/pages'
import { usePlace } from './place'

/** The seconds until a moment of the platform's clock, counted from the time stamp and not from ticks. */
export function useDeadline(time: MaybeRefOrGetter<number | undefined>) {
  const now = ref(serverNow())
  const timer = setInterval(() => (now.value = serverNow()), 250)
  onScopeDispose(() => clearInterval(timer))
  const seconds = computed(() => Math.max(0, Math.ceil(((toValue(time) ?? 0) - now.value) / 1000)))
  return { seconds, isOver: computed(() => toValue(time) !== undefined && seconds.value === 0) }
}

/** Goes back after a pause, unless the user has left the page by then. */
export function useBackAfter() {
  const { isOnTop } = usePlace()
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return function backAfter(ms: number, count = 1): void {
    clearTimeout(timer)
    timer = setTimeout(() => isOnTop() && pages.back(count), ms)
  }
}
