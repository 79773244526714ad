/*
 * Offers the same lazily imported component both as a page and as an embedded tab.
 */
import { definePages } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

const load = () => import('./ExchangeTab.vue')

export const pages = definePages([{ path: 'pages/project/currencyExchange/exchange-home', component: load }])

export const tab: TabScreen = { load, props: { embedded: true } }
