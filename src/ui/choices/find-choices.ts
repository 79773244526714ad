import type { Choice } from './ChoiceList.vue'

/** The choices that a search finds by any of their words; all of them while it is empty. */
export function findChoices<Value>(choices: Choice<Value>[], keyword: string): Choice<Value>[] {
  const wanted = keyword.toLowerCase()
  return choices.filter(({ value, label, hint, words }) =>
    [value, label, hint, words].join('\n').toLowerCase().includes(wanted),
  )
}
