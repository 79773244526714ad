import { computed, reactive } from 'vue'
import { type Entries, type Field, findEntryProblem, findProblem } from './field'

/**
 * A form from a list of fields, in the order in which they stand: `FormFields` shows it.
 * A typed entry is judged when its field is left, everything when `isSound` is asked.
 */
export function useFields<Form extends Entries>(form: Form, fields: Field<Form>[]) {
  const problems = reactive<Record<string, string | undefined>>({})
  const shown = computed(() => fields.filter(({ isShown }) => !isShown || isShown(form)))

  const judge = (field: Field<Form>) => (problems[field.name] = findEntryProblem(field, form))

  /** A choice may leave others without a meaning. */
  function choose({ name, empties = [] }: Field<Form>): void {
    for (const changed of [name, ...empties]) problems[changed] = undefined
    for (const other of empties) Reflect.set(form, other, '')
  }

  /** Marks the first field that keeps the form from being sent, and no other. */
  function isSound(): boolean {
    for (const name of Object.keys(problems)) problems[name] = undefined
    for (const field of shown.value) {
      const problem = findProblem(field, form)
      if (!problem) continue
      problems[field.name] = problem
      return false
    }
    return true
  }

  return { form, shown, problems, judge, choose, isSound }
}

export type FieldsOf<Form extends Entries> = ReturnType<typeof useFields<Form>>
