/*
 * Describes the page for people abroad as data for the shared story page: a drawing, then one box
 * of headings, texts, a ticked list and a notice, in the order given. Its only behaviour is the
 * button, which comes from goals and switches to the 'us' tab without asking for a login.
 */
import IconChartLineUp from '~icons/ph/chart-line-up'
import IconGlobeHemisphereWest from '~icons/ph/globe-hemisphere-west'
import IconIdentificationCard from '~icons/ph/identification-card'
import IconWarningCircle from '~icons/ph/warning-circle'
import { goals } from '../goals'
import type { Story } from '@/ui/story/story'

/**
 * The button's text is used by the account story too, for verified people, so rewording that key
 * changes both pages.
 */
export default {
  title: 'activity.quickStartAbroad.title',
  blocks: [
    {
      drawing: IconGlobeHemisphereWest,
      around: [{ picture: IconIdentificationCard }, { picture: IconChartLineUp }, { picture: IconGlobeHemisphereWest }],
    },
    {
      box: [
        { heading: 'activity.quickStartAbroad.section1Title' },
        { text: ['activity.quickStartAbroad.section1Text'] },
        { heading: 'activity.quickStartAbroad.section2Title' },
        {
          text: [
            'activity.quickStartAbroad.section2Text1',
            'activity.quickStartAbroad.section2Text2',
            'activity.quickStartAbroad.section2Text3',
          ],
        },
        {
          list: [
            'activity.quickStartAbroad.section2Bullet1',
            'activity.quickStartAbroad.section2Bullet2',
            'activity.quickStartAbroad.section2Bullet3',
          ],
          mark: 'tick',
        },
        {
          notice: 'activity.quickStartAbroad.noticeTitle',
          text: ['activity.quickStartAbroad.noticeText'],
          picture: IconWarningCircle,
        },
      ],
    },
  ],
  actions: [{ text: 'activity.quickStartAbroad.cta', go: goals.stocks }],
} satisfies Story
