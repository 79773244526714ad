/*
 * Turns one page's fields and the form's entries into label and value rows for display, leaving
 * out fields whose `isShown` refuses the form.
 */
import { t } from '@/i18n'
import type { DetailLine } from '@/ui/rows/DetailRows.vue'
import type { Entries, Field } from '../fields/field'
import type { Step } from './steps/step'

function answerTo({ name, kind, options }: Field, form: Entries): string {
  const answer = form[name]
  if (!answer) return ''
  if (kind === 'either') return t(answer === 'yes' ? 'accountOpening.answerYes' : 'accountOpening.answerNo')
  if (kind === 'phone') return `${form.phoneDialCode} ${answer}`
  // An answer picked from a list reads as its option's label; without options or a match, the
  // entry itself is shown.
  return options?.(form)?.find(({ value }) => value === answer)?.label ?? answer
}

/** The answers on a page of the form, as the user reads them. */
export const answersOf = ({ fields }: Step, form: Entries): DetailLine[] =>
  fields
    .filter(({ isShown }) => !isShown || isShown(form))
    .map(field => ({ label: t(field.label), value: answerTo(field, form) }))
