/*
 * Checks how readResult turns loosely typed answers into the declared records, against a small set
 * of shapes that stands in for the virtual module. One record is sent in several disguises and has
 * to come out the same; the page cases then check hasNext, and the last test what counts as set.
 */
import { expect, test, vi } from 'vitest'
import { isSet, readResult } from './answers'

// Vitest lifts this call above the imports, so ./answers already sees these shapes. A bare number
// is a place in `records`: getTrade reads the first record, listTrades the page after it, and
// listBare a list of the first.
vi.mock('virtual:answers', () => ({
  answers: { getTrade: 0, listTrades: 1, listBare: { list: 0 } },
  records: [
    {
      id: { is: 'text', needed: 1 },
      decimals: { is: 'number' },
      isOpen: { is: 'flag' },
      isFree: { is: 'flag', optional: 1 },
      price: { is: 'figure', optional: 1 },
      createdAt: { is: 'milliseconds' },
      endsAt: { is: 'seconds', optional: 1 },
      payee: { is: 'text', also: ['payee_name'] },
      status: { is: 'number', also: ['state'] },
      parts: { is: { list: 'text' } },
      note: { is: { orNull: 'text' } },
    },
    { data: { is: { list: 0 } }, hasNext: { is: 'flag' }, total: { is: 'number' } },
  ],
}))

const read = {
  id: '7',
  decimals: 2,
  isOpen: true,
  price: '1.50',
  createdAt: 1_790_000_000_000,
  endsAt: 1_790_000_000,
  payee: 'Mara',
  status: 1,
  parts: ['a'],
  note: null,
}

// In the second case createdAt has ten digits and is multiplied by 1000, while endsAt has thirteen
// and is divided by 1000 and rounded down, which drops the 123. In the last case the empty payee
// and the status 0 give way to payee_name and state.
test.each([
  ['in the types that are declared', read],
  [
    'in others',
    { ...read, id: 7, decimals: '2', isOpen: 1, createdAt: '1790000000', endsAt: 1_790_000_000_123, isFree: null },
  ],
  [
    'with an older name, a gap in a list and a field left out',
    { ...read, payee: undefined, payee_name: 'Mara', parts: [null, 'a'], note: undefined },
  ],
  ['with the usual names there, but empty', { ...read, payee: '', payee_name: 'Mara', status: 0, state: 1 }],
])('a record that comes %s is the same one', (_, sent) => {
  expect(readResult('getTrade', sent)).toMatchObject(read)
  // An optional field sent as null reads as undefined, which has to overwrite the null that is
  // copied over from what was sent.
  expect(readResult('getTrade', sent)).not.toHaveProperty('isFree', null)
})

test('what is absent crashes nothing and says nothing, but without what it needs a record is no answer', () => {
  expect(readResult('getTrade', { id: 1 })).toMatchObject({ decimals: Number.NaN, isOpen: false, payee: '', parts: [] })
  // The id is marked as needed, so its absence throws where other absent fields get a default.
  expect(() => readResult('getTrade', { payee: 'Mara' })).toThrow()
})

const rows = (count: number) => Array.from({ length: count }, (_, id) => ({ id }))

// A hasNext that was sent wins. Otherwise a total decides: on page 1 of size 20, 1 * 20 < 20 is
// false, so no page follows. Without a total, 20 rows fill the page and mean another one.
test.each([
  ['says so', { data: rows(2), hasNext: true }, true],
  ['is full', { data: rows(20) }, true],
  ['is full and the last by the count', { data: rows(20), total: 20 }, false],
  ['has a gap at its end', { list: rows(3) }, false],
  ['is a bare list', rows(20), true],
  ['is none', null, false],
])('another page follows one that %s', (_, sent, hasNext) => {
  expect(readResult('listTrades', sent, { pageNum: 1, pageSize: 20 })).toMatchObject({ hasNext })
})

test('a list is found in a page, too', () => {
  // The shape asks for a bare list, so the rows are looked for under each of the usual names.
  expect(readResult('listBare', { records: rows(2) })).toHaveLength(2)
})

test('set is what is neither empty nor zero', () => {
  expect([true, 1, '1', 'yes', 'TRUE'].map(isSet)).toEqual(Array(5).fill(true))
  expect([false, 0, '0', '', 'false', null, undefined].map(isSet)).toEqual(Array(7).fill(false))
})
