import { $api, rowsOf } from '@/api'
import { usePage } from '@/host/page'
import { useRecord } from '@/money/records/load-record'

const pageSize = 100
const mostPages = 10

/** Whoever opens it may hand a whole record on: only its number is believed. */
function numberIn(text = ''): string {
  return /"positionId"\s*:\s*"?([\w-]+)/.exec(text)?.[1] ?? ''
}

/** A closed position of the user's, looked for in their history. */
export function useClosedPosition() {
  const { positionId, data, item } = usePage().options
  const wanted = positionId || numberIn(data ?? item)

  return useRecord(async options => {
    for (let pageNum = 1; pageNum <= mostPages; pageNum++) {
      const reply = await $api.totalHisPosition({ pageNum, pageSize }, options)
      if (reply?.code !== 200) return reply && { ...reply, result: null }
      const found = rowsOf(reply.result).find(row => String(row.positionId) === wanted)
      if (found || !reply.result.hasNext) return { ...reply, result: found ?? null }
    }
    return { code: 200, msg: '', result: null }
  })
}
