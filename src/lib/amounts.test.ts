import { describe, expect, it } from 'vitest'
import {
  formatAmount,
  formatNumberWithCommas,
  formatThousand,
  formatThousandnew,
  formatUsdt,
  formatUsdtNum,
  get1000,
  m,
  maxFontSize,
  mm,
  normalNumber,
  toThousandsFixed2,
  toThousandsWithUnit,
} from './amounts'

type Formatter = (value: never, option?: never) => unknown

/** Each row: the value, its option if any, and the text. */
function table(format: Formatter, rows: [value: unknown, text: unknown, option?: unknown][]) {
  it.each(rows)('%j reads %j (option %j)', (value, text, option) => {
    expect(format(value as never, option as never)).toBe(text)
  })
}

describe('m', () =>
  table(m, [
    [1234.5678, '1,234.56'],
    [1234.5678, '1,234', 0],
    [-1234567.891, '-1,234,567.89'],
    [5, '5'],
    [1.5, '1.5'],
    [0.1, '0.10'],
    [0.29, '0.28'],
    ['', '0'],
    [undefined, '0.00', 0],
    [null, '0.00'],
    ['1,234', '0.00'],
  ]))

describe('mm', () =>
  table(mm, [
    [1234.5, '1,234.50'],
    [1234.5, '1,235', 0],
    [0.125, '0.13'],
    [undefined, '0.000', 3],
    ['abc', '0', 0],
  ]))

describe('formatAmount', () =>
  table(formatAmount, [
    [12345.678, '12,346'],
    [1234.5678, '1,234.57'],
    [12.345678, '12.3457'],
    [0.000987654, '0.000988'],
    [-5, '-5.0000'],
    ['1,234.5', '1,234.50'],
    [9999.999, '10,000.00'],
    [0, '0'],
    ['', '--'],
    ['abc', '--'],
    [null, '--'],
    [Infinity, '--'],
  ]))

describe('formatUsdt', () =>
  table(formatUsdt, [
    [1234.5678, '1,234.56'],
    [0.987654, '0.9876'],
    [0.000987654, '0.00098765'],
    [0.0009999, '0.00099990'],
    [0.001, '0.0010'],
    [1, '1.00'],
    [1.13, '1.12'],
    [0.000000001, '0.00000000'],
    [-1.234, '-1.24'],
    ['0', '0'],
    [undefined, '--'],
    ['abc', '--'],
  ]))

describe('formatThousand', () =>
  table(formatThousand, [
    [1234.5, '1,234.50000000'],
    [1234.5, '1,234.50', 1],
    [null, '0.00000000'],
    [undefined, undefined],
    ['abc', 'abc'],
  ]))

describe('formatThousandnew', () =>
  table(formatThousandnew, [
    [1234.567, '1,234.57', 2],
    [1234.567, '1,234.567', '2'],
    [1234.5, '1,234.5', 2],
    [1000, '1,000'],
    [0.1 + 0.2, '0.30000000000000004'],
    [1e-7, '1e-7'],
    ['', ''],
  ]))

describe('formatNumberWithCommas', () =>
  table(formatNumberWithCommas, [
    ['9007199254740993.10', '9,007,199,254,740,993.10'],
    [-123456.789, '-123,456.789'],
    [1e-7, '0.0000001'],
    [null, ''],
  ]))

describe('normalNumber', () =>
  table(normalNumber, [
    [1.5e-7, '0.00000015'],
    [-1.5e-7, '-0.00000015'],
    [1.1, '1.1'],
    ['1000', '1000'],
    [1.256, '1.26', 2],
    ['', '0'],
  ]))

it('has short forms for tables and headers', () => {
  expect([1234.5, -1234.567, '', 'abc'].map(toThousandsFixed2)).toEqual(['1,234.50', '-1,234.57', '', ''])
  expect([9876543.21, 'abc'].map(toThousandsWithUnit)).toEqual(['9,876,543.21', ''])
  expect(formatUsdtNum(1234.5678)).toBe('1234.56')
  expect([12, 13, 16, 19, 21].map(length => maxFontSize('9'.repeat(length)))).toEqual([72, 60, 52, 44, 40])
  expect(['shibusdt', 'PEPE', 'BTCUSDT', undefined].map(get1000)).toEqual([1000, 1000, '', ''])
})
