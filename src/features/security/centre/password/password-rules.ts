import type { TextKey } from '@/i18n'
import type { Rule } from '@/ui/rows/RuleList.vue'

/** What a new login password has to contain. */
export const passwordRules = (password: string): Rule[] => [
  { text: 'passwordUpdata.ruleLength', isMet: password.length >= 8 && password.length <= 20 },
  { text: 'passwordUpdata.ruleNumber', isMet: /\d/.test(password) },
  { text: 'passwordUpdata.ruleUppercase', isMet: /[a-z]/i.test(password) },
]

/** The key of what keeps the two entries from being sent. */
export function findPasswordProblem(password: string, repeated: string): TextKey | undefined {
  if (!password || !repeated) return 'passwordUpdata.inputAll'
  if (password !== repeated) return 'passwordUpdata.notSame'
  return passwordRules(password).every(({ isMet }) => isMet) ? undefined : 'passwordUpdata.notRule'
}
