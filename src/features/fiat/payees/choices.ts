import type { TextKey } from '@/i18n'
import type { Rail } from '@/lib/currencies'

/** Where the payee's bank is, as it travels, by the keys of the names. */
export const bankAreas: Record<string, TextKey> = {
  FIAT_US: 'bankArea.us',
  FIAT_EU: 'bankArea.eu',
  FIAT_GB: 'bankArea.gb',
  FIAT_IN: 'bankArea.in',
  FIAT_MX: 'bankArea.mx',
  FIAT_BS: 'bankArea.bs',
  FIAT_CN: 'bankArea.cn',
  FIAT_SG: 'bankArea.sg',
  FIAT_HK: 'bankArea.hk',
  FIAT_PA: 'bankArea.pa',
  FIAT_MY: 'bankArea.my',
  FIAT_JP: 'bankArea.jp',
  FIAT_AE: 'bankArea.ae',
  FIAT_BR: 'bankArea.br',
  FIAT_CH: 'bankArea.ch',
  FIAT_SA: 'bankArea.sa',
  FIAT_GT: 'bankArea.gt',
  FIAT_QA: 'bankArea.qa',
  FIAT_BH: 'bankArea.bh',
  FIAT_CR: 'bankArea.cr',
  FIAT_TR: 'bankArea.tr',
  FIAT_GL: 'bankArea.gl',
  FIAT_PL: 'bankArea.pl',
}

/** Ways of transfer that end at a border. */
const reach: Partial<Record<Rail, string[]>> = {
  ACH: ['FIAT_US'],
  FEDWIRE: ['FIAT_US'],
  FPS: ['FIAT_GB'],
  CHAPS: ['FIAT_GB'],
  SEPA_CT: ['FIAT_EU', 'FIAT_CH', 'FIAT_PL', 'FIAT_GL'],
}
export const areasOf = (rail: Rail): string[] => reach[rail] ?? Object.keys(bankAreas)

/** What the payee is to the user, as it travels, by the keys of the names. */
export const relations: Record<string, TextKey> = {
  SPOUSE: 'fiatBankNew.spouse',
  EX_SPOUSE: 'fiatBankNew.exSpouse',
  CHILDREN: 'fiatBankNew.children',
  PARENT: 'fiatBankNew.parent',
  SIBLING: 'fiatBankNew.sibling',
  RELATIVE: 'fiatBankNew.relative',
  SELF: 'fiatBankNew.self',
  FRIEND: 'fiatBankNew.friend',
  BUSINESS_PARTNER: 'fiatBankNew.businessPartner',
  CUSTOMER: 'fiatBankNew.customer',
  EMPLOYEE: 'fiatBankNew.employee',
  BRANCH_OFFICE: 'fiatBankNew.branchOffice',
  SUBSIDIARY_COMPANY: 'fiatBankNew.subsidiaryCompany',
  HOLDING_COMPANY: 'fiatBankNew.holdingCompany',
  SUPPLIER: 'fiatBankNew.supplier',
  CREDITOR: 'fiatBankNew.creditor',
  DEBTOR: 'fiatBankNew.debtor',
  FRANCHISEE: 'fiatBankNew.franchisee',
}
