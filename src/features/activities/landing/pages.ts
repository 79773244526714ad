import type { Page } from '@/router/pages'
import type { landings } from './landings'

/** One page shows them all, each with its own content. */
const landing =
  (content: keyof typeof landings): Page['component'] =>
  async () => {
    const [{ defineComponent, h }, { default: LandingPage }] = await Promise.all([
      import('vue'),
      import('./LandingPage.vue'),
    ])
    return { default: defineComponent(() => () => h(LandingPage, { name: content })) }
  }

export const pages: Page[] = [
  { path: 'pagesA/activity/quick-start/abroad', name: 'quickStartAbroad', title: '', component: landing('abroad') },
  { path: 'pagesA/activity/quick-start/account', name: 'quickStartAccount', title: '', component: landing('account') },
  { path: 'pagesA/activity/quick-start/bank', name: 'quickStartBank', title: '', component: landing('bank') },
  {
    path: 'pagesA/activity/quick-start/coin-stock-fiat/coin-stock-fiat',
    name: 'quickStartCoinStockFiat',
    title: '',
    component: landing('coinStockFiat'),
  },
  { path: 'pagesA/activity/quick-start/crypto', name: 'quickStartCrypto', title: '', component: landing('crypto') },
  {
    path: 'pagesA/activity/quick-start/rmb-deposit/rmb-deposit',
    name: 'quickStartRmbDeposit',
    title: '',
    component: landing('rmbDeposit'),
  },
  { path: 'pagesA/activity/quick-start/safe', name: 'quickStartSafe', title: '', component: landing('safe') },
  {
    path: 'pagesA/activity/quick-start/usd-deposit/usd-deposit',
    name: 'quickStartUsdDeposit',
    title: '',
    component: landing('usdDeposit'),
  },
  { path: 'pagesA/activity/quick-start/tax-account/tax-account', title: '', component: landing('taxAccount') },
  { path: 'pagesA/activity/quick-start/stockFee', title: '', component: landing('stockFee') },
  {
    path: 'pagesA/activity/quick-start/crypto-contract/crypto-contract',
    title: '',
    component: landing('cryptoContract'),
  },
  { path: 'pagesA/activity/quick-start/crypto-contract1', title: '', component: landing('cryptoContract1') },
]
