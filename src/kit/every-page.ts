import type { ApiResponse, PagedResult } from '@/api'
import { readPage } from './paged-list'

type Ask<Row> = (page: { pageNum: number; pageSize: number }) => Promise<ApiResponse<PagedResult<Row>> | undefined>

/**
 * All rows of a list, for what is done to each of them. When a page fails there is nothing: a part of the list must not
 * pass for the whole.
 */
export async function everyPage<Row extends object>(
  ask: Ask<Row>,
  keyOf: (row: Row) => unknown,
  /** The user hasn't asked for it, so a refusal isn't told. */
  isQuiet = false,
): Promise<Row[] | undefined> {
  const rows = new Map<unknown, Row>()
  for (let pageNum = 1; ; pageNum++) {
    const page = readPage(await ask({ pageNum, pageSize: 100 }), isQuiet)
    if (!page) return undefined
    for (const row of page.rows) rows.set(keyOf(row), row)
    if (!page.hasNext || !page.rows.length) return [...rows.values()]
  }
}
