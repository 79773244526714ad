/** The ways to bring money in or take it out, as a sheet. */
export { default as MenuPopup } from './menu/MenuPopup.vue'
export { coinOffers, currencyOffers } from './menu/methods'
/** What the contract account is at work for: open positions, and orders whose margin is set aside. */
export { default as ContractLists } from './accounts/ContractLists.vue'
/** What narrows a list of records. */
export { default as RecordFilters } from './records/RecordFilters.vue'
export { dayStart, type RecordFilter } from './records/filter'
