import type { TextKey } from '@/i18n'

/** What somebody can answer: the code that is sent, with the key of its text. */
type Answers = Record<string, TextKey>

const fundSources: Answers = {
  EMPLOYMENT: 'fiatBankNew.fundSourceEmployment',
  SAVINGS: 'fiatBankNew.fundSourceSavings',
  WINNINGS: 'fiatBankNew.fundSourceWinnings',
  MARITAL: 'fiatBankNew.fundSourceMarital',
  REAL_ESTATE: 'fiatBankNew.fundSourceRealEstate',
  TRUST: 'fiatBankNew.fundSourceTrust',
  INVESTMENT: 'fiatBankNew.fundSourceInvestment',
  COMPANY: 'fiatBankNew.fundSourceCompany',
  COMPANY_CAPITAL: 'fiatBankNew.fundSourceCompanyCapital',
  LOAN: 'fiatBankNew.fundSourceLoan',
  PRIVATE_CAPITAL: 'fiatBankNew.fundSourcePrivateCapital',
  GRANT: 'fiatBankNew.fundSourceGrant',
  OTHER: 'fiatBankNew.fundSourceOther',
}
const values: Answers = {
  UPTO_10K: 'fiatBankNew.upto10K',
  TEN_TO_100K: 'fiatBankNew.tenTo100K',
  ONEHUNDREDK_TO_1M: 'fiatBankNew.hundredKTo1M',
  ONE_TO_10M: 'fiatBankNew.oneTo10M',
  TEN_TO_50M: 'fiatBankNew.tenTo50M',
  FIFTY_TO_250M: 'fiatBankNew.fiftyTo250M',
  MORE_THAN_250M: 'fiatBankNew.moreThan250M',
}
const counts: Answers = {
  UPTO_5: 'fiatBankNew.upto5K',
  FIVE_TO_10: 'fiatBankNew.fiveToTen',
  TEN_TO_25: 'fiatBankNew.tenTo25',
  MORE_THAN_25: 'fiatBankNew.moreThan25',
}
const amounts: Answers = {
  UPTO_1K: 'fiatBankNew.upto1K',
  ONE_TO_100K: 'fiatBankNew.oneTo100K',
  ONEHUNDREDK_TO_1M: 'fiatBankNew.hundredKTo1M2',
  MILLION_TO_5M: 'fiatBankNew.millionTo5M',
  MORE_THAN_5M: 'fiatBankNew.moreThan5M',
}
const jurisdictions: Answers = {
  US: 'fiatBankNew.countryUS',
  GB: 'fiatBankNew.countryGB',
  CA: 'fiatBankNew.countryCA',
  SG: 'fiatBankNew.countrySG',
  JP: 'fiatBankNew.countryJP',
  HK: 'fiatBankNew.countryHK',
  CN: 'fiatBankNew.countryCN',
}
const activities: Answers = {
  NONE: 'fiatBankNew.highRiskNone',
  ADULT_ENTERTAINMENT: 'fiatBankNew.highRiskAdult',
  DRUGS: 'fiatBankNew.highRiskDrugs',
  FIREARMS: 'fiatBankNew.highRiskFirearms',
  GAMBLING: 'fiatBankNew.highRiskGambling',
  MARIJUANA: 'fiatBankNew.highRiskMarijuana',
  TUMBLING: 'fiatBankNew.highRiskTumbling',
}
const counterparties: Answers = {
  SELF: 'fiatBankNew.counterpartySelf',
  MERCHANTS_SUPPLIERS: 'fiatBankNew.counterpartyMerchants',
  CUSTOMERS: 'fiatBankNew.counterpartyCustomers',
  EMPLOYEES: 'fiatBankNew.counterpartyEmployees',
  CONTRACTORS: 'fiatBankNew.counterpartyContractors',
  FRIENDS: 'fiatBankNew.counterpartyFriends',
  FAMILY: 'fiatBankNew.counterpartyFamily',
}

export interface Question {
  /** Under this name the answer is sent. */
  name: string
  title: TextKey
  answers: Answers
  notice?: TextKey
  /** The answer OTHER is described in own words, which are sent under this name. */
  describedAs?: string
  /** Any answer but NONE is asked about again. */
  isRisky?: boolean
  /** Answers are countries, with flags, and can be searched. */
  isCountry?: boolean
}

/** What the user owns and expects to move. */
export const investmentQuestions: Question[] = [
  {
    name: 'primarySourceOfFunds',
    title: 'fiatBankNew.fundSourceTitle',
    answers: fundSources,
    describedAs: 'primarySourceOfFundsDescription',
  },
  { name: 'totalAssets', title: 'fiatBankNew.totalAssetsTitle', answers: values },
  { name: 'usdValueOfFiat', title: 'fiatBankNew.fiatValueTitle', answers: values },
  { name: 'monthlyDeposits', title: 'fiatBankNew.monthlyDepositsTitle', answers: counts },
  { name: 'monthlyWithdrawals', title: 'fiatBankNew.monthlyWithdrawalsTitle', answers: counts },
  { name: 'monthlyInvestmentDeposit', title: 'fiatBankNew.monthlyInvestDepositTitle', answers: amounts },
  { name: 'monthlyInvestmentWithdrawal', title: 'fiatBankNew.monthlyInvestWithdrawTitle', answers: amounts },
  { name: 'usdValueOfCrypto', title: 'fiatBankNew.cryptoValueTitle', answers: values },
  { name: 'monthlyCryptoDeposits', title: 'fiatBankNew.monthlyCryptoDepositTitle', answers: counts },
  { name: 'monthlyCryptoWithdrawals', title: 'fiatBankNew.monthlyCryptoWithdrawTitle', answers: counts },
  { name: 'monthlyCryptoInvestmentDeposit', title: 'fiatBankNew.monthlyCryptoInvestDepositTitle', answers: amounts },
  {
    name: 'monthlyCryptoInvestmentWithdrawal',
    title: 'fiatBankNew.monthlyCryptoInvestWithdrawTitle',
    answers: amounts,
  },
]

/** With whom, where and in what the user deals. */
export const dealingQuestions: Question[] = [
  {
    name: 'fundsSendReceiveJurisdictions',
    title: 'fiatBankNew.fundSourceCountryTitle',
    answers: jurisdictions,
    isCountry: true,
  },
  { name: 'businessJurisdictions', title: 'fiatBankNew.businessCountryTitle', answers: jurisdictions, isCountry: true },
  {
    name: 'engageInActivities',
    title: 'fiatBankNew.highRiskTitle',
    answers: activities,
    notice: 'fiatBankNew.highRiskNotice',
    isRisky: true,
  },
  { name: 'vendorsAndCounterparties', title: 'fiatBankNew.counterpartyTitle', answers: counterparties },
]
