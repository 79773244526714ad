import { computed, type InputHTMLAttributes, ref, type Ref, watch } from 'vue'
import { t } from '@/i18n'
import { cleanEntry, type EntryKind } from '@/lib/entries'

/** Where every character counts, a phone's keyboard mustn't turn "abc" into "Abc". */
const asTyped = { autocapitalize: 'none', autocorrect: 'off', autocomplete: 'off', spellcheck: false } as const
const asNamed = { autocapitalize: 'words', autocorrect: 'off', spellcheck: false } as const

/** The keyboard that each kind brings. */
export const keyboards: Record<EntryKind, InputHTMLAttributes> = {
  text: {},
  exact: asTyped,
  bank: asNamed,
  letters: asNamed,
  email: { ...asTyped, inputmode: 'email', autocomplete: 'email' },
  phone: { inputmode: 'tel', autocomplete: 'tel' },
  digits: { inputmode: 'numeric', autocomplete: 'off' },
  reference: { ...asTyped, autocapitalize: 'characters' },
  postCode: { ...asTyped, autocapitalize: 'characters', autocomplete: 'postal-code' },
  address: asTyped,
  secret: { autocapitalize: 'none', autocorrect: 'off', spellcheck: false },
}

export interface EntryManner {
  kind: EntryKind
  /** So many characters at most, counted in what the form gets. */
  maxlength?: number
  /** Takes what the field is about out of more, such as a code out of a link. */
  read?: (entry: string) => string
  /** How an entry stands there while nobody types, such as a card's number in groups. */
  write?: (entry: string) => string
}

/**
 * What somebody types stays on screen as it is until the field is left: no keyboard, caret or composed word is disturbed.
 * The form has the clean text all the while.
 */
export function useEntry(text: Ref<string>, manner: () => EntryManner) {
  const clean = (typed: string) => {
    const { kind, read = entry => entry } = manner()
    return read(cleanEntry(typed, kind))
  }
  const write = (entry: string) => manner().write?.(entry) ?? entry

  const typed = ref(write(text.value))
  const leave = () => (typed.value = write(text.value))
  watch(text, now => now !== clean(typed.value) && leave())

  const tooLong = computed(() => {
    const { maxlength = Infinity } = manner()
    return text.value.length > maxlength
      ? t('ui.tooLong', { most: maxlength, count: text.value.length - maxlength })
      : undefined
  })

  return {
    typed,
    tooLong,
    leave,
    enter(entry: string) {
      typed.value = entry
      text.value = clean(entry)
    },
  }
}
