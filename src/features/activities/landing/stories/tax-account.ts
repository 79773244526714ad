import IconArrowsLeftRight from '~icons/ph/arrows-left-right'
import IconChartPie from '~icons/ph/chart-pie'
import IconFiles from '~icons/ph/files'
import IconHourglass from '~icons/ph/hourglass'
import IconLifebuoy from '~icons/ph/lifebuoy'
import IconLightning from '~icons/ph/lightning'
import IconPushPin from '~icons/ph/push-pin'
import IconXCircle from '~icons/ph/x-circle'
import { firms } from '@/ui/story/firms'
import { assets } from '../drawings'
import { goals } from '../goals'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartTaxAccount.mainTitle',
  lead: ['activity.quickStartTaxAccount.subtitle'],
  opens: { part: 0, option: 'cardId' },
  parts: [
    {
      title: 'activity.quickStartTaxAccount.card1Title',
      blocks: [
        {
          text: [
            'activity.quickStartTaxAccount.card1Desc1',
            'activity.quickStartTaxAccount.card1Desc2',
            'activity.quickStartTaxAccount.card1Desc3',
          ],
        },
        { notice: 'activity.quickStartTaxAccount.card1Highlight', text: [], picture: IconPushPin },
        { drawing: IconFiles },
        { list: ['activity.quickStartTaxAccount.card1Feature1', 'activity.quickStartTaxAccount.card1Feature2'] },
        {
          list: [
            'activity.quickStartTaxAccount.card1FeatureInline1',
            'activity.quickStartTaxAccount.card1FeatureInline2',
            'activity.quickStartTaxAccount.card1FeatureInline3',
            'activity.quickStartTaxAccount.card1FeatureInline4',
          ],
          mark: 'tick',
        },
        { heading: 'activity.quickStartTaxAccount.card1StageTitle', picture: IconHourglass },
        {
          list: ['activity.quickStartTaxAccount.card1StageItem1', 'activity.quickStartTaxAccount.card1StageItem2'],
          mark: 'number',
        },
        { text: ['activity.quickStartTaxAccount.card1Desc4', 'activity.quickStartTaxAccount.card1Desc5'] },
        {
          box: [
            { heading: 'activity.quickStartTaxAccount.card1SupportTitle', picture: IconLifebuoy },
            {
              list: [
                'activity.quickStartTaxAccount.card1SupportItem1',
                'activity.quickStartTaxAccount.card1SupportItem2',
                'activity.quickStartTaxAccount.card1SupportItem3',
              ],
            },
          ],
        },
        { action: { text: 'activity.quickStartTaxAccount.card1Cta', go: goals.usStocks } },
      ],
    },
    {
      title: 'activity.quickStartTaxAccount.card2Title',
      blocks: [
        {
          text: [
            'activity.quickStartTaxAccount.card2Desc1',
            'activity.quickStartTaxAccount.card2Desc2',
            'activity.quickStartTaxAccount.card2Desc3',
          ],
        },
        { heading: 'activity.quickStartTaxAccount.card2SectionTitle' },
        {
          text: ['activity.quickStartTaxAccount.card2SectionSubtitle', 'activity.quickStartTaxAccount.card2Desc4'],
          look: 'strong',
        },
        { drawing: IconChartPie, around: assets },
        { text: ['activity.quickStartTaxAccount.card2SectionTitle2'], look: 'strong' },
        {
          list: [
            'activity.quickStartTaxAccount.card2Feature1',
            'activity.quickStartTaxAccount.card2Feature2',
            'activity.quickStartTaxAccount.card2Feature3',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card2SectionTitle3'], look: 'accent' },
        { text: ['activity.quickStartTaxAccount.card2SectionSubtitle2'] },
        {
          list: [
            'activity.quickStartTaxAccount.card2ModeItem1',
            'activity.quickStartTaxAccount.card2ModeItem2',
            'activity.quickStartTaxAccount.card2ModeItem3',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card2Desc5'] },
        {
          compare: [
            [
              'activity.quickStartTaxAccount.card2CompareLeftHeader',
              'activity.quickStartTaxAccount.card2CompareRightHeader',
            ],
            ['activity.quickStartTaxAccount.card2CompareLeft1', 'activity.quickStartTaxAccount.card2CompareRight1'],
            ['activity.quickStartTaxAccount.card2CompareLeft2', 'activity.quickStartTaxAccount.card2CompareRight2'],
            ['activity.quickStartTaxAccount.card2CompareLeft3', 'activity.quickStartTaxAccount.card2CompareRight3'],
          ],
        },
        { action: { text: 'activity.quickStartTaxAccount.card2Cta', go: goals.home } },
      ],
    },
    {
      title: 'activity.quickStartTaxAccount.card3Title',
      blocks: [
        { drawing: IconArrowsLeftRight },
        { text: ['activity.quickStartTaxAccount.card3Desc1'] },
        { heading: 'activity.quickStartTaxAccount.card3SectionTitle' },
        {
          list: [
            'activity.quickStartTaxAccount.card3Problem1',
            'activity.quickStartTaxAccount.card3Problem2',
            'activity.quickStartTaxAccount.card3Problem3',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card3Highlight'], look: 'accent' },
        {
          compare: [
            [
              'activity.quickStartTaxAccount.card3CompareLeftHeader',
              'activity.quickStartTaxAccount.card3CompareRightHeader',
            ],
            ['activity.quickStartTaxAccount.card3CompareLeft1', 'activity.quickStartTaxAccount.card3CompareRight1'],
            ['activity.quickStartTaxAccount.card3CompareLeft2', 'activity.quickStartTaxAccount.card3CompareRight2'],
            ['activity.quickStartTaxAccount.card3CompareLeft3', 'activity.quickStartTaxAccount.card3CompareRight3'],
          ],
        },
        { heading: 'activity.quickStartTaxAccount.card3SectionTitle2' },
        {
          list: [
            'activity.quickStartTaxAccount.card3Feature1',
            'activity.quickStartTaxAccount.card3Feature2',
            'activity.quickStartTaxAccount.card3Feature3',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card3SectionTitle3'], look: 'accent' },
        {
          box: [
            {
              list: [
                'activity.quickStartTaxAccount.card3B2c2Item1',
                'activity.quickStartTaxAccount.card3B2c2Item2',
                'activity.quickStartTaxAccount.card3B2c2Item3',
                'activity.quickStartTaxAccount.card3B2c2Item4',
              ],
            },
            { marks: [firms.liquidity] },
          ],
        },
      ],
    },
    {
      title: 'activity.quickStartTaxAccount.card4Title',
      blocks: [
        {
          box: [
            { heading: 'activity.quickStartTaxAccount.card4HeaderTitle', picture: IconXCircle },
            {
              list: [
                'activity.quickStartTaxAccount.card4Problem1',
                'activity.quickStartTaxAccount.card4Problem2',
                'activity.quickStartTaxAccount.card4Problem3',
                'activity.quickStartTaxAccount.card4Problem4',
                'activity.quickStartTaxAccount.card4Problem5',
              ],
              mark: 'cross',
            },
          ],
        },
        { heading: 'activity.quickStartTaxAccount.card4SectionTitle' },
        { text: ['activity.quickStartTaxAccount.card4Desc1'] },
        {
          list: [
            'activity.quickStartTaxAccount.card4Problem6',
            'activity.quickStartTaxAccount.card4Problem7',
            'activity.quickStartTaxAccount.card4Problem8',
          ],
          mark: 'cross',
        },
        { heading: 'activity.quickStartTaxAccount.card4SectionTitle2' },
        { text: ['activity.quickStartTaxAccount.card4Desc2'] },
        {
          list: [
            'activity.quickStartTaxAccount.card4Feature1',
            'activity.quickStartTaxAccount.card4Feature2',
            'activity.quickStartTaxAccount.card4Feature3',
            'activity.quickStartTaxAccount.card4Feature4',
          ],
          mark: 'tick',
        },
        { drawing: IconChartPie, around: assets },
        {
          notice: 'activity.quickStartTaxAccount.card4NoticeTitle',
          text: ['activity.quickStartTaxAccount.card4NoticeText'],
        },
      ],
    },
    {
      title: 'activity.quickStartTaxAccount.card5Title',
      blocks: [
        { drawing: IconLightning },
        { text: ['activity.quickStartTaxAccount.card5Desc1'] },
        { heading: 'activity.quickStartTaxAccount.card5SectionTitle' },
        {
          list: [
            'activity.quickStartTaxAccount.card5Problem1',
            'activity.quickStartTaxAccount.card5Problem2',
            'activity.quickStartTaxAccount.card5Problem3',
          ],
        },
        {
          text: [
            'activity.quickStartTaxAccount.card5Desc2',
            'activity.quickStartTaxAccount.card5Desc3',
            'activity.quickStartTaxAccount.card5Desc4',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card5SectionTitle2'], look: 'accent' },
        { drawing: IconFiles },
        { list: ['activity.quickStartTaxAccount.card5Feature1', 'activity.quickStartTaxAccount.card5Feature2'] },
        {
          list: [
            'activity.quickStartTaxAccount.card5FeatureInline1',
            'activity.quickStartTaxAccount.card5FeatureInline2',
            'activity.quickStartTaxAccount.card5FeatureInline3',
            'activity.quickStartTaxAccount.card5FeatureInline4',
          ],
          mark: 'tick',
        },
        { heading: 'activity.quickStartTaxAccount.card5StageTitle' },
        {
          list: [
            'activity.quickStartTaxAccount.card5StageItem1',
            'activity.quickStartTaxAccount.card5StageItem2',
            'activity.quickStartTaxAccount.card5StageItem3',
            'activity.quickStartTaxAccount.card5StageItem4',
            'activity.quickStartTaxAccount.card5StageItem5',
          ],
          mark: 'number',
        },
        { heading: 'activity.quickStartTaxAccount.card5SectionTitle3' },
        {
          list: [
            'activity.quickStartTaxAccount.card5FitItem1',
            'activity.quickStartTaxAccount.card5FitItem2',
            'activity.quickStartTaxAccount.card5FitItem3',
          ],
        },
        { text: ['activity.quickStartTaxAccount.card5Desc5'], look: 'small' },
      ],
    },
  ],
  actions: [
    { text: 'activity.quickStartCoinStockFiat.back', look: 'plain', go: goals.back },
    { text: 'activity.quickStartCoinStockFiat.start', go: goals.home },
  ],
} satisfies Story
