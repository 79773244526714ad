import { reactive } from 'vue'
import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { validateEmail } from '@/lib/texts'

/** What is wrong with a form, by the field that shows it; "form" is about the whole. */
export type ProblemField = 'email' | 'code' | 'password' | 'form'

/** Which field a refusal is about, by the platform's code. */
export type RefusalFields = Partial<Record<number, ProblemField>>

export function useProblems() {
  const texts = reactive<Partial<Record<ProblemField, string>>>({})
  /** Counts up with every problem, also with the same one again: `v-shake` follows it. */
  const shakes = reactive<Record<ProblemField, number>>({ email: 0, code: 0, password: 0, form: 0 })

  function raise(field: ProblemField, text: string): void {
    texts[field] = text
    if (field === 'form') return
    shakes[field]++
    vibrateMedium()
  }

  return {
    texts,
    shakes,
    raise,
    clear: (...fields: ProblemField[]) => fields.forEach(field => delete texts[field]),
    /** Shows the platform's refusal at the field that it is about, else as a toast. */
    showRefusal({ code, msg }: ApiResponse, fields: RefusalFields): void {
      const field = fields[Number(code)]
      if (field) raise(field, msg)
      else showToast(msg, { duration: 3000 })
    },
  }
}

export type Problems = ReturnType<typeof useProblems>

/** What keeps an address from being sent, in words for its field. */
export function findEmailProblem(email: string): string | undefined {
  if (!email) return t('ct.enterEmailAddress')
  return validateEmail(email) ? undefined : t('ct.invalidEmailFormat')
}
