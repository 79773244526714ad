/*
 * The amount field is tested on two levels: first the plain functions that turn keys, pastes and
 * stored amounts into text, then the mounted component. For keys, an input event becomes an edit
 * and the edit becomes an entry, and the caret of that entry is where the next key lands. Figures
 * are compared as exact texts, so trailing zeros and points count.
 */
import { describe, expect, it } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { mount } from '../../../scripts/mount'
import AmountInput from './AmountInput.vue'
import { readFigure } from './pasted-figure'
import { type AmountFormat, editAmount, findEdit, foreseeEdit, writeAmount } from './typed-amount'

/**
 * Defaults that each case spreads its own settings over. The limit of 24 is wide enough that it
 * matters only where a case lowers it.
 */
const format: AmountFormat = { decimals: 2, grouped: false, maxlength: 24, unit: 'USDT' }
/**
 * Any key that isn't listed here is inserted as text.
 */
const deletions: Record<string, string> = { '<': 'deleteContentBackward', '>': 'deleteContentForward' }

/** Presses keys one after another, "<" and ">" to delete. The caret is written as "|", a selection as "|...|". */
function press(field: string, keys: string[], settings: Partial<AmountFormat> = {}): string {
  let text = field.replaceAll('|', '')
  // Both places are the same when the field has a single bar, which makes a plain caret.
  let selection: [number, number] = [field.indexOf('|'), field.lastIndexOf('|')]
  // The second bar's place still counts the first bar. In "1|,23|4" the bars stand at 1 and 5, but
  // in the bare text "1,234" the selection runs from 1 to 4.
  if (selection[0] < selection[1]) selection[1]--
  for (const key of keys) {
    // A deletion carries its sign as data too, which does no harm: foreseeEdit doesn't look at the
    // data of a deletion.
    const event = new InputEvent('beforeinput', { inputType: deletions[key] ?? 'insertText', data: key })
    const edit = foreseeEdit(event, text, selection)
    const entry = edit && editAmount(text, edit, { ...format, ...settings })
    // A refused edit leaves text and caret as they were, and the next key is tried on them.
    if (!entry) continue
    text = entry.text
    selection = [entry.caret, entry.caret]
  }
  // One bar is enough, since an accepted edit always ends with a caret and not with a selection.
  return `${text.slice(0, selection[0])}|${text.slice(selection[0])}`
}

