import type { Page } from '@/router/pages'
import type { TabScreen } from '@/router/tabs'

export const pages: Page[] = [{ path: 'pages/project/currencyExchange/exchange-home' }]

export const tab: TabScreen = { load: () => import('./ExchangeTab.vue') }
