import { ref } from 'vue'
import { serverNow } from '@/api'
import { useDeadline } from './deadline'

/** A wait that the page itself begins, such as the minute before another code can be asked for. */
export function useCountdown() {
  /** The moment of its end on the platform's clock, for keeping it over a visit. */
  const end = ref<number>()
  const { seconds } = useDeadline(end)
  return {
    end,
    seconds,
    start: (length: number) => (end.value = serverNow() + length * 1000),
  }
}
