import IconArrows from '~icons/ph/arrows-left-right'
import IconBank from '~icons/ph/bank'
import IconCoins from '~icons/ph/coins'
import IconDollar from '~icons/ph/currency-dollar'
import IconUsersThree from '~icons/ph/users-three'
import IconYuan from '~icons/ph/currency-cny'
import { goals } from '../goals'
import BankFees from '../BankFees.vue'
import SwiftExample from '../SwiftExample.vue'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartRmbDeposit.mainTitle',
  lead: ['activity.quickStartRmbDeposit.subtitle'],
  blocks: [
    {
      box: [
        { heading: 'activity.quickStartRmbDeposit.step1Title', step: 1 },
        { text: ['activity.quickStartRmbDeposit.step1Desc'] },
        { drawing: IconBank, around: [{ picture: IconYuan }, { picture: IconArrows }, { picture: IconDollar }] },
      ],
    },
    {
      box: [
        { heading: 'activity.quickStartRmbDeposit.step2Title', step: 2 },
        { text: ['activity.quickStartRmbDeposit.step2Desc1', 'activity.quickStartRmbDeposit.step2Desc2'] },
        {
          part: BankFees,
          with: {
            opening: ['activity.quickStartRmbDeposit.step2Fee1'],
            year: 'activity.quickStartRmbDeposit.step2Fee2',
          },
        },
        { text: ['activity.quickStartRmbDeposit.step2Desc3'] },
        { action: { text: 'activity.quickStartRmbDeposit.step2Cta', picture: IconBank, go: goals.bank } },
      ],
    },
    {
      box: [
        { heading: 'activity.quickStartRmbDeposit.step3Title', step: 3 },
        { text: ['activity.quickStartRmbDeposit.method1Title'], look: 'strong' },
        { text: ['activity.quickStartRmbDeposit.method1Desc1', 'activity.quickStartRmbDeposit.method1Desc2'] },
        { part: SwiftExample },
        { text: ['activity.quickStartRmbDeposit.method2Title'], look: 'strong' },
        { text: ['activity.quickStartRmbDeposit.method2Desc1', 'activity.quickStartRmbDeposit.method2Desc2'] },
        { action: { text: 'activity.quickStartRmbDeposit.method2Cta', picture: IconCoins, go: goals.deposit } },
        { action: { text: 'activity.quickStartRmbDeposit.method2Link', look: 'text', go: goals.service } },
      ],
    },
    { divider: 'activity.quickStartRmbDeposit.dividerText' },
    {
      box: [
        { heading: 'activity.quickStartRmbDeposit.cryptoTitle' },
        { text: ['activity.quickStartRmbDeposit.cryptoDesc1'] },
        {
          action: {
            text: 'activity.quickStartRmbDeposit.cryptoCta',
            hint: 'activity.quickStartRmbDeposit.cryptoCtaHint',
            go: goals.deposit,
          },
        },
        { text: ['activity.quickStartRmbDeposit.cryptoDesc2'] },
        { action: { text: 'activity.quickStartRmbDeposit.cryptoC2cCta', picture: IconUsersThree, go: goals.p2p } },
      ],
    },
  ],
} satisfies Story
