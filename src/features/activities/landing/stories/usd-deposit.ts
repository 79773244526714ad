/*
 * Describes a two-step landing page as plain data, with no logic of its own. The first step
 * explains itself in a numbered list and card previews and ends in a button to the card goal. The
 * second offers two methods one after the other, each closed by its own button: the deposit goal
 * first, then the bank goal with its fees.
 */
import IconBank from '~icons/ph/bank'
import IconCoins from '~icons/ph/coins'
import IconCreditCard from '~icons/ph/credit-card'
import { goals } from '../goals'
import BankFees from '../BankFees.vue'
import CardPreviews from '../CardPreviews.vue'
import SameNetwork from '../SameNetwork.vue'
import type { Story } from '@/ui/story/story'

/**
 * `satisfies` checks the object against Story without widening it, so a misspelled field fails the
 * type check while the export keeps its own exact shape.
 */
export default {
  title: 'activity.quickStartUsdDeposit.mainTitle',
  blocks: [
    {
      box: [
        { heading: 'activity.quickStartUsdDeposit.step1Title', step: 1 },
        { text: ['activity.quickStartUsdDeposit.step1Highlight'], look: 'accent' },
        {
          list: [
            'activity.quickStartUsdDeposit.step1List1',
            'activity.quickStartUsdDeposit.step1List2',
            'activity.quickStartUsdDeposit.step1List3',
          ],
          mark: 'number',
        },
        { part: CardPreviews },
        { action: { text: 'activity.quickStartUsdDeposit.step1Cta', picture: IconCreditCard, go: goals.card } },
      ],
    },
    {
      box: [
        { heading: 'activity.quickStartUsdDeposit.step2Title', step: 2 },
        {
          text: ['activity.quickStartUsdDeposit.method1Title', 'activity.quickStartUsdDeposit.method1Subtitle'],
          look: 'strong',
        },
        { part: SameNetwork },
        { action: { text: 'activity.quickStartUsdDeposit.method1Cta', picture: IconCoins, go: goals.deposit } },
        { text: ['activity.quickStartUsdDeposit.method2Title'], look: 'strong' },
        { text: ['activity.quickStartUsdDeposit.method2Desc1', 'activity.quickStartUsdDeposit.method2Desc2'] },
        {
          part: BankFees,
          with: {
            opening: ['activity.quickStartUsdDeposit.method2Fee1'],
            year: 'activity.quickStartUsdDeposit.method2Fee2',
          },
        },
        { text: ['activity.quickStartUsdDeposit.method2Desc3'] },
        { action: { text: 'activity.quickStartUsdDeposit.method2Cta', picture: IconBank, go: goals.bank } },
      ],
    },
  ],
} satisfies Story
