import type { Page } from '@/router/pages'
import type { landings } from './landings'

/** One page shows them all, each with its own content. */
const landing = (path: string, content: keyof typeof landings, name?: string): Page => ({
  path: `pagesA/activity/quick-start/${path}`,
  ...(name && { name }),
  title: '',
  component: async () => {
    const [{ defineComponent, h }, { default: LandingPage }] = await Promise.all([
      import('vue'),
      import('./LandingPage.vue'),
    ])
    return { default: defineComponent(() => () => h(LandingPage, { name: content })) }
  },
})

export const pages: Page[] = [
  landing('abroad', 'abroad', 'quickStartAbroad'),
  landing('account', 'account', 'quickStartAccount'),
  landing('bank', 'bank', 'quickStartBank'),
  landing('coin-stock-fiat/coin-stock-fiat', 'coinStockFiat', 'quickStartCoinStockFiat'),
  landing('crypto', 'crypto', 'quickStartCrypto'),
  landing('rmb-deposit/rmb-deposit', 'rmbDeposit', 'quickStartRmbDeposit'),
  landing('safe', 'safe', 'quickStartSafe'),
  landing('usd-deposit/usd-deposit', 'usdDeposit', 'quickStartUsdDeposit'),
  landing('tax-account/tax-account', 'taxAccount'),
  landing('stockFee', 'stockFee'),
  landing('crypto-contract/crypto-contract', 'cryptoContract'),
  landing('crypto-contract1', 'cryptoContract1'),
]
