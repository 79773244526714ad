/** The first-deposit reward: what it brings at the user's stage. */
export { default as StageRules } from './first-deposit/StageRules.vue'
