/*
 * Describes the page about opening an account: the steps and what follows in one box, a faded box
 * with crossed lists after it, and a button at the end. Unlike a purely fixed story it depends on
 * the session. Both buttons choose their text through isVerified, and refresh gives the story page
 * a way to fetch the verification again. Where a tap leads is decided in goals, not here.
 */
import IconIdentificationCard from '~icons/ph/identification-card'
import IconXCircle from '~icons/ph/x-circle'
import { firms } from '@/ui/story/firms'
import { goals, isVerified, loadVerification } from '../goals'
import type { Story } from '@/ui/story/story'

/**
 * Checked by satisfies where it is written, because the loader that imports it takes any module
 * and casts.
 */
export default {
  title: 'activity.quickStartAccount.title',
  blocks: [
    {
      box: [
        { heading: 'activity.quickStartAccount.stepTitle' },
        { steps: [{ title: 'activity.quickStartAccount.step1' }, { title: 'activity.quickStartAccount.step2' }] },
        { heading: 'activity.quickStartAccount.afterTitle' },
        {
          list: [
            'activity.quickStartAccount.afterBullet1',
            'activity.quickStartAccount.afterBullet2',
            'activity.quickStartAccount.afterBullet3',
          ],
        },
        { box: [{ text: ['activity.quickStartAccount.kycText'] }, { marks: [firms.identity] }] },
        { heading: 'activity.quickStartAccount.qxTitle' },
        {
          list: [
            'activity.quickStartAccount.qxBullet1',
            'activity.quickStartAccount.qxBullet2',
            'activity.quickStartAccount.qxBullet3',
            'activity.quickStartAccount.qxBullet4',
          ],
          mark: 'tick',
        },
        {
          action: {
            // A function, because the module is evaluated once while the session can change later;
            // a plain value would keep the text of the first visit. Signed-out people count as
            // unverified, so they read ctaVerify.
            text: () => (isVerified() ? 'activity.quickStartAbroad.cta' : 'activity.quickStartAccount.ctaVerify'),
            go: goals.verified,
          },
        },
        { heading: 'activity.quickStartAccount.providerTitle', picture: IconIdentificationCard },
        { text: ['activity.quickStartAccount.providerText'] },
        {
          list: [
            'activity.quickStartAccount.providerBullet1',
            'activity.quickStartAccount.providerBullet2',
            'activity.quickStartAccount.providerBullet3',
            'activity.quickStartAccount.providerBullet4',
          ],
        },
      ],
    },
    {
      box: [
        { heading: 'activity.quickStartAccount.traditionalTitle', picture: IconXCircle },
        { text: ['activity.quickStartAccount.traditionalSection1Title'], look: 'strong' },
        {
          list: [
            'activity.quickStartAccount.traditionalSection1Bullet1',
            'activity.quickStartAccount.traditionalSection1Bullet2',
            'activity.quickStartAccount.traditionalSection1Bullet3',
          ],
          mark: 'cross',
        },
        { text: ['activity.quickStartAccount.traditionalSection2Title'], look: 'strong' },
        {
          list: [
            'activity.quickStartAccount.traditionalSection2Bullet1',
            'activity.quickStartAccount.traditionalSection2Bullet2',
            'activity.quickStartAccount.traditionalSection2Bullet3',
            'activity.quickStartAccount.traditionalSection2Bullet4',
          ],
          mark: 'cross',
        },
        { text: ['activity.quickStartAccount.traditionalSection3Title'], look: 'strong' },
        {
          list: [
            'activity.quickStartAccount.traditionalSection3Bullet1',
            'activity.quickStartAccount.traditionalSection3Bullet2',
            'activity.quickStartAccount.traditionalSection3Bullet3',
            'activity.quickStartAccount.traditionalSection3Bullet4',
          ],
          mark: 'cross',
        },
        { text: ['activity.quickStartAccount.traditionalSection4Title'], look: 'strong' },
        {
          list: [
            'activity.quickStartAccount.traditionalSection4Bullet1',
            'activity.quickStartAccount.traditionalSection4Bullet2',
            'activity.quickStartAccount.traditionalSection4Bullet3',
            'activity.quickStartAccount.traditionalSection4Bullet4',
          ],
          mark: 'cross',
        },
      ],
      look: 'faded',
    },
  ],
  actions: [
    {
      // Same test as the button above, but the unverified read ctaOpen. The goal is the same for
      // both texts: signed-out people go to the login, those known to be unverified to realName,
      // others to the 'us' tab. Someone whose state couldn't be fetched thus may read ctaOpen and
      // still land on the tab.
      text: () => (isVerified() ? 'activity.quickStartAbroad.cta' : 'activity.quickStartAccount.ctaOpen'),
      go: goals.verified,
    },
  ],
  refresh: loadVerification,
} satisfies Story
