import IconReceipt from '~icons/ph/receipt'
import IconRocketLaunch from '~icons/ph/rocket-launch'
import IconWallet from '~icons/ph/wallet'
import { goals, isVerified, loadVerification } from '../goals'
import type { Story } from '@/ui/story/story'

export default {
  title: ['quickStart.stockFee.titleLine1', 'quickStart.stockFee.titleLine2'],
  blocks: [
    {
      box: [
        { heading: 'quickStart.stockFee.feature1Title', picture: IconWallet },
        {
          list: [
            'quickStart.stockFee.feature1Item1',
            'quickStart.stockFee.feature1Item2',
            'quickStart.stockFee.feature1Item3',
            'quickStart.stockFee.feature1Item4',
          ],
        },
        { heading: 'quickStart.stockFee.feature2Title', picture: IconReceipt },
        {
          list: [
            'quickStart.stockFee.feature2Item1',
            'quickStart.stockFee.feature2Item2',
            'quickStart.stockFee.feature2Item3',
            'quickStart.stockFee.feature2Item4',
            'quickStart.stockFee.feature2Item5',
          ],
        },
        { action: { text: 'quickStart.stockFee.viewFee', go: goals.stockFees } },
        { action: { text: 'quickStart.stockFee.viewAgent', go: goals.agent } },
        { heading: 'quickStart.stockFee.feature3Title', picture: IconRocketLaunch },
        {
          list: [
            'quickStart.stockFee.feature3Item1',
            'quickStart.stockFee.feature3Item2',
            'quickStart.stockFee.feature3Item3',
            'quickStart.stockFee.feature3Item4',
            'quickStart.stockFee.feature3Item5',
          ],
        },
      ],
    },
  ],
  actions: [
    {
      text: () => (isVerified() ? 'quickStart.stockFee.openTrade' : 'quickStart.stockFee.openAccount'),
      go: goals.verified,
    },
  ],
  refresh: loadVerification,
} satisfies Story
