import { t, type TextKey } from '@/i18n'
import type { EntryKind } from '@/lib/entries'
import type { Choice } from '@/ui/choices/ChoiceList.vue'
import { findTextProblem } from './checks'

/** What the user has entered, by the names of the fields. Dates are written as 1990-03-07. */
export type Entries = Record<string, string>

/** A line of a form. Its texts are given by their keys. */
export interface Field<Form extends Entries = Entries> {
  name: keyof Form & string
  label: TextKey
  placeholder?: TextKey
  /** What is said while nothing stands there; without it the field may stay empty. */
  missing?: TextKey
  /**
   * `long` a few sentences, `phone` a number with its dial code, `share` a percentage, `birth` a typed date, `day` one
   * from the calendar, `either` a question answered with "yes" or "no".
   */
  kind?: 'text' | 'long' | 'phone' | 'share' | 'birth' | 'day' | 'either'
  /** What is typed; the bank's own letters and marks where nothing is said. */
  entry?: EntryKind
  /** Characters that the bank keeps of it. */
  limit?: number
  /** In place of the check for characters and length: what is wrong with an entry, in words. */
  check?: (entry: string, form: Form) => string | undefined
  /** What there is to choose from; while that is nothing, the entry is typed. */
  options?: (form: Form) => Choice<string>[] | undefined
  /** Fields that a new choice here makes void. */
  empties?: (keyof Form & string)[]
  isShown?: (form: Form) => boolean
}

/** What is wrong with a field that was filled in; an empty one is looked at when the form is to be sent. */
export function findEntryProblem<Form extends Entries>(field: Field<Form>, form: Form): string | undefined {
  const entry = form[field.name] ?? ''
  if (!entry || field.options?.(form)) return undefined
  return field.check ? field.check(entry, form) : findTextProblem(entry, field.limit)
}

/** Something that isn't offered is no answer, such as a state of another country. */
export function isMissing<Form extends Entries>({ name, options }: Field<Form>, form: Form): boolean {
  const entry = form[name] ?? ''
  const offered = options?.(form)
  return !entry || Boolean(offered && !offered.some(({ value }) => value === entry))
}

/** What keeps a form with this field from being sent. */
export const findProblem = <Form extends Entries>(field: Field<Form>, form: Form): string | undefined =>
  field.missing && isMissing(field, form) ? t(field.missing) : findEntryProblem(field, form)
