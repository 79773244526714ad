/*
 * Holds the decimal helper to exact results in plain text, and to undefined wherever an operand is
 * unknown. The cases sit where ordinary numbers or a careless rounding mode would go wrong.
 */
import { describe, expect, it } from 'vitest'
import { dec } from './decimal'

describe('dec', () => {
  it('calculates exactly and answers plain text', () => {
    expect(dec.add(0.1, '0.2')).toBe('0.3')
    expect(dec.sub('1', 0.9)).toBe('0.1')
    expect(dec.mul('0.0000003', 0.5)).toBe('0.00000015')
    // This is 2^53 + 1, which a JavaScript number cannot hold, so it has to be passed as text.
    expect(dec.add('9007199254740993', '0.01')).toBe('9007199254740993.01')
    expect(dec.sum(['0.1', 0.2, '1e-8'])).toBe('0.30000001')
  })

  // The last one is a valid number to JavaScript's syntax, but its exponent has more than the
  // three digits that are accepted.
  it.each([undefined, null, '', ' ', 'abc', '1,234', Number.NaN, Infinity, '1e99999999'])(
    'keeps %j unknown instead of counting it as zero',
    unknown => {
      expect(dec.add(unknown, 5)).toBeUndefined()
      expect(dec.sum([5, unknown, 5])).toBeUndefined()
      expect(dec.plain(unknown)).toBeUndefined()
      expect(dec.cut(unknown, 2)).toBeUndefined()
      expect(dec.isZero(unknown)).toBe(false)
      expect(dec.isAtLeast(unknown, 0)).toBe(false)
      expect(dec.isAtLeast(5, unknown)).toBe(false)
    },
  )

  it('tells cutting from rounding on both sides of zero', () => {
    expect(['1.239', '-1.239', '1.005', '0.999'].map(value => dec.cut(value, 2))).toEqual([
      '1.23',
      '-1.23',
      '1',
      '0.99',
    ])
    expect(['1.005', '-1.005', '1.004'].map(value => dec.round(value, 2))).toEqual(['1.01', '-1.01', '1'])
    expect(dec.cut('-0.001', 2)).toBe('0')
  })

  it('never lets a quotient round up to an amount that is not there', () => {
    expect(dec.cut(dec.div('2', '3'), 8)).toBe('0.66666666')
    // The quotient is 0.99… with 26 nines. Kept to fewer decimals and rounded, it would become 1
    // before the cut; 40 decimals, rounded down, prevent that.
    expect(dec.cut(dec.div('99999999999999999999999999', '100000000000000000000000000'), 2)).toBe('0.99')
    expect(dec.div(5, 0)).toBeUndefined()
  })

  it('cuts nothing off by decimals that make no sense', () => {
    expect([Number.NaN, -1, 1e9].map(decimals => dec.cut('1.239', decimals))).toEqual(Array(3).fill('1.239'))
    expect(dec.cut('1.239', 1.5)).toBe('1.2')
    // No count is less than NaN, so pad returns the plain text untouched.
    expect(dec.pad('1.2', Number.NaN)).not.toBeUndefined()
  })

  it('pads without shortening', () => {
    expect([dec.pad('12.5', 2), dec.pad(12, 2), dec.pad('12.345', 2)]).toEqual(['12.50', '12.00', '12.345'])
  })
})
