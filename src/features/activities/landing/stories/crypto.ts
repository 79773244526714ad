import IconArrowsLeftRight from '~icons/ph/arrows-left-right'
import IconChartLineUp from '~icons/ph/chart-line-up'
import IconCheckCircle from '~icons/ph/check-circle'
import IconCurrencyBtc from '~icons/ph/currency-btc'
import IconCurrencyDollar from '~icons/ph/currency-dollar'
import IconDeviceMobile from '~icons/ph/device-mobile'
import { firms } from '@/ui/story/firms'
import { goals } from '../goals'
import MarketsOfCurrencies from '../MarketsOfCurrencies.vue'
import NoCoinsYet from '../NoCoinsYet.vue'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartCrypto.mainTitle',
  lead: [
    'activity.quickStartCrypto.subtitle',
    'activity.quickStartCrypto.tagline',
    'activity.quickStartCrypto.assetsList',
  ],
  blocks: [
    {
      box: [
        { text: ['activity.quickStartCrypto.featureText1'], look: 'strong' },
        { part: MarketsOfCurrencies },
        { heading: 'activity.quickStartCrypto.swapTitle', picture: IconArrowsLeftRight },
        { text: ['activity.quickStartCrypto.swapSubtitle'], look: 'accent' },
        { text: ['activity.quickStartCrypto.swapDescription'] },
        {
          drawing: IconDeviceMobile,
          around: [{ picture: IconCurrencyBtc }, { picture: IconCurrencyDollar }, { picture: IconChartLineUp }],
        },
        { heading: 'activity.quickStartCrypto.footerTitle' },
        {
          list: [
            'activity.quickStartCrypto.b2c2Item1',
            'activity.quickStartCrypto.b2c2Item2',
            'activity.quickStartCrypto.b2c2Item3',
            'activity.quickStartCrypto.b2c2Item4',
          ],
        },
        { marks: [firms.liquidity] },
      ],
    },
    { heading: 'activity.quickStartCrypto.alreadyHaveAssets', picture: IconCheckCircle },
    { action: { text: 'activity.quickStartCrypto.flashSwapButton', look: 'brand', go: goals.swap } },
    { part: NoCoinsYet },
  ],
} satisfies Story
