import { reactive } from 'vue'
import type { ApiResponse } from '@/api'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { validateEmail } from '@/lib/texts'
import { refusalText, showRefusal } from './refusal'

/** Which field a refusal is about, by the platform's code; "form" is about the whole. */
export type RefusalFields<Field extends string> = Partial<Record<number, Field | 'form'>>

/** What is wrong with a form, by the field that shows it: `useProblems<'amount' | 'address'>()`. */
export function useProblems<Field extends string>() {
  const texts: Partial<Record<Field | 'form', string>> = reactive({})
  /** Counts up with every problem, also with the same one again: `v-shake` follows it. */
  const shakes: Partial<Record<Field | 'form', number>> = reactive({})

  function raise(field: Field | 'form', text: string): void {
    texts[field] = text
    if (field === 'form') return
    shakes[field] = (shakes[field] ?? 0) + 1
    vibrateMedium()
  }

  return {
    texts,
    shakes,
    raise,
    clear: (...fields: (Field | 'form')[]) => fields.forEach(field => delete texts[field]),
    /** Shows the platform's refusal at the field that it is about, else as a toast. */
    showRefusal(refusal: ApiResponse, fields: RefusalFields<Field>): void {
      const field = fields[Number(refusal.code)]
      if (field) raise(field, refusalText(refusal))
      else showRefusal(refusal)
    },
  }
}

export type Problems<Field extends string> = ReturnType<typeof useProblems<Field>>

/** What keeps an address from being sent, in words for its field. */
export function findEmailProblem(email: string): string | undefined {
  if (!email) return t('ct.enterEmailAddress')
  return validateEmail(email) ? undefined : t('ct.invalidEmailFormat')
}
