/** The market of the app's users among themselves, as the buy page shows it. */
export { default as MarketPanel } from './market/MarketPanel.vue'
export { default as P2pTabs } from './P2pTabs.vue'
