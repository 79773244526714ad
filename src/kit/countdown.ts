import { ref } from 'vue'
import { useDeadline } from './deadline'

const stopwatch = () => performance.now()

/**
 * A wait that the page itself begins, such as the minute before another code can be asked for. It is measured without
 * a clock: a phone's may be wrong, and the platform's is unknown until something has been answered.
 */
export function useCountdown() {
  const end = ref<number>()
  const { seconds } = useDeadline(end, stopwatch)
  return { seconds, start: (length: number) => (end.value = stopwatch() + length * 1000) }
}
