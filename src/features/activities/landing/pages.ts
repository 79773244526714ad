/*
 * Registers the newcomer pages, which differ in their story but share one component. For each
 * route, tells wraps the import of a story in a loader; when the router calls it, story and
 * StoryPage arrive together and are joined into a component that needs no props. Registering a
 * route therefore loads no story.
 */
import { defineComponent, h } from 'vue'
import { definePages, type Page } from '@/router/pages'
import { number } from '@/router/parameters'
import type { Story } from '@/ui/story/story'

/** One page tells them all; its content comes with it. A story leads to other pages, so these must not depend on its type. */
const tells =
  (load: () => Promise<unknown>): Page['component'] =>
  async () => {
    // Both imports start at once, and if either fails the loader fails too. The cast is unchecked:
    // each story has to export a Story as its default, which its own satisfies ensures.
    const [{ default: story }, { default: StoryPage }] = await Promise.all([
      load() as Promise<{ default: Story }>,
      import('@/ui/story/StoryPage.vue'),
    ])
    // Shaped like an imported module, with the component under default. The outer function is the
    // setup, the inner one renders.
    return { default: defineComponent(() => () => h(StoryPage, { story })) }
  }

/**
 * Entries without a name can't be reached by name, only by path. Those with takes declare the
 * numeric parameter a link may carry: id for safe, cardId for the other two.
 */
export const pages = definePages([
  {
    path: 'pagesA/activity/quick-start/abroad',
    name: 'quickStartAbroad',
    title: '',
    component: tells(() => import('./stories/abroad')),
  },
  {
    path: 'pagesA/activity/quick-start/account',
    name: 'quickStartAccount',
    title: '',
    component: tells(() => import('./stories/account')),
  },
  {
    path: 'pagesA/activity/quick-start/bank',
    name: 'quickStartBank',
    title: '',
    component: tells(() => import('./stories/bank')),
  },
  {
    path: 'pagesA/activity/quick-start/coin-stock-fiat/coin-stock-fiat',
    name: 'quickStartCoinStockFiat',
    title: '',
    takes: { cardId: number },
    component: tells(() => import('./stories/coin-stock-fiat')),
  },
  {
    path: 'pagesA/activity/quick-start/crypto',
    name: 'quickStartCrypto',
    title: '',
    component: tells(() => import('./stories/crypto')),
  },
  {
    path: 'pagesA/activity/quick-start/rmb-deposit/rmb-deposit',
    name: 'quickStartRmbDeposit',
    title: '',
    component: tells(() => import('./stories/rmb-deposit')),
  },
  {
    path: 'pagesA/activity/quick-start/safe',
    name: 'quickStartSafe',
    title: '',
    takes: { id: number },
    component: tells(() => import('./stories/safe')),
  },
  {
    path: 'pagesA/activity/quick-start/usd-deposit/usd-deposit',
    name: 'quickStartUsdDeposit',
    title: '',
    component: tells(() => import('./stories/usd-deposit')),
  },
  {
    path: 'pagesA/activity/quick-start/tax-account/tax-account',
    title: '',
    takes: { cardId: number },
    component: tells(() => import('./stories/tax-account')),
  },
  { path: 'pagesA/activity/quick-start/stockFee', title: '', component: tells(() => import('./stories/stock-fee')) },
  {
    path: 'pagesA/activity/quick-start/crypto-contract/crypto-contract',
    title: '',
    component: tells(() => import('./stories/crypto-contract')),
  },
  {
    path: 'pagesA/activity/quick-start/crypto-contract1',
    title: '',
    component: tells(() => import('./stories/crypto-contract1')),
  },
])
