import type { TextKey } from '@/i18n'

/** Which papers the bank takes as a proof. Texts are given by their keys. */
export interface Guide {
  accepted: TextKey[]
  conditions: TextKey[]
  /** How to get them, or which ones fit. */
  waysTitle: TextKey
  ways: { title: TextKey; steps: TextKey[] }[]
  refused: TextKey[]
  /** The article about them. */
  article: string
}

export const guides: Record<string, Guide | undefined> = {
  BANK_STATEMENT: {
    accepted: ['flatDAW.uploadIntro.type.bankStatement', 'flatDAW.uploadIntro.type.accountFlow'],
    conditions: [
      'flatDAW.uploadIntro.condition.time',
      'flatDAW.uploadIntro.condition.display',
      'flatDAW.uploadIntro.condition.clearFile',
    ],
    waysTitle: 'flatDAW.uploadIntro.howToGetTitle',
    ways: [
      {
        title: 'flatDAW.uploadIntro.methodApp.title',
        steps: [
          'flatDAW.uploadIntro.methodApp.step1',
          'flatDAW.uploadIntro.methodApp.step2',
          'flatDAW.uploadIntro.methodApp.step3',
        ],
      },
      {
        title: 'flatDAW.uploadIntro.methodWeb.title',
        steps: ['flatDAW.uploadIntro.methodWeb.step1', 'flatDAW.uploadIntro.methodWeb.step2'],
      },
    ],
    refused: ['flatDAW.uploadIntro.reject.over3Months', 'flatDAW.uploadIntro.reject.noName'],
    article: 'source-of-funds',
  },
  LEASE_AGREEMENT: {
    accepted: [
      'flatDAW.addressProof.type.propertyCertificate',
      'flatDAW.addressProof.type.leaseAgreement',
      'flatDAW.addressProof.type.parentsProof',
    ],
    conditions: ['flatDAW.addressProof.condition.display', 'flatDAW.addressProof.condition.clearFile'],
    waysTitle: 'flatDAW.addressProof.residenceTitle',
    ways: [
      {
        title: 'flatDAW.addressProof.case1.title',
        steps: [
          'flatDAW.addressProof.case1.item1',
          'flatDAW.addressProof.case1.item2',
          'flatDAW.addressProof.case1.item3',
        ],
      },
      { title: 'flatDAW.addressProof.case2.title', steps: ['flatDAW.addressProof.case2.item1'] },
      {
        title: 'flatDAW.addressProof.case3.title',
        steps: ['flatDAW.addressProof.case3.item1', 'flatDAW.addressProof.case3.item2'],
      },
    ],
    refused: [
      'flatDAW.addressProof.reject.noSignature',
      'flatDAW.addressProof.reject.addressIncomplete',
      'flatDAW.addressProof.reject.noRelation',
    ],
    article: 'proof-of-address',
  },
  UTILITY_BILL: {
    accepted: [
      'flatDAW.utilityProof.type.water',
      'flatDAW.utilityProof.type.electricity',
      'flatDAW.utilityProof.type.gas',
      'flatDAW.utilityProof.type.internet',
      'flatDAW.utilityProof.type.phone',
      'flatDAW.utilityProof.type.creditCard',
    ],
    conditions: [
      'flatDAW.utilityProof.condition.time',
      'flatDAW.utilityProof.condition.display',
      'flatDAW.utilityProof.condition.clearFile',
    ],
    waysTitle: 'flatDAW.utilityProof.howToGetTitle',
    ways: [
      {
        title: 'flatDAW.utilityProof.electricity.title',
        steps: ['flatDAW.utilityProof.electricity.step1', 'flatDAW.utilityProof.electricity.step2'],
      },
      {
        title: 'flatDAW.utilityProof.water.title',
        steps: ['flatDAW.utilityProof.water.step1', 'flatDAW.utilityProof.water.step2'],
      },
      {
        title: 'flatDAW.utilityProof.phone.title',
        steps: [
          'flatDAW.utilityProof.phone.step1',
          'flatDAW.utilityProof.phone.step2',
          'flatDAW.utilityProof.phone.step3',
        ],
      },
    ],
    refused: [
      'flatDAW.utilityProof.reject.noAddress',
      'flatDAW.utilityProof.reject.notSelf',
      'flatDAW.utilityProof.reject.expired',
    ],
    article: 'utility-bill',
  },
}
