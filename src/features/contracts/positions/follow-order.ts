import { onScopeDispose } from 'vue'
import { $api } from '@/api'

const rounds = 5
const isSettled = (status: number) => [2, 3, 4].includes(status)
const second = () => new Promise(resolve => setTimeout(resolve, 1000))

/** Looks for some seconds what becomes of a new order, should the feed be late, and tells the lists then. */
export function useFollowedOrder(settled: () => unknown) {
  let newest = 0
  onScopeDispose(() => (newest = Number.NaN))

  return async function follow(orderIdStr: string, contractSymbolId: number | string): Promise<void> {
    const mine = ++newest
    for (let round = 0; round < rounds; round++) {
      const reply = await $api.orderStatus({ orderIdStr, contractSymbolId }, { isQuiet: true })
      if (reply?.code === 200 && isSettled(reply.result)) break
      await second()
      if (mine !== newest) return
    }
    if (mine === newest) settled()
  }
}