describe('an amount while it is typed', () => {
  const grouped = { grouped: true }
  // Each row holds a name, the field, the keys, its settings and the field afterwards. For
  // "1|,050" and "<2", the deletion leaves "050" ungrouped with its zero in front, so the 2 can
  // still make it "2,050". In "1.|23" a 9 would give "1.923", and cutting that would drop the old
  // 3, so the key is refused.
  it.each<[string, string, string, Partial<AmountFormat>, string]>([
    ['a first point', '|', '.', {}, '0.|'],
    ['a first comma', '|', ',', {}, '0.|'],
    ['a comma for the point', '1|5', ',', {}, '1.|5'],
    ['a comma behind commas', '1,234|', ',', grouped, '1,234.|'],
    ['the points of Chinese keyboards', '1|', '。5', {}, '1.5|'],
    ['digits of other keyboards', '|', '１２٣', {}, '123|'],
    ['a second point', '1.2|', '.', {}, '1.2|'],
    ['the point that stands there already', '1|.5', '.', {}, '1.|5'],
    ['a point where no decimals are taken', '|', '12.50', { decimals: 0 }, '12.|'],
    ['a point that would cost digits', '12|50', '.', { decimals: 0 }, '12|50'],
    ['more decimals than there are', '1.23|', '9', {}, '1.23|'],
    ['a digit that would push another out', '1.|23', '9', {}, '1.|23'],
    ['eight decimals', '|', '0.000000015', { decimals: 8 }, '0.00000001|'],
    ['a letter', '12|3', 'x', {}, '12|3'],
    ['a sign', '|5', '-', {}, '|5'],
    ['zeros in front', '|', '007', {}, '7|'],
    ['a fourth digit', '123|', '4', grouped, '1,234|'],
    ['a digit in the middle', '1,2|34', '9', grouped, '12,9|34'],
    ['a digit in place of others', '1|,23|4', '9', grouped, '19|4'],
    ['a new first digit', '1|,050', '<2', grouped, '2|,050'],
    ['a new first digit before the point', '1|.50', '<2', {}, '2|.50'],
    ['a deletion behind a comma', '1,|234', '<', grouped, '|234'],
    ['a deletion before a comma', '1|,234', '>', grouped, '1|34'],
    ['a deletion of the last decimals', '1,234.56|', '<<<', grouped, '1,234|'],
    ['more digits than the field takes', '|', '123456', { maxlength: 4, grouped: true }, '1,234|'],
  ])('takes %s', (_, field, keys, settings, shown) => {
    // Spreading makes every character a key of its own, so "<2" is a deletion and then a digit.
    expect(press(field, [...keys], settings)).toBe(shown)
  })

  // "12.999 USDT" over everything loses its last 9 because nothing stands behind it that could be
  // pushed out. A second point would make "1.52.50", so that paste is refused as a whole.
  it.each([
    ['into an empty field', '|', '1.234,56', '1,234.56|'],
    ['in the middle', '1|5', '234', '12,34|5'],
    ['with a second point', '1.5|0', '2.5', '1.5|0'],
    ['over everything', '|1,234|', '12.999 USDT', '12.99|'],
    ['with another coin', '7|', '12.5 BTC', '7|'],
  ])('takes a paste %s', (_, field, pasted, shown) => {
    // The whole paste is a single key here: editAmount reads an insertion of more than one
    // character as a figure, not as a key.
    expect(press(field, [pasted], { grouped: true })).toBe(shown)
  })
})

// A comma before three digits separates thousands, as in "1,234", but "0,123" can only be a
// decimal. What stays ambiguous, carries another unit or isn't one plain figure gives undefined,
// and editAmount then makes no edit of it.
it.each([
  ['0,05', '0.05'],
  ['1,5', '1.5'],
  ['0,123', '0.123'],
  ['1,234', '1234'],
  ['1,234.56', '1234.56'],
  ['1.234,56', '1234.56'],
  ['1.234.567', '1234567'],
  ['12,34,567', '1234567'],
  ['1\u202f234,50', '1234.50'],
  ['5e-7', '0.0000005'],
  ['12.5 USDT', '12.5'],
  ['+500.00 usdt', '500.00'],
  ['１２．５', '12.5'],
  ['USDT 1.5 (≈ 1.5 USD)', undefined],
  ['12.5 BTC', undefined],
  ['$12.50', undefined],
  ['1.5k', undefined],
  ['1.5万', undefined],
  ['-5', undefined],
  ['100 200', undefined],
  ['100\t200', undefined],
  ['1,234,56', undefined],
  ['1.2.3', undefined],
  ['31.12.2026', undefined],
  ['5²', undefined],
  ['.', undefined],
])('reads the pasted figure %j as %j', (text, amount) => {
  expect(readFigure(text, 'USDT')).toBe(amount)
})

// "HK$" passes because the unit is HKD; the bare "$" above is refused for USDT.
it('knows the sign of its currency', () => {
  expect(readFigure('HK$1,234.50', 'HKD')).toBe('1234.50')
})

// Decimals are cut and not rounded: "1234.5678" ends in .56. With no decimals "12.5" first becomes
// "12." and then loses its point, unlike an entry that is still being typed.
it.each([
  ['1234.5678', { grouped: true }, '1,234.56'],
  ['12.30', {}, '12.30'],
  ['12.5', { decimals: 0 }, '12'],
  ['007', {}, '7'],
  ['.5', {}, '0.5'],
  ['5e-7', { decimals: 8 }, '0.0000005'],
  ['-5', {}, ''],
  ['--', {}, ''],
])("shows the form's amount %j as %j", (amount, settings, shown) => {
  expect(writeAmount(amount, { ...format, ...settings })).toBe(shown)
})

