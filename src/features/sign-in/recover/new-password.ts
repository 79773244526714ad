import type { Rule } from '@/ui/rows/RuleList.vue'

/** What a new login password has to contain; other characters are welcome too. */
export const checkNewPassword = (password: string): Rule[] => [
  { text: 'nt.passwordRequirementLength', isMet: password.length >= 8 && password.length <= 12 },
  { text: 'nt.passwordRequirementNumber', isMet: /\d/.test(password) },
  { text: 'nt.passwordRequirementLetter', isMet: /[a-z]/i.test(password) },
]
