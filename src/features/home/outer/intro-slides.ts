import type { Component } from 'vue'
import { t } from '@/i18n'
import AccountPicture from './pictures/AccountPicture.vue'
import CardPicture from './pictures/CardPicture.vue'
import CompliancePicture from './pictures/CompliancePicture.vue'
import RatesPicture from './pictures/RatesPicture.vue'

export interface IntroSlide {
  title: string
  lines: string[]
  picture: Component
}

/** The introduction for the first start, in the reader's language. */
export const coverSlides = (): IntroSlide[] => [
  {
    title: t('Onboarding.FullyCompliant'),
    lines: [
      t('Onboarding.FullyCompliant.Licensed'),
      t('Onboarding.FullyCompliant.Insurance'),
      t('Onboarding.FullyCompliant.Security'),
    ],
    picture: CompliancePicture,
  },
  {
    title: t('Onboarding.OffshoreBank'),
    lines: [
      t('Onboarding.OffshoreBank.InstantSetup'),
      t('Onboarding.OffshoreBank.MinimalDocs'),
      t('Onboarding.OffshoreBank.FreeService'),
    ],
    picture: AccountPicture,
  },
  { title: t('Onboarding.BestRates'), lines: [t('Onboarding.BestRates.Description')], picture: RatesPicture },
  { title: t('Onboarding.BuyCrypto'), lines: [t('Onboarding.BuyCrypto.Description')], picture: CardPicture },
]

/** An earlier introduction, in English for everybody; campaigns still link to it. */
export const englishSlides: IntroSlide[] = [
  {
    title: 'Fully Compliant',
    lines: [
      'Licensed in Europe (MFSA), USA (MSB), Canada (MSB), New Zealand (FSP), and Hong Kong (MSO).',
      'Backed by a $5 Billion insurance guarantee.',
      'Secure asset custody with Fireblocks',
    ],
    picture: CompliancePicture,
  },
  {
    title: 'Open an Offshore Bank Account Remotely',
    lines: [
      'Instant setup – Open an account in just 3 minutes',
      'Minimal documentation required.',
      'Completely free – No setup or management fees',
    ],
    picture: AccountPicture,
  },
  {
    title: 'Best Rates Guaranteed',
    lines: ['We compare prices across 30+ liquidity providers to ensure you get the best exchange rates.'],
    picture: RatesPicture,
  },
  { title: 'Buy Crypto Instantly', lines: ['Purchase crypto with credit/debit cards.'], picture: CardPicture },
]
