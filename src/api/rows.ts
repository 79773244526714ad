/** An older page of rows that answers `pageNum` and `pageSize`. */
export interface PagedResult<Row> {
  data: Row[]
  hasNext: boolean
  /** Of all pages together; not every list is counted. */
  total?: number
}

/** A page that tells how many rows there are. */
export interface CountedPage<Row> extends PagedResult<Row> {
  /** @told */
  total?: number
}

/** Some of the platform's lists call their rows otherwise. */
type AnyPage<Row> = Partial<PagedResult<Row>> & { list?: Row[]; records?: Row[] }

/**
 * The rows of an answer, be it a list or a page of one. Where a list should be the platform may send none, or one with
 * gaps; neither may take the rest of the screen with it.
 */
export function rowsOf<Row extends object>(result: Row[] | AnyPage<Row> | null | undefined): Row[] {
  const rows: unknown = Array.isArray(result) ? result : (result?.data ?? result?.list ?? result?.records)
  return Array.isArray(rows) ? rows.filter((row): row is Row => typeof row === 'object' && row !== null) : []
}
