import IconArrowsDownUp from '~icons/ph/arrows-down-up'
import IconScales from '~icons/ph/scales'
import IconShieldCheck from '~icons/ph/shield-check'
import AppLogo from '@/ui/pictures/AppLogo.vue'
import CertList from '@/ui/story/CertList.vue'
import AdvantageList from '../AdvantageList.vue'
import { assets } from '../drawings'
import { goals } from '../goals'
import ToleranceDrawing from '../ToleranceDrawing.vue'
import VideoList from '../VideoList.vue'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartCryptoContract.mainTitle',
  lead: ['activity.quickStartCryptoContract.subtitle'],
  blocks: [
    {
      box: [
        { heading: 'activity.quickStartCryptoContract.section1Title', picture: IconArrowsDownUp },
        { text: ['activity.quickStartCryptoContract.section1Desc'] },
        { heading: 'activity.quickStartCryptoContract.section2Title', picture: IconScales },
        { text: ['activity.quickStartCryptoContract.section2Desc'] },
        { heading: 'activity.quickStartCryptoContract.section3Title', picture: IconShieldCheck },
        { text: ['activity.quickStartCryptoContract.section3Desc'] },
        { heading: 'activity.quickStartCryptoContract.qxTitle' },
        { text: ['activity.quickStartCryptoContract.qxDesc'] },
        { part: ToleranceDrawing },
        { text: ['activity.quickStartCryptoContract.sliderNote'], look: 'small' },
      ],
    },
    {
      box: [
        { heading: 'activity.quickStartCryptoContract.card2Title1' },
        { text: ['activity.quickStartCryptoContract.card2Title2'], look: 'strong' },
        { drawing: AppLogo, around: assets },
        { heading: 'activity.quickStartCryptoContract.featurePreviewTitle' },
        { part: VideoList },
        { part: CertList, with: { border: false } },
        { part: AdvantageList },
      ],
    },
  ],
  actions: [{ text: 'emailLanding.downloadAppButton', go: goals.download }],
} satisfies Story
