/*
 * Checks that `rowsOf` finds the rows in a list, under `data` or under `records`, drops entries
 * that are no objects, and otherwise gives an empty list.
 */
import { expect, test } from 'vitest'
import { rowsOf } from './rows'

const btc = { code: 'BTC' }

test.each([
  ['a list', [btc], [btc]],
  ['a page', { data: [btc], hasNext: false, total: 1 }, [btc]],
  ['a page with another name for them', { records: [btc] }, [btc]],
  ['a list with gaps', [null, btc, 'ETH'], [btc]],
  ['a page without a list', { data: null }, []],
  ['nothing', null, []],
  ['a text', 'none', []],
])('the rows of %s', (_, result, rows) => {
  expect(rowsOf(result as (typeof btc)[])).toEqual(rows)
})
