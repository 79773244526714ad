import { computed, onScopeDispose, ref, toValue, type MaybeRefOrGetter } from 'vue'
import { serverNow } from '@/api'
import { pages } from '@/host/pages'
import { sleep } from '@/lib/timing'
import { usePlace } from './place'

/** The seconds until a moment of the platform's clock, or of another one, counted from the moment and not from ticks. */
export function useDeadline(time: MaybeRefOrGetter<number | undefined>, clock = serverNow) {
  const ticks = ref(0)
  const timer = setInterval(() => ticks.value++, 250)
  onScopeDispose(() => clearInterval(timer))
  const seconds = computed(() => {
    // The clock may have been set right since the last tick.
    void ticks.value
    return Math.max(0, Math.ceil(((toValue(time) ?? 0) - clock()) / 1000))
  })
  return { seconds, isOver: computed(() => toValue(time) !== undefined && seconds.value === 0) }
}

/** Goes back after a pause, unless the user has left the page by then; resolves after that. */
export function useBackAfter() {
  const { isOnTop } = usePlace()
  return async function backAfter(ms: number, count = 1): Promise<void> {
    await sleep(ms)
    if (isOnTop()) pages.back(count)
  }
}
