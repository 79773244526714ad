import type { Ref } from 'vue'
import { inOurSigns } from '@/lib/entries'
import {
  type AmountFormat,
  type Edit,
  editAmount,
  type Entry,
  findEdit,
  foreseeEdit,
  reshape,
  tidyEntry,
} from './typed-amount'

/** Writes as keys do, so that the step can be undone. */
function typeText(field: HTMLInputElement, text: string): void {
  const { value } = field
  const shorter = Math.min(value.length, text.length)
  let start = 0
  while (start < shorter && value[start] === text[start]) start++
  let behind = 0
  while (behind < shorter - start && value.at(-1 - behind) === text.at(-1 - behind)) behind++
  const inserted = text.slice(start, text.length - behind)
  field.setSelectionRange(start, value.length - behind)
  document.execCommand?.(inserted ? 'insertText' : 'delete', false, inserted)
}

interface AmountField {
  input: Readonly<Ref<HTMLInputElement | null>>
  /** What stands in the field, apart from what an input method is still composing. */
  shown: Readonly<Ref<string>>
  format: Readonly<Ref<AmountFormat>>
  enter: (text: string) => void
  /** Several characters came at once and were no clear amount. */
  refuse: () => void
  /** A typed comma was read as the point, and may have been meant to part thousands. */
  explain: (amount: string) => void
}

/** Listeners that keep an amount in a field at every key, and the caret where it belongs. */
export function useAmountKeys({ input, shown, format, enter, refuse, explain }: AmountField) {
  let isWriting = false
  let foreseen: Entry | undefined
  /** What was typed since a comma, itself included. */
  let sinceComma = ''

  function carryOut(edit: Edit): Entry | undefined {
    const entry = editAmount(shown.value, edit, format.value)
    if (!entry && edit.inserted.length > 1) refuse()
    const typed = inOurSigns(edit.inserted)
    sinceComma = typed === ',' ? typed : typed && sinceComma + typed
    if (/^,\d{3}$/.test(sinceComma) && /^[1-9]\d{0,2}\./.test(shown.value)) explain(entry?.text ?? shown.value)
    return entry
  }

  function write(field: HTMLInputElement, { text, caret }: Entry): void {
    if (field.value !== text) field.value = text
    if (document.activeElement === field) field.setSelectionRange(caret, caret)
    if (shown.value !== text) enter(text)
  }

  /** What the browser would get wrong is done in its place, before the field shows it. */
  function beforeinput(event: Event): void {
    const field = input.value
    if (!field || isWriting || !event.cancelable) return
    const { selectionStart, selectionEnd, value } = field
    const edit = foreseeEdit(event as InputEvent, value, [selectionStart ?? value.length, selectionEnd ?? value.length])
    if (!edit) return
    foreseen = carryOut(edit)
    const ownWay = value.slice(0, edit.start) + edit.inserted + value.slice(edit.end)
    if (foreseen?.text === ownWay && foreseen.caret === edit.start + edit.inserted.length) return
    event.preventDefault()
    if (!foreseen) return
    isWriting = true
    if (foreseen.text !== value) typeText(field, foreseen.text)
    isWriting = false
    write(field, foreseen)
  }

  /** What the browser has done by itself. */
  function findEntry({ value, selectionEnd }: HTMLInputElement, { type, inputType = '' }: InputEvent) {
    const caret = selectionEnd ?? value.length
    if (foreseen?.text === value) return foreseen
    if (inputType.startsWith('history') && /^[\d,.]*$/.test(value)) return { text: reshape(value, format.value), caret }
    const isWhole = type === 'input' && !inputType
    const edit = isWhole ? { start: 0, end: shown.value.length, inserted: value } : findEdit(shown.value, value, caret)
    return carryOut(edit) ?? { text: shown.value, caret }
  }

  /** Some phones compose digits too. The form gets them at once, but the field is theirs until they have done. */
  function readComposed({ value, selectionEnd }: HTMLInputElement): void {
    const edit = findEdit(shown.value, value, selectionEnd ?? value.length)
    if (editAmount(shown.value, edit, format.value)?.text === value) enter(value)
  }

  /** Takes over keys, undone steps, the text of input methods and what the browser fills in. */
  function read(event: Event): void {
    const field = input.value
    if (!field || isWriting) return
    if ((event as InputEvent).isComposing) return readComposed(field)
    const entry = findEntry(field, event as InputEvent)
    foreseen = undefined
    write(field, entry)
  }

  const blur = () => enter(tidyEntry(shown.value, format.value))
  return { beforeinput, input: read, compositionend: read, blur }
}
