import type { Seconds } from '@/lib/times'
import { shallowRef } from 'vue'
import { $api } from '@/api'
import { forThisLogin } from '@/store/session'

export interface ShareBar {
  timestamp: Seconds
  close: number
}

declare module '@/api/operations' {
  interface Operations {
    /** Closing prices since a moment, the oldest first. */
    queryShareKline: { sends: { contractId: number; startTime: number }; gives: ShareBar[] }
  }
}

/** Which bar stands nearest to the moment, in milliseconds, at which a position was opened. */
export function openingBar(bars: ShareBar[], openedAt: number): number {
  const distances = bars.map(({ timestamp }) => Math.abs(timestamp - openedAt / 1000))
  return distances.indexOf(Math.min(...distances))
}

/** How the price has moved since a position was opened. A picture without it still tells the result. */
export function useShareBars(contractId: number, openedAt: number) {
  const bars = shallowRef<ShareBar[]>([])
  async function load(): Promise<void> {
    const reply = await forThisLogin($api.queryShareKline({ contractId, startTime: openedAt }))
    if (reply?.code === 200) bars.value = reply.result
  }
  void load()
  return bars
}
