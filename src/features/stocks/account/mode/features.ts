/*
 * Holds the text keys that name and describe the two kinds of stock account. Both tables are keyed
 * by AccountMode, so a further mode doesn't compile until it has a name and its features. Only
 * keys stand here; they have to be translated where they are shown.
 */
import type { TextKey } from '@/i18n'
import type { AccountMode } from './mode'

export const names: Record<AccountMode, TextKey> = {
  platform: 'stockAccountType.platformManaged',
  personal: 'stockAccountType.personalHeld',
}

/** What each kind of account offers, by the keys of the texts. */
export const features: Record<AccountMode, { title: TextKey; text: TextKey }[]> = {
  platform: [
    { title: 'stockAccountType.feature1Title', text: 'stockAccountType.feature1Desc' },
    { title: 'stockAccountType.feature2Title', text: 'stockAccountType.feature2Desc' },
    { title: 'stockAccountType.feature3Title', text: 'stockAccountType.feature3Desc' },
  ],
  personal: [
    { title: 'stockAccountType.personalFeature1Title', text: 'stockAccountType.personalFeature1Desc' },
    { title: 'stockAccountType.personalFeature2Title', text: 'stockAccountType.personalFeature2Desc' },
    { title: 'stockAccountType.personalFeature3Title', text: 'stockAccountType.personalFeature3Desc' },
  ],
}
