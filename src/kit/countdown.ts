import { computed, ref } from 'vue'
import { isServerTimeKnown, serverNow } from '@/api/server-time'
import { useDeadline } from './deadline'

const stopwatch = () => performance.now()

/**
 * A wait that the page itself begins, such as the minute before another code can be asked for. It is measured, because
 * a phone's clock may be wrong. The platform's, where it is known, can only end it sooner: nobody measures while the
 * phone sleeps.
 */
export function useCountdown() {
  const end = ref<number>()
  const endByClock = ref<number>()
  const measured = useDeadline(end, stopwatch)
  const byClock = useDeadline(() => endByClock.value ?? Infinity)
  return {
    seconds: computed(() => Math.min(measured.seconds.value, byClock.seconds.value)),
    start(length: number): void {
      end.value = stopwatch() + length * 1000
      endByClock.value = isServerTimeKnown() ? serverNow() + length * 1000 : undefined
    },
  }
}
