/*
 * Describes the fourth page of the form: where the company's money comes from, and how much it
 * holds and moves. All questions but the free description are built by `choice`, and several share
 * a list, as three do with `assetRange`. `buildApplication` sends the answers under other names,
 * so `fiatValue` goes out as `usdValueOfFiat`.
 */
import type { TextKey } from '@/i18n'
import { companyChoices, type CompanyQuestion } from '../../fields/company-choices'
import type { Field } from '../../fields/field'
import type { Step } from './step'

/** An answer from a list, whose label says all. */
const choice = (name: string, question: CompanyQuestion, label: TextKey): Field => ({
  name,
  label,
  placeholder: 'companyAccountOpen.choose',
  missing: 'companyAccountOpen.chooseOne',
  // Looked up at each call, not once when the field is made.
  options: () => companyChoices(question),
})

/**
 * A new field here is asked and checked, but reaches the application only with an entry in
 * `fundingNames`. Renaming a field that is listed there without changing the entry would send
 * empty text.
 */
export const funding: Step = {
  page: 'companyAccountOpen4',
  draft: 'company_account_step4_data',
  title: 'companyAccountOpen.step4.title',
  fields: [
    choice('fundingSource', 'fundingSource', 'companyAccountOpen.step4.fundingSource.label'),
    {
      name: 'fundingDescription',
      label: 'companyAccountOpen.step4.fundingDescription.label',
      placeholder: 'companyAccountOpen.step4.fundingDescription.placeholder',
      missing: 'companyAccountOpen.step4.fundingDescription.required',
      kind: 'long',
      limit: 500,
    },
    choice('totalAssets', 'assetRange', 'companyAccountOpen.step4.totalAssets.label'),
    choice('fiatValue', 'assetRange', 'companyAccountOpen.step4.fiatValue.label'),
    choice('monthlyDeposit', 'monthlyAmount', 'companyAccountOpen.step4.monthlyDeposit.label'),
    choice('monthlyDepositCount', 'countRange', 'companyAccountOpen.step4.monthlyDepositCount.label'),
    choice('monthlyWithdrawal', 'monthlyAmount', 'companyAccountOpen.step4.monthlyWithdrawal.label'),
    choice('monthlyWithdrawalCount', 'countRange', 'companyAccountOpen.step4.monthlyWithdrawalCount.label'),
    choice('cryptoValue', 'assetRange', 'companyAccountOpen.step4.cryptoValue.label'),
    choice('cryptoMonthlyDeposit', 'monthlyAmount', 'companyAccountOpen.step4.cryptoMonthlyDeposit.label'),
    choice('cryptoMonthlyDepositCount', 'countRange', 'companyAccountOpen.step4.cryptoMonthlyDepositCount.label'),
    choice('cryptoMonthlyWithdrawal', 'monthlyAmount', 'companyAccountOpen.step4.cryptoMonthlyWithdrawal.label'),
    choice('cryptoMonthlyWithdrawalCount', 'countRange', 'companyAccountOpen.step4.cryptoMonthlyWithdrawalCount.label'),
  ],
}
