import { computed } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { isUnderWay, kindOf } from '@/money/bank/flows/flow'
import { useRecord } from '@/money/records/load-record'

/** The movement that the page was opened for, and of which kind it is. */
export function useFlow() {
  const { orderId = '', type = '' } = usePage().options
  const found = useRecord(
    options => $api.fundFlowDetail({ id: orderId, type }, options),
    flow => isUnderWay(flow) && 10_000,
  )
  const kind = computed(() => (found.record.value ? kindOf(found.record.value, type) : 0))
  return { ...found, kind, params: { orderId, type, isBank: 1 } }
}
