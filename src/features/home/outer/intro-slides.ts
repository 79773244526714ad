/*
 * Builds the introduction as an ordered list of slides. Each call to `introSlides` looks the texts
 * up anew, so a slide holds finished strings and not keys, and a list that was built earlier keeps
 * the texts it got.
 */
import type { Component } from 'vue'
import { t } from '@/i18n'
import AccountPicture from './pictures/AccountPicture.vue'
import CardPicture from './pictures/CardPicture.vue'
import CompliancePicture from './pictures/CompliancePicture.vue'
import RatesPicture from './pictures/RatesPicture.vue'

/**
 * Every line is an entry of its own in `lines`, and `picture` is a component to render, not an
 * image address.
 */
export interface IntroSlide {
  title: string
  lines: string[]
  picture: Component
}

/** The introduction for the first start and for campaigns. It promises only what the app does. */
export const introSlides = (): IntroSlide[] => [
  {
    title: t('Onboarding.FullyCompliant'),
    lines: [t('Onboarding.FullyCompliant.Licensed'), t('Onboarding.FullyCompliant.Security')],
    picture: CompliancePicture,
  },
  {
    title: t('Onboarding.OffshoreBank'),
    lines: [t('Onboarding.OffshoreBank.InstantSetup'), t('Onboarding.OffshoreBank.Fees')],
    picture: AccountPicture,
  },
  { title: t('Onboarding.BestRates'), lines: [t('Onboarding.BestRates.Description')], picture: RatesPicture },
  { title: t('Onboarding.BuyCrypto'), lines: [t('Onboarding.BuyCrypto.Description')], picture: CardPicture },
]
