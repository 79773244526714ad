import IconBank from '~icons/ph/bank'
import IconChartLineUp from '~icons/ph/chart-line-up'
import IconCoins from '~icons/ph/coins'
import IconCurrencyCircleDollar from '~icons/ph/currency-circle-dollar'
import IconEyeSlash from '~icons/ph/eye-slash'
import IconLockKey from '~icons/ph/lock-key'
import IconShieldCheck from '~icons/ph/shield-check'
import IconUsersThree from '~icons/ph/users-three'
import IconWallet from '~icons/ph/wallet'
import { firms } from '@/ui/story/firms'
import CertList from '@/ui/story/CertList.vue'
import { assets, payments } from '../drawings'
import { goals } from '../goals'
import type { Story } from '@/ui/story/story'

export default {
  title: 'activity.quickStartSafe.title',
  lead: ['activity.quickStartSafe.subtitle'],
  opens: { part: 1, option: 'id' },
  parts: [
    {
      title: 'activity.quickStartSafe.accordion1',
      blocks: [
        { text: ['activity.quickStartSafe.freezeLead'], look: 'strong' },
        { text: ['activity.quickStartSafe.freezeText1'] },
        { heading: 'activity.quickStartSafe.freezeRiskTitle' },
        {
          list: [
            'activity.quickStartSafe.freezeRisk1',
            'activity.quickStartSafe.freezeRisk2',
            'activity.quickStartSafe.freezeRisk3',
          ],
          mark: 'cross',
        },
        { heading: 'activity.quickStartSafe.freezeDesignTitle' },
        { text: ['activity.quickStartSafe.freezeDesignText'] },
        { heading: 'activity.quickStartSafe.methodTitle' },
        {
          box: [
            { heading: 'activity.quickStartSafe.method1Title', picture: IconCoins },
            {
              list: ['activity.quickStartSafe.method1Bullet1', 'activity.quickStartSafe.method1Bullet2'],
              mark: 'plus',
            },
            { action: { text: 'activity.quickStartSafe.method1Cta', go: goals.deposit } },
          ],
        },
        {
          box: [
            { heading: 'activity.quickStartSafe.method2Title', picture: IconBank },
            {
              list: ['activity.quickStartSafe.method2Bullet1', 'activity.quickStartSafe.method2Bullet2'],
              mark: 'plus',
            },
            { text: ['activity.quickStartSafe.method2Text'] },
            {
              marks: payments([
                'activity.quickStartSafe.method2Bank1',
                'activity.quickStartSafe.method2Bank2',
                'activity.quickStartSafe.method2Bank3',
                'activity.quickStartSafe.method2Bank4',
              ]),
            },
            { action: { text: 'activity.quickStartSafe.method2Cta', go: goals.bank } },
            { text: ['activity.quickStartSafe.method2FootTitle'], look: 'strong' },
            {
              list: [
                'activity.quickStartSafe.method2Foot1',
                'activity.quickStartSafe.method2Foot2',
                'activity.quickStartSafe.method2Foot3',
              ],
            },
            { text: ['activity.quickStartSafe.method2Foot4'], look: 'small' },
          ],
        },
        {
          box: [
            { heading: 'activity.quickStartSafe.method3Title', picture: IconUsersThree },
            {
              list: ['activity.quickStartSafe.method3Bullet1', 'activity.quickStartSafe.method3Bullet2'],
              mark: 'plus',
            },
            { action: { text: 'activity.quickStartSafe.method3Cta', go: goals.p2pMember } },
          ],
        },
      ],
    },
    {
      title: 'activity.quickStartSafe.accordion2',
      blocks: [
        { text: ['activity.quickStartSafe.realTitle'], look: 'accent' },
        { heading: 'activity.quickStartSafe.realListTitle' },
        { list: ['activity.quickStartSafe.realGood1'], mark: 'tick' },
        {
          list: [
            'activity.quickStartSafe.realBad1',
            'activity.quickStartSafe.realBad2',
            'activity.quickStartSafe.realBad3',
          ],
          mark: 'cross',
        },
        { text: ['activity.quickStartSafe.realOrderText'] },
        { text: ['activity.quickStartSafe.realHighlight'], look: 'accent' },
        { heading: 'activity.quickStartSafe.realWhyTitle' },
        { text: ['activity.quickStartSafe.realWhyText1', 'activity.quickStartSafe.realWhyText2'] },
        {
          regions: [
            { code: 'us', text: 'activity.quickStartSafe.realLicense1' },
            { code: 'ca', text: 'activity.quickStartSafe.realLicense2' },
            { code: 'eu', text: 'activity.quickStartSafe.realLicense3' },
            { code: 'nz', text: 'activity.quickStartSafe.realLicense4' },
          ],
        },
        { part: CertList, with: { border: false } },
        { text: ['activity.quickStartSafe.realLicenseFooter'], look: 'small' },
        { heading: 'activity.quickStartSafe.realProofTitle' },
        {
          facts: [
            { lead: 'activity.quickStartSafe.realProof1-1', text: 'activity.quickStartSafe.realProof1-2' },
            { lead: 'activity.quickStartSafe.realProof2-1', text: 'activity.quickStartSafe.realProof2-2' },
            { lead: 'activity.quickStartSafe.realProof3-1', text: 'activity.quickStartSafe.realProof3-2' },
          ],
        },
        { notice: 'activity.quickStartSafe.realNoticeTitle', text: ['activity.quickStartSafe.realNoticeText'] },
      ],
    },
    {
      title: 'activity.quickStartSafe.accordion3',
      blocks: [
        { text: ['activity.quickStartSafe.platformIntro1', 'activity.quickStartSafe.platformIntro2'], look: 'strong' },
        { drawing: IconShieldCheck, around: assets },
        { heading: 'activity.quickStartSafe.platformAssetTitle' },
        { text: ['activity.quickStartSafe.platformAssetText1', 'activity.quickStartSafe.platformAssetText2'] },
        { marks: [firms.custodian, firms.secondCustodian] },
        { heading: 'activity.quickStartSafe.platformImplicationTitle' },
        {
          list: [
            'activity.quickStartSafe.platformImplication1',
            'activity.quickStartSafe.platformImplication2',
            'activity.quickStartSafe.platformImplication3',
          ],
        },
        { heading: 'activity.quickStartSafe.platformLicenseTitle' },
        {
          regions: [
            { code: 'us', text: 'activity.quickStartSafe.platformLicense1' },
            { code: 'ca', text: 'activity.quickStartSafe.platformLicense2' },
            { code: 'eu', text: 'activity.quickStartSafe.platformLicense3' },
            { code: 'nz', text: 'activity.quickStartSafe.platformLicense4' },
          ],
        },
        { part: CertList, with: { border: false } },
        { heading: 'activity.quickStartSafe.platformFreezeTitle' },
        { text: ['activity.quickStartSafe.platformFreezeText1', 'activity.quickStartSafe.platformFreezeText2'] },
        { list: ['activity.quickStartSafe.platformFreezeBullet1', 'activity.quickStartSafe.platformFreezeBullet2'] },
        { text: ['activity.quickStartSafe.platformFreezeText3', 'activity.quickStartSafe.platformFreezeText4'] },
        { marks: [firms.analytics, firms.identity] },
        { heading: 'activity.quickStartSafe.platformOpsTitle' },
        { text: ['activity.quickStartSafe.platformOpsText'] },
        { marks: [firms.wallets] },
        { heading: 'activity.quickStartSafe.platformOpsCoreTitle' },
        {
          list: [
            'activity.quickStartSafe.platformOpsCore1',
            'activity.quickStartSafe.platformOpsCore2',
            'activity.quickStartSafe.platformOpsCore3',
            'activity.quickStartSafe.platformOpsCore4',
          ],
          mark: 'tick',
        },
        { heading: 'activity.quickStartSafe.platformCodeTitle' },
        {
          list: [
            'activity.quickStartSafe.platformCode1',
            'activity.quickStartSafe.platformCode2',
            'activity.quickStartSafe.platformCode3',
          ],
        },
        { marks: [firms.audit] },
        { heading: 'activity.quickStartSafe.platformStockTitle' },
        { text: ['activity.quickStartSafe.platformStockText'] },
        {
          list: [
            'activity.quickStartSafe.platformStock1',
            'activity.quickStartSafe.platformStock2',
            'activity.quickStartSafe.platformStock3',
          ],
        },
        { text: ['activity.quickStartSafe.platformStockFooter'], look: 'small' },
      ],
    },
    {
      title: 'activity.quickStartSafe.accordion4',
      blocks: [
        { drawing: IconWallet, around: assets },
        { heading: 'activity.quickStartSafe.controlIntroTitle', picture: IconWallet },
        {
          text: [
            'activity.quickStartSafe.controlIntro1',
            'activity.quickStartSafe.controlIntro2',
            'activity.quickStartSafe.controlIntro3',
          ],
        },
        { heading: 'activity.quickStartSafe.controlCryptoTitle', picture: IconLockKey },
        { text: ['activity.quickStartSafe.controlCryptoText', 'activity.quickStartSafe.controlCryptoSub'] },
        { marks: [firms.custodian, firms.secondCustodian] },
        { heading: 'activity.quickStartSafe.controlFiatTitle', picture: IconCurrencyCircleDollar },
        { text: ['activity.quickStartSafe.controlFiatIntro'], look: 'strong' },
        {
          list: [
            'activity.quickStartSafe.controlFiat1',
            'activity.quickStartSafe.controlFiat2',
            'activity.quickStartSafe.controlFiat3',
            'activity.quickStartSafe.controlFiat4',
            'activity.quickStartSafe.controlFiat5',
          ],
          mark: 'number',
        },
        { heading: 'activity.quickStartSafe.controlStockTitle', picture: IconChartLineUp },
        { text: ['activity.quickStartSafe.controlStockIntro'], look: 'strong' },
        { heading: 'activity.quickStartSafe.controlMeaningTitle' },
        {
          text: [
            'activity.quickStartSafe.controlMeaning1',
            'activity.quickStartSafe.controlMeaning2',
            'activity.quickStartSafe.controlMeaning3',
          ],
        },
        {
          facts: [
            { lead: 'activity.quickStartSafe.controlMeaning4Note', text: 'activity.quickStartSafe.controlMeaning4' },
          ],
        },
        {
          box: [
            { heading: 'activity.quickStartSafe.controlInfoTitle', picture: IconEyeSlash },
            { text: ['activity.quickStartSafe.controlInfoText1', 'activity.quickStartSafe.controlInfoText2'] },
          ],
        },
      ],
    },
  ],
  actions: [{ text: 'activity.quickStartSafe.cta', go: goals.stocks }],
} satisfies Story
