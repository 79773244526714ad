import type { TextKey } from '@/i18n'

/** Reasons of an appeal, by who appeals; the last one of each says nothing by itself. */
const reasons = {
  buyer: [
    'buyerReasons.reason1',
    'buyerReasons.reason2',
    'buyerReasons.reason3',
    'buyerReasons.reason4',
    'buyerReasons.reason5',
    'buyerReasons.reason6',
    'buyerReasons.reason7',
    'buyerReasons.reason8',
    'buyerReasons.reason9',
    'buyerReasons.reason10',
  ],
  seller: [
    'sellerReasons.reason1',
    'sellerReasons.reason2',
    'sellerReasons.reason3',
    'sellerReasons.reason4',
    'sellerReasons.reason5',
    'sellerReasons.reason6',
    'sellerReasons.reason7',
    'sellerReasons.reason8',
  ],
} as const

export const reasonsOf = (type: 1 | 2): readonly TextKey[] => (type === 1 ? reasons.buyer : reasons.seller)

export const needsWords = (type: 1 | 2, reason: string): boolean => reasonsOf(type).at(-1) === reason
