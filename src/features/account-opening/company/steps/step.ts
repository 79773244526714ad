import type { TextKey } from '@/i18n'
import { drafts } from '../../fields/draft'
import { type Entries, type Field, findProblem } from '../../fields/field'

/** A page of the company's form. */
export interface Step {
  /** Its route. */
  page: `companyAccountOpen${'' | 2 | 3 | 4 | 5}`
  /** Under which the phone keeps the answers. */
  draft: string
  title: TextKey
  fields: Field[]
  /** What stands there before anything is entered. */
  begins?: Entries
}

export const emptyForm = ({ fields, begins }: Pick<Step, 'fields' | 'begins'>): Entries => ({
  ...Object.fromEntries(fields.map(({ name }) => [name, ''])),
  ...begins,
})

/** What was entered so far. */
export const readForm = (step: Step): Entries => Object.assign(emptyForm(step), drafts.read(step.draft))

export const isComplete = ({ fields }: Step, form: Entries): boolean =>
  fields.every(field => (field.isShown && !field.isShown(form)) || !findProblem(field, form))
