import { computed, ref, watch } from 'vue'
import { serverNow } from '@/api'
import { useDeadline } from '@/kit/deadline'
import { dec } from '@/lib/decimal'
import { pad } from '@/lib/times'
import { useConnection } from '@/store/connection'
import { useContract } from './contract'

const period = 8 * 60 * 60_000

/** Longs and shorts pay each other at 00, 08 and 16 o'clock UTC, wherever the phone is. */
export const nextFundingTime = (now: number): number => (Math.floor(now / period) + 1) * period

/** What longs of the contract on screen will pay to shorts, or get from them, and when. */
export function useFunding() {
  const contract = useContract()
  const connection = useConnection()
  const time = ref(nextFundingTime(serverNow()))
  const { seconds, isOver } = useDeadline(time)
  watch(isOver, over => over && (time.value = nextFundingTime(serverNow())))

  const percent = computed(() => {
    const rate = connection.isLive ? contract.nextFundingRate : undefined
    const text = dec.pad(dec.round(dec.mul(rate, 100), 4), 4)
    return text === undefined ? '--' : `${text}%`
  })
  const countdown = computed(() => {
    const left = seconds.value
    return [Math.floor(left / 3600), Math.floor(left / 60) % 60, left % 60].map(pad).join(':')
  })
  return { percent, countdown }
}
