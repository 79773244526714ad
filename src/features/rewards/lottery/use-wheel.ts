import { onScopeDispose, ref } from 'vue'
import { isCalm } from '@/ui/calm'

const step = { angle: 240, time: 500 }
const turns = 8
/** How long the wheel takes to stop, and until it has settled. */
const stopping = { time: 4200, settled: 4230 }

/** Where a slice of so many lies under the pointer. */
export const restOf = (slice: number, count: number): number => ((slice + 0.5) * 360) / count

/** How far the wheel turns to bring a slice under the pointer. It never turns back. */
export const angleTo = (slice: number, count: number, now: number): number =>
  now + 360 * turns + restOf(slice, count) - (now % 360)

/** A wheel that turns while the platform decides, and then comes to rest where it is told. */
export function useWheel() {
  const angle = ref(0)
  const move = ref<'rest' | 'waiting' | 'stopping'>('rest')
  let timer: ReturnType<typeof setTimeout> | undefined
  let settle = () => {}
  onScopeDispose(() => {
    clearTimeout(timer)
    settle()
  })

  function turn(): void {
    angle.value += step.angle
    timer = setTimeout(turn, step.time)
  }

  return {
    angle,
    move,
    start(): void {
      if (move.value !== 'rest' || isCalm()) return
      move.value = 'waiting'
      turn()
    },
    /** Resolves once it rests on the slice. */
    stopAt(slice: number, count: number): Promise<void> {
      clearTimeout(timer)
      angle.value = angleTo(slice, count, angle.value)
      if (isCalm()) return Promise.resolve()
      move.value = 'stopping'
      return new Promise(resolve => {
        settle = resolve
        timer = setTimeout(() => {
          move.value = 'rest'
          resolve()
        }, stopping.settled)
      })
    },
    cancel(): void {
      clearTimeout(timer)
      move.value = 'rest'
      angle.value = 0
    },
    time: stopping.time,
  }
}
