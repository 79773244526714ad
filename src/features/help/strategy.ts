import IconDevices from '~icons/ph/devices'
import IconKey from '~icons/ph/key'
import IconLock from '~icons/ph/lock-key'
import IconPause from '~icons/ph/hourglass'
import { firms } from '@/ui/story/firms'
import type { Block } from '@/ui/story/story'

/** What keeps money safe here, what users can do for it, and who else takes part. */
export const strategy: Block[] = [
  { heading: 'safeNew.securityTitle' },
  { text: ['safeNew.securitySubtitle1', 'safeNew.securitySubtitle2'] },
  {
    box: [
      { heading: 'safeNew.security1Title', picture: IconLock },
      { list: ['safeNew.security1Desc1', 'safeNew.security1Desc2'] },
    ],
  },
  {
    box: [
      { heading: 'safeNew.security2Title', picture: IconKey },
      {
        list: ['safeNew.security2Desc1', 'safeNew.security2Desc2', 'safeNew.security2Desc3', 'safeNew.security2Desc4'],
      },
    ],
  },
  {
    box: [
      { heading: 'safeNew.security3Title', picture: IconDevices },
      { list: ['safeNew.security3Desc1', 'safeNew.security3Desc2', 'safeNew.security3Desc3'] },
    ],
  },
  {
    box: [
      { heading: 'safeNew.security4Title', picture: IconPause },
      { list: ['safeNew.security4Desc1', 'safeNew.security4Desc2', 'safeNew.security4Desc3'] },
    ],
  },
  { heading: 'safeNew.partnerTitle' },
  { text: ['safeNew.partnerSubtitle1', 'safeNew.partnerSubtitle2'] },
  { marks: [firms.custodian, firms.audit, firms.analytics, firms.identity] },
  { marks: [firms.liquidity, firms.marketData, firms.bank] },
]
