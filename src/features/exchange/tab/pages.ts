import type { Page } from '@/router/pages'

export const pages: Page[] = [{ path: 'pages/project/currencyExchange/exchange-home' }]
