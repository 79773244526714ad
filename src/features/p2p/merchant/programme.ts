/*
 * Holds the content of the merchant programme as lists of text keys, without any wording of its
 * own. The order of each list is the order of what is told. Most lists are constant tuples, which
 * keep the exact keys as types, while rewardRules is typed as TextKey because its details are
 * optional.
 */
import type { TextKey } from '@/i18n'

/** Keys of what the merchant programme says, in its order. */
export const rights = [
  ['c2cMerchant.rights1Title', 'c2cMerchant.rights1Desc'],
  ['c2cMerchant.rights2Title', 'c2cMerchant.rights2Desc'],
  ['c2cMerchant.rights3Title', 'c2cMerchant.rights3Desc'],
  ['c2cMerchant.rights4Title', 'c2cMerchant.rights4Desc'],
] as const
/**
 * Each pair is a title and then its description, as in the rights above.
 */
export const steps = [
  ['c2cMerchant.step1Title', 'c2cMerchant.step1Desc'],
  ['c2cMerchant.step2Title', 'c2cMerchant.step2Desc'],
  ['c2cMerchant.step3Title', 'c2cMerchant.step3Desc'],
] as const
/**
 * Single keys, with no title and description to pair.
 */
export const requirements = [
  'c2cMerchant.requirement1',
  'c2cMerchant.requirement2',
  'c2cMerchant.requirement3',
  'c2cMerchant.requirement4',
] as const
export const tips = ['c2cMerchant.tip1', 'c2cMerchant.tip2', 'c2cMerchant.tip3', 'c2cMerchant.tip4'] as const
/** Each with the article that answers it. */
export const questions = [
  ['c2cMerchant.faq1', 'merchant'],
  ['c2cMerchant.faq2', 'merchant-leave'],
  ['c2cMerchant.faq3', 'merchant-ban'],
  ['c2cMerchant.faq4', 'offer-end'],
  ['c2cMerchant.faq5', 'offer-details'],
  ['c2cMerchant.faq6', 'merchant-deposit'],
  ['c2cMerchant.faqMore', 'p2p'],
] as const

/** A rule, with examples or what it means in detail. */
export const rewardRules: [rule: TextKey, details?: TextKey[]][] = [
  ['c2cMerchantRules.rewardItem1'],
  ['c2cMerchantRules.rewardItem2'],
  ['c2cMerchantRules.rewardItem3', ['c2cMerchantRules.rewardExample1', 'c2cMerchantRules.rewardExample2']],
  ['c2cMerchantRules.rewardItem4', ['c2cMerchantRules.rewardItem4Sub1', 'c2cMerchantRules.rewardItem4Sub2']],
  ['c2cMerchantRules.rewardItem5'],
]
/**
 * These rules are flat keys without details, so they can't be read like the pairs in rewardRules.
 */
export const streakRules = [
  'c2cMerchantRules.streakItem1',
  'c2cMerchantRules.streakItem2',
  'c2cMerchantRules.streakItem3',
  'c2cMerchantRules.streakItem4',
  'c2cMerchantRules.streakItem5',
] as const
