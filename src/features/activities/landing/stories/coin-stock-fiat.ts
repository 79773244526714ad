import IconBank from '~icons/ph/bank'
import IconChartPie from '~icons/ph/chart-pie'
import IconCoins from '~icons/ph/coins'
import IconFiles from '~icons/ph/files'
import IconIdentificationCard from '~icons/ph/identification-card'
import IconLightning from '~icons/ph/lightning'
import { assets, payments } from '../drawings'
import { goals } from '../goals'
import VideoList from '../VideoList.vue'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartCoinStockFiat.mainTitle',
  lead: ['activity.quickStartCoinStockFiat.subtitle'],
  opens: { part: 1, option: 'cardId' },
  parts: [
    {
      title: 'activity.quickStartCoinStockFiat.card1Title',
      blocks: [
        { heading: 'activity.quickStartCoinStockFiat.card1SectionTitle' },
        {
          compare: [
            [
              'activity.quickStartCoinStockFiat.card1TraditionalLabel',
              'activity.quickStartCoinStockFiat.card1ZelvoraLabel',
            ],
            [
              'activity.quickStartCoinStockFiat.card1TraditionalItem1',
              'activity.quickStartCoinStockFiat.card1ZelvoraItem1',
            ],
            [
              'activity.quickStartCoinStockFiat.card1TraditionalItem2',
              'activity.quickStartCoinStockFiat.card1ZelvoraItem2',
            ],
            [
              'activity.quickStartCoinStockFiat.card1TraditionalItem3',
              'activity.quickStartCoinStockFiat.card1ZelvoraItem3',
            ],
            [
              'activity.quickStartCoinStockFiat.card1TraditionalItem4',
              'activity.quickStartCoinStockFiat.card1ZelvoraItem4',
            ],
          ],
        },
        { text: ['activity.quickStartCoinStockFiat.card1SolutionTitle'], look: 'accent' },
        {
          list: [
            'activity.quickStartCoinStockFiat.card1SolutionItem1',
            'activity.quickStartCoinStockFiat.card1SolutionItem2',
            'activity.quickStartCoinStockFiat.card1SolutionItem3',
            'activity.quickStartCoinStockFiat.card1SolutionItem4',
          ],
          mark: 'tick',
        },
        { drawing: IconLightning, around: assets },
        { text: ['activity.quickStartCoinStockFiat.card1DemoTitle'], look: 'accent' },
        { part: VideoList },
      ],
    },
    {
      title: 'activity.quickStartCoinStockFiat.card2Title',
      blocks: [
        { text: ['activity.quickStartCoinStockFiat.card2Desc1'] },
        { text: ['activity.quickStartCoinStockFiat.card2SectionTitle'], look: 'accent' },
        { text: ['activity.quickStartCoinStockFiat.card2Desc2', 'activity.quickStartCoinStockFiat.card2Desc3'] },
        { text: ['activity.quickStartCoinStockFiat.card2AssetLead'], look: 'strong' },
        {
          list: [
            'activity.quickStartCoinStockFiat.card2AssetItem1',
            'activity.quickStartCoinStockFiat.card2AssetItem2',
            'activity.quickStartCoinStockFiat.card2AssetItem3',
          ],
        },
        { drawing: IconChartPie, around: assets },
        { action: { text: 'activity.quickStartCoinStockFiat.card2Cta', go: goals.home } },
      ],
    },
    {
      title: 'activity.quickStartCoinStockFiat.card3Title',
      blocks: [
        { heading: 'activity.quickStartCoinStockFiat.card3SectionTitle' },
        { text: ['activity.quickStartCoinStockFiat.card3Desc1', 'activity.quickStartCoinStockFiat.card3Desc2'] },
        {
          box: [
            { heading: 'activity.quickStartCoinStockFiat.card3Method1Title', picture: IconCoins },
            {
              list: [
                'activity.quickStartCoinStockFiat.card3Method1Item1',
                'activity.quickStartCoinStockFiat.card3Method1Item2',
              ],
              mark: 'plus',
            },
            { action: { text: 'activity.quickStartCoinStockFiat.card3Method1Cta', go: goals.deposit } },
          ],
        },
        {
          box: [
            { heading: 'activity.quickStartCoinStockFiat.card3Method2Title', picture: IconBank },
            {
              list: [
                'activity.quickStartCoinStockFiat.card3Method2Item1',
                'activity.quickStartCoinStockFiat.card3Method2Item2',
              ],
              mark: 'plus',
            },
            { text: ['activity.quickStartCoinStockFiat.card3BankLead'] },
            {
              marks: payments([
                'activity.quickStartCoinStockFiat.card3BankItem1',
                'activity.quickStartCoinStockFiat.card3BankItem2',
                'activity.quickStartCoinStockFiat.card3BankItem3',
                'activity.quickStartCoinStockFiat.card3BankItem4',
              ]),
            },
            { action: { text: 'activity.quickStartCoinStockFiat.card3Method2Cta', go: goals.bank } },
          ],
        },
        { text: ['activity.quickStartCoinStockFiat.card3PathTitle'], look: 'strong' },
        {
          list: [
            'activity.quickStartCoinStockFiat.card3PathItem1',
            'activity.quickStartCoinStockFiat.card3PathItem2',
            'activity.quickStartCoinStockFiat.card3PathItem3',
          ],
          mark: 'number',
        },
        { text: ['activity.quickStartCoinStockFiat.card3PathNote'], look: 'small' },
      ],
    },
    {
      title: 'activity.quickStartCoinStockFiat.card4Title',
      blocks: [
        { heading: 'activity.quickStartCoinStockFiat.card4SectionTitle' },
        { text: ['activity.quickStartCoinStockFiat.card4Mode1Title'], look: 'strong' },
        { drawing: IconFiles },
        {
          list: [
            'activity.quickStartCoinStockFiat.card4Mode1Item1',
            'activity.quickStartCoinStockFiat.card4Mode1Item2',
            'activity.quickStartCoinStockFiat.card4Mode1Item3',
          ],
        },
        { text: ['activity.quickStartCoinStockFiat.card4StageTitle'], look: 'strong' },
        {
          list: [
            'activity.quickStartCoinStockFiat.card4StageItem1',
            'activity.quickStartCoinStockFiat.card4StageItem2',
            'activity.quickStartCoinStockFiat.card4StageItem3',
          ],
          mark: 'number',
        },
        { text: ['activity.quickStartCoinStockFiat.card4Mode2Title'], look: 'strong' },
        { drawing: IconIdentificationCard },
        { text: ['activity.quickStartCoinStockFiat.card4Mode2Desc'] },
        { text: ['activity.quickStartCoinStockFiat.card4Note'], look: 'small' },
      ],
    },
  ],
  actions: [
    { text: 'activity.quickStartCoinStockFiat.back', look: 'plain', go: goals.back },
    { text: 'activity.quickStartCoinStockFiat.start', go: goals.home },
  ],
} satisfies Story
