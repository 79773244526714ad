export { default as QuoteStrip } from './board/quotes/QuoteStrip.vue'
