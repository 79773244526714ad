import { computed } from 'vue'
import { useLivePrices } from '@/market/contracts/live-prices'
import { isCovered, profitOf, returnOf } from '../profit'
import type { ContractPosition } from '../records'

/** What a position would bring at the last price, and in percent of its margin. An old price says nothing about that. */
export function useProfit(position: () => ContractPosition) {
  const { last } = useLivePrices(() => position().contractName)
  const profit = computed(() => profitOf(position(), last.value))
  return {
    last,
    profit,
    rate: computed(() => returnOf(profit.value, position().holdAmount)),
    isCovered: computed(() => isCovered(position(), profit.value)),
  }
}
