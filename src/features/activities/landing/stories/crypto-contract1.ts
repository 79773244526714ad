import AppLogo from '@/ui/pictures/AppLogo.vue'
import CertList from '@/ui/story/CertList.vue'
import AdvantageList from '../AdvantageList.vue'
import Deposit from '../Deposit.vue'
import { assets } from '../drawings'
import { goals } from '../goals'
import VideoList from '../VideoList.vue'
import type { Story } from '@/ui/story/story'

export default {
  title: ['emailLanding.headerTitle', 'activity.zelvoraQuestion'],
  blocks: [
    { drawing: AppLogo, around: assets },
    {
      box: [
        { heading: 'activity.quickStartCryptoContract.featurePreviewTitle' },
        { part: VideoList },
        { part: CertList, with: { border: false } },
        { part: AdvantageList },
      ],
    },
    { part: Deposit, with: { from: 'quick-start' } },
  ],
  actions: [{ text: 'emailLanding.downloadAppButton', go: goals.download }],
} satisfies Story
