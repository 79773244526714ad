import { computed } from 'vue'
import { $api, rowsOf } from '@/api'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import { fiatOutcome } from './exchange'
import type { FiatRecord } from './records'

/** The exchange that the list has handed over, as it stands now. A link can't make one up. */
export function useExchange() {
  const handed = handOver.peek('fiatRecord')
  const found = useLoaded(
    async ({ id, createAt }: FiatRecord, options) => {
      const day = { createAtStart: createAt, createAtEnd: createAt }
      const query = { pageNum: 1, pageSize: 100, type: 'B2C', isFiat: true, ...day } as const
      const reply = await $api.getTransactionRecordDetail(query, options)
      return reply && { ...reply, result: rowsOf(reply.result).find(row => row.id === id) ?? null }
    },
    { of: () => handed, every: record => record != null && fiatOutcome(record) === 'waiting' && 5000 },
  )
  return computed(() => found.answer.value ?? handed)
}
