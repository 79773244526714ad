export { completeSignIn } from './complete-sign-in'
export type { PasswordRule } from './recover/new-password'
export { default as RuleList } from './recover/RuleList.vue'
