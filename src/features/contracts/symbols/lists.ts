import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { readPage, usePagedList } from '@/kit/paged-list'
import { sortByKey } from '@/lib/lists'
import { dec, type Figure } from '@/lib/decimal'
import { quotedName } from '@/market/contracts/names'
import { contractNames, useContract } from '@/market/contracts/contract'
import type { ContractQuote, ContractSymbol } from '@/market/contracts/records'
import { type Column, nextSorting, type Sorting } from '@/market/lists/sorting'

export type Tab = 'all' | 'favourites'

export interface ContractRow {
  id: number
  /** Such as "btcusdt". */
  symbol: string
  title: string
  record: ContractSymbol
}

const pageSize = 100

function toRow(record: ContractSymbol): ContractRow {
  const symbol = contractNames(record).symbol?.toLowerCase() ?? ''
  return { id: record.id, symbol, title: quotedName(symbol.toUpperCase()), record }
}

async function findContracts(tab: Tab, pageNum: number, isQuiet: boolean) {
  const query = { pageNum, pageSize }
  const reply = await (tab === 'all' ? $api.contractSymbolList : $api.getContractSelfList)(query, { isQuiet })
  const page = readPage(reply, isQuiet)
  return page && { ...page, rows: page.rows.map(toRow) }
}

/** What the feed says now, else what the list said when it came. */
export function quoteOf({ symbol, record }: ContractRow, quotes: Record<string, ContractQuote>) {
  const quote = quotes[symbol]
  const change: Figure = quote ? dec.mul(quote.change, 100) : (record.rate as Figure)
  return { price: quote?.price ?? record.closePrice, change }
}

/** Rows whose name holds the text, in the wanted order. */
export function arrange(
  rows: ContractRow[],
  text: string,
  { column, order }: Sorting,
  quotes: Record<string, ContractQuote>,
): ContractRow[] {
  const wanted = text.toLowerCase()
  const found = rows.filter(({ title }) => title.toLowerCase().includes(wanted))
  if (!column) return found
  return sortByKey(
    found.map(row => ({ row, figure: quoteOf(row, quotes)[column] })),
    'figure',
    order,
  ).map(({ row }) => row)
}

/** The contracts of one tab. Prices move on, but rows keep their places: nobody may tap the wrong one. */
export function useContractList(tab: Tab, text: () => string) {
  const contract = useContract()
  const list = usePagedList(
    (page, isQuiet) => findContracts(tab, page, isQuiet),
    row => row.id,
    { visitors: tab === 'all' },
  )
  const sorting = ref<Sorting>({})
  const shown = shallowRef<ContractRow[]>([])
  watch(text, () => (sorting.value = {}))
  const place = () => (shown.value = arrange(list.rows.value, text(), sorting.value, contract.quotes))
  watch([text, sorting], place)
  watch(
    list.rows,
    (rows, before = []) => {
      const renewed = new Map(rows.map(row => [row.id, row]))
      const isSame = rows.length === before.length && before.every(({ id }) => renewed.has(id))
      if (isSame) shown.value = shown.value.map(row => renewed.get(row.id) ?? row)
      else place()
    },
    { immediate: true },
  )
  return {
    list,
    shown,
    sorting: computed(() => sorting.value),
    sort: (column: Column) => (sorting.value = nextSorting(sorting.value, column)),
    /** Whoever pulls the list down sees it in order again. */
    async refresh() {
      await list.refresh()
      place()
    },
  }
}