// The caret settles which of several equal digits is new. In "555" with the caret at 1, the "55"
// behind it was there before, so the first 5 was inserted at 0.
it.each([
  ['12', '123', 3, { start: 2, end: 2, inserted: '3' }],
  ['55', '555', 1, { start: 0, end: 0, inserted: '5' }],
  ['12345', '1245', 2, { start: 2, end: 3, inserted: '' }],
  ['12', '12.5', 4, { start: 2, end: 2, inserted: '.5' }],
])('finds what a keyboard made of %j: %j', (before, after, caret, edit) => {
  expect(findEdit(before, after, caret)).toEqual(edit)
})

describe('a field for an amount', () => {
  /** The form takes what `settle` makes of an entry. */
  function place(first: string, settle = (text: string) => text) {
    const amount = ref(first)
    const decimals = ref(2)
    // The form stores what settle returns, and the render function hands that back to the field.
    const { host } = mount(() =>
      h(AmountInput, {
        modelValue: amount.value,
        decimals: decimals.value,
        grouped: true,
        'onUpdate:modelValue': (text: string) => (amount.value = settle(text)),
      }),
    )
    const field = host.querySelector('input')!
    /** As the browser fills a field by itself. */
    async function fill(text: string, event: Event = new Event('input')) {
      // The text is in the field before the event, and no beforeinput announces it, so the
      // component gets only the finished result.
      field.value = text
      field.dispatchEvent(event)
      // The second tick leaves room for an update that the first one sets off.
      await nextTick()
      await nextTick()
      return [field.value, amount.value]
    }
    return { amount, decimals, field, fill }
  }

  // The first amount is cut on screen and in the form alike. A point at the end stays visible
  // while the form gets "98765", and a text that can't be read puts the last entry back.
  it('gives the form the plain amount, and never another one than it shows', async () => {
    const { amount, field, fill } = place('1234.5678')
    await nextTick()
    expect([field.value, amount.value]).toEqual(['1,234.56', '1234.56'])
    expect(await fill('98765.')).toEqual(['98,765.', '98765'])
    expect(await fill('one or 2')).toEqual(['98,765.', '98765'])
    expect(await fill('')).toEqual(['', ''])
  })

  it('shows the amount that the form made of an entry, also when that is the old one', async () => {
    // Capping "1001" gives "100", which the form holds already. Assigning an equal value to a ref
    // triggers nothing in Vue, so the field has to be set right without a change to react to.
    const { fill } = place('100', text => String(Math.min(100, Number(text))))
    expect(await fill('1001')).toEqual(['100', '100'])
  })

  // Composed text isn't rewritten on screen. The form follows as long as the text is a plain
  // amount, keeps "5" during "5１２", and gets "512" when the composition ends.
  it('leaves the field to an input method until it has composed its text', async () => {
    const { fill } = place('5')
    expect(await fill('51', new InputEvent('input', { isComposing: true }))).toEqual(['51', '51'])
    expect(await fill('5', new InputEvent('input', { isComposing: true }))).toEqual(['5', '5'])
    expect(await fill('5１２', new InputEvent('input', { isComposing: true }))).toEqual(['5１２', '5'])
    expect(await fill('5１２', new CompositionEvent('compositionend'))).toEqual(['512', '512'])
  })

  // With the focus in the field "12.50" becomes "12.", and leaving the field drops the point. The
  // lost decimals don't return when 8 are allowed later.
  it('cuts the entry when the new coin has fewer decimals, and keeps the point while somebody types', async () => {
    const { amount, decimals, field } = place('12.50')
    field.focus()
    decimals.value = 0
    await nextTick()
    expect([field.value, amount.value]).toEqual(['12.', '12'])
    field.blur()
    decimals.value = 8
    await nextTick()
    expect([field.value, amount.value]).toEqual(['12', '12'])
  })
})
