/** The first-deposit reward: what it brings at the user's stage, and the whole document. */
export { default as StageRules } from './first-deposit/StageRules.vue'
export { default as FrulesPopup } from './first-deposit/FrulesPopup.vue'
export { default as RulesPopup } from './first-deposit/RulesPopup.vue'
