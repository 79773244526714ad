/*
 * Describes the bank page as data for the shared story page. Most blocks are plain content, but
 * the lead and the fees are Vue components of this feature, placed among the others through part.
 * The closing button switches to the bank tab, or to the login for somebody signed out.
 */
import IconBank from '~icons/ph/bank'
import IconChartLineUp from '~icons/ph/chart-line-up'
import IconCreditCard from '~icons/ph/credit-card'
import IconCurrencyDollar from '~icons/ph/currency-dollar'
import IconCurrencyEur from '~icons/ph/currency-eur'
import IconCurrencyGbp from '~icons/ph/currency-gbp'
import IconDownloadSimple from '~icons/ph/download-simple'
import IconPaperPlaneTilt from '~icons/ph/paper-plane-tilt'
import { goals } from '../goals'
import BankFees from '../BankFees.vue'
import BankLead from '../BankLead.vue'
import type { Story } from '@/ui/story/story'

/**
 * What stands under with is meant for the component named beside it, so its fields must fit
 * BankFees: opening is a pair of label and value, year a label alone.
 */
export default {
  title: 'activity.quickStartBank.mainTitle',
  blocks: [
    { part: BankLead },
    {
      drawing: IconCreditCard,
      around: [{ picture: IconCurrencyDollar }, { picture: IconCurrencyEur }, { picture: IconCurrencyGbp }],
    },
    {
      box: [
        { heading: 'activity.quickStartBank.feature1Title', picture: IconDownloadSimple },
        { text: ['activity.quickStartBank.feature1Desc'] },
        { heading: 'activity.quickStartBank.feature2Title', picture: IconPaperPlaneTilt },
        { text: ['activity.quickStartBank.feature2Desc'] },
        { heading: 'activity.quickStartBank.feature3Title', picture: IconChartLineUp },
        { text: ['activity.quickStartBank.feature3Desc'] },
      ],
    },
    {
      part: BankFees,
      with: {
        opening: ['activity.quickStartBank.feeOpenLabel', 'activity.quickStartBank.feeOpenValue'],
        year: 'activity.quickStartBank.feeYearLabel',
      },
    },
    { text: ['activity.quickStartBank.footerText'], look: 'small' },
  ],
  actions: [{ text: 'activity.quickStartBank.ctaOpen', picture: IconBank, go: goals.bank }],
} satisfies Story
