import { computed, onScopeDispose, ref, watch } from 'vue'
import { serverNow } from '@/api'
import { pad } from '@/lib/times'

/** The countdown shows in the last ten minutes. */
const shownWithin = 600

interface Options<Row> {
  rows: () => Row[]
  /** The second at which the platform closes a row's position, if it does. */
  closesAt: (row: Row) => number | undefined
  /** The platform has had a second to close one: load the positions anew. */
  closed: () => unknown
}

/** `09:59`; nothing while there is more time, or none that counts. */
export function timeLeftText(closesAt: number | undefined, now: number): string | undefined {
  const left = Math.max(0, (closesAt || Infinity) - now)
  return left <= shownWithin ? `${pad(Math.floor(left / 60))}:${pad(left % 60)}` : undefined
}

/**
 * Positions that were opened with a coupon and close by themselves, by the platform's clock. One whose time has come is
 * no longer offered.
 */
export function useAutoClose<Row>({ rows, closesAt, closed }: Options<Row>) {
  const wholeSecond = () => Math.ceil(serverNow() / 1000)
  const now = ref(wholeSecond())
  const timer = setInterval(() => (now.value = wholeSecond()), 250)
  onScopeDispose(() => clearInterval(timer))

  watch(now, (time, before) => {
    const isDue = (end: number) => end + 1 > before && end + 1 <= time
    if (rows().some(row => isDue(closesAt(row) || Infinity))) closed()
  })

  return {
    now,
    open: computed(() => rows().filter(row => (closesAt(row) || Infinity) > now.value)),
    timeLeft: (row: Row) => timeLeftText(closesAt(row), now.value),
  }
}
