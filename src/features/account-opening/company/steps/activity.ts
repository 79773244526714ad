/*
 * Describes the fifth page of the form: where the company does business, what it does, with whom
 * and under which supervision. `emptyForm` and `isComplete` work from its fields, and
 * `buildApplication` spreads the answers into `companyInfo` under the same names. Only
 * `complexOwnershipStructure` changes on the way, from 'yes' to true and from anything else to
 * false.
 */
import { countries } from '@/ui/fields/iso-countries'
import { companyChoices, type CompanyQuestion } from '../../fields/company-choices'
import type { Step } from './step'

/**
 * Puts the lookup off until `options` is called, instead of doing it as the module loads.
 * `answerTo` hands the form to `options`, but these choices don't depend on it.
 */
const from = (question: CompanyQuestion) => () => companyChoices(question)

/**
 * `buildApplication` takes the pages' answers by position, so this one has to stay fifth in
 * `steps`. Changing `draft` would leave answers already kept under the old key unread.
 */
export const activity: Step = {
  page: 'companyAccountOpen5',
  draft: 'company_account_step5_data',
  title: 'companyAccountOpen.step5.title',
  fields: [
    {
      name: 'businessJurisdictions',
      label: 'companyAccountOpen.step5.businessJurisdictions.label',
      placeholder: 'companyAccountOpen.step5.businessJurisdictions.placeholder',
      missing: 'companyAccountOpen.step5.businessJurisdictions.required',
      options: countries,
    },
    {
      name: 'fundsSendReceiveJurisdictions',
      label: 'companyAccountOpen.step5.fundsSendReceiveJurisdictions.label',
      placeholder: 'companyAccountOpen.step5.fundsSendReceiveJurisdictions.placeholder',
      missing: 'companyAccountOpen.step5.fundsSendReceiveJurisdictions.required',
      options: countries,
    },
    {
      name: 'businessActivities',
      label: 'companyAccountOpen.step5.businessActivities.label',
      placeholder: 'companyAccountOpen.step5.businessActivities.placeholder',
      missing: 'companyAccountOpen.step5.businessActivities.required',
      options: from('businessActivity'),
    },
    {
      name: 'vendorsAndCounterparties',
      label: 'companyAccountOpen.step5.vendorsAndCounterparties.label',
      placeholder: 'companyAccountOpen.step5.vendorsAndCounterparties.placeholder',
      missing: 'companyAccountOpen.step5.vendorsAndCounterparties.required',
      options: from('counterpartyType'),
    },
    {
      name: 'supervisedStatus',
      label: 'companyAccountOpen.step5.supervisedStatus.label',
      placeholder: 'companyAccountOpen.step5.supervisedStatus.placeholder',
      missing: 'companyAccountOpen.step5.supervisedStatus.required',
      options: from('regulatoryStatus'),
    },
    {
      name: 'complexOwnershipStructure',
      label: 'companyAccountOpen.step5.complexOwnership.label',
      missing: 'companyAccountOpen.step5.complexOwnership.required',
      kind: 'either',
    },
    {
      name: 'businessNatureDescription',
      label: 'companyAccountOpen.step5.businessNatureDescription.label',
      placeholder: 'companyAccountOpen.step5.businessNatureDescription.placeholder',
      missing: 'companyAccountOpen.step5.businessNatureDescription.required',
      kind: 'long',
      limit: 500,
    },
  ],
}
