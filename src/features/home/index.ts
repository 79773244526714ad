/** Prices beside a balance: share indexes or the best known coins. */
export { default as QuoteStrip } from './board/quotes/QuoteStrip.vue'
/** Chooses the currency in which the user reads prices; stands beside a total. */
export { default as WalletCurrency } from './WalletCurrency.vue'
/** The first-deposit reward: what it brings at the user's stage, and the whole document. */
export { default as FrulesPopup } from './rules/FrulesPopup.vue'
export { default as RulesPopup } from './rules/RulesPopup.vue'
