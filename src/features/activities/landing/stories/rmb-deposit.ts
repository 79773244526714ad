import IconBank from '~icons/ph/bank'
import IconCoins from '~icons/ph/coins'
import IconUsersThree from '~icons/ph/users-three'
import { firms } from '@/ui/story/firms'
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
        { text: ['activity.step1'], look: 'small' },
        { heading: 'activity.quickStartRmbDeposit.step1Title' },
        { text: ['activity.quickStartRmbDeposit.step1Desc'] },
        { firms: [firms.bank] },
      ],
      look: 'card',
    },
    {
      box: [
        { text: ['activity.step2'], look: 'small' },
        { heading: 'activity.quickStartRmbDeposit.step2Title' },
        { text: ['activity.quickStartRmbDeposit.step2Desc1', 'activity.quickStartRmbDeposit.step2Desc2'] },
        {
          part: BankFees,
          with: {
            opening: ['activity.quickStartRmbDeposit.step2Fee1'],
            year: ['activity.quickStartRmbDeposit.step2Fee2'],
          },
        },
        { text: ['activity.quickStartRmbDeposit.step2Desc3'] },
        { action: { text: 'activity.quickStartRmbDeposit.step2Cta', picture: IconBank, go: goals.bank } },
      ],
      look: 'card',
    },
    {
      box: [
        { text: ['activity.step3'], look: 'small' },
        { heading: 'activity.quickStartRmbDeposit.step3Title' },
        { text: ['activity.quickStartRmbDeposit.method1Title'], look: 'strong' },
        { text: ['activity.quickStartRmbDeposit.method1Desc1', 'activity.quickStartRmbDeposit.method1Desc2'] },
        { part: SwiftExample },
        { text: ['activity.quickStartRmbDeposit.method2Title'], look: 'strong' },
        { text: ['activity.quickStartRmbDeposit.method2Desc1', 'activity.quickStartRmbDeposit.method2Desc2'] },
        { action: { text: 'activity.quickStartRmbDeposit.method2Cta', picture: IconCoins, go: goals.deposit } },
        { action: { text: 'activity.quickStartRmbDeposit.method2Link', look: 'plain', go: goals.service } },
      ],
      look: 'card',
    },
    { text: ['activity.quickStartRmbDeposit.dividerText'], look: 'accent' },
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
      look: 'card',
    },
  ],
} satisfies Story
