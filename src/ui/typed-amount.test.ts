/*
 * Checks amounts at three levels: the cleaning of a field after a keystroke, the reading of a
 * pasted figure, and a mounted AmountInput that links its field to a form value. The first two
 * call plain functions; the last needs a render between each change and its check.
 */
import { describe, expect, it } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import AmountInput from './AmountInput.vue'
import { readPastedAmount, readTypedAmount } from './typed-amount'

/** Writes the caret as "|". */
function type(text: string, { typed = '', decimals = 2, grouped = false } = {}): string {
  // The mark's index is the caret's place once the mark is taken out.
  const caret = text.indexOf('|')
  const entry = readTypedAmount(text.replace('|', ''), caret, { decimals, grouped }, typed)
  return `${entry.shown.slice(0, entry.caret)}|${entry.shown.slice(entry.caret)}`
}

describe('an amount while it is typed', () => {
  // The caret keeps its place among digits and points, not characters: in "1,29|34" three digits
  // stand before it, so in "12,934" it lands behind the 9, past the moved comma.
  it.each([
    ['a first point', '.|', '.', {}, '0.|'],
    ['a first comma', ',|', ',', {}, '0.|'],
    ['a comma for the point', '1,|', ',', {}, '1.|'],
    ['a comma between digits', '1,|5', ',', {}, '1.|5'],
    ['a comma behind commas', '1,234,|', ',', { grouped: true }, '1,234.|'],
    ['the digit before the point deleted', '|.5', null, {}, '0|.5'],
    ['a digit in its place', '02|.5', '2', {}, '2|.5'],
    ['a fourth digit', '1234|', '4', { grouped: true }, '1,234|'],
    ['a digit in the middle', '1,29|34', '9', { grouped: true }, '12,9|34'],
    ['more decimals than there are', '1.239|', '9', {}, '1.23|'],
    ['a letter', '12x|3', 'x', {}, '12|3'],
  ])('takes %s', (_, text, typed, format, shown) => {
    expect(type(text, { typed: typed ?? '', ...format })).toBe(shown)
  })
})

// A comma followed by three digits groups thousands only when the figure doesn't begin with 0:
// "1,234" is 1234, but "0,123" is 0.123. Otherwise a comma behind the last point is the decimal
// one.
it.each([
  ['0,05', '0.05'],
  ['1,5', '1.5'],
  ['0,123', '0.123'],
  ['1,234', '1234'],
  ['1,234.56', '1234.56'],
  ['1.234,56', '1234.56'],
  ['5e-7', '0.0000005'],
  ['12.5 USDT', '12.5'],
])('reads the pasted figure %j as %j', (text, amount) => {
  expect(readPastedAmount(text)).toBe(amount)
})

it('gives the form the plain amount, and never another one than it shows', async () => {
  const amount = ref('1234.5678')
  const host = document.createElement('div')
  const app = createApp(() =>
    h(AmountInput, {
      modelValue: amount.value,
      grouped: true,
      'onUpdate:modelValue': (text: string) => (amount.value = text),
    }),
  )
  app.mount(host)
  await nextTick()
  const field = host.querySelector('input')!
  expect([field.value, amount.value]).toEqual(['1,234.56', '1234.56'])

  field.value = '98765.'
  field.setSelectionRange(6, 6)
  // As in a browser, the value and caret are already in place when the input event arrives. The
  // field keeps the point at its end so that typing can go on, while the form gets 98765.
  field.dispatchEvent(new InputEvent('input', { data: '.' }))
  await nextTick()
  expect([field.value, amount.value]).toEqual(['98,765.', '98765'])
  app.unmount()
})
