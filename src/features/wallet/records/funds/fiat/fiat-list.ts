/*
 * Holds the chosen type of record and the filter as refs and loads the matching records in pages
 * of 20. Each request reads both refs afresh, and the list is told of them through `of`, so a page
 * is asked for with the choice that stands at that moment.
 */
import { ref } from 'vue'
import { $api } from '@/api'
import { readPage, usePagedList } from '@/kit/paged-list'
import { dayStart, type RecordFilter } from '../../filter'
import type { FiatRecord, FiatRecordType } from './records'

/** Exchanges, transfers or rebates in currencies. How an order stands narrows the exchanges alone. */
export function useFiatRecords() {
  const type = ref<FiatRecordType>('B2C')
  const filter = ref<RecordFilter<'' | '0'>>({ kind: '', coin: '', start: '', end: '' })

  const list = usePagedList<FiatRecord>(
    async (pageNum, isQuiet) => {
      const { kind, start, end } = filter.value
      const days = { createAtStart: dayStart(start), createAtEnd: dayStart(end) }
      // A kind still in the filter is left out of the request for 'TRANSFER' and 'REBATE'.
      const ctcStatus = type.value === 'B2C' ? kind : undefined
      const wanted = { pageNum, pageSize: 20, type: type.value, isFiat: true, ctcStatus, ...days } as const
      return readPage(await $api.getTransactionRecordDetail(wanted, { isQuiet }), isQuiet)
    },
    ({ id }) => id,
    { of: () => [type.value, filter.value] },
  )
  return { type, filter, list }
}
