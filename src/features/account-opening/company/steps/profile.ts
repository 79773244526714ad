/*
 * Describes the first page of the form: the company's name, its legal form and its line of
 * business. `buildApplication` spreads the answers into `companyInfo` as they are, so each field's
 * name is also the name that is sent. No field has `isShown`, so `isComplete` checks them all.
 */
import { longest } from '../../fields/checks'
import { companyChoices } from '../../fields/company-choices'
import type { Step } from './step'

/**
 * Has to stay first in `steps`, since `buildApplication` takes the answers by position.
 */
export const profile: Step = {
  page: 'companyAccountOpen',
  draft: 'company_account_step1_data',
  title: 'companyAccountOpen.step1.title',
  fields: [
    {
      name: 'companyName',
      label: 'companyAccountOpen.step1.companyName.label',
      placeholder: 'companyAccountOpen.step1.companyName.placeholder',
      missing: 'companyAccountOpen.step1.companyName.required',
      limit: longest.companyName,
    },
    {
      name: 'corporateEntityType',
      label: 'companyAccountOpen.step1.legalStructure.label',
      placeholder: 'companyAccountOpen.step1.legalStructure.placeholder',
      missing: 'companyAccountOpen.step1.legalStructure.required',
      // The form holds the option's value, and `answerTo` finds the label to show through this
      // list.
      options: () => companyChoices('legalStructure'),
    },
    {
      name: 'naicsCode',
      label: 'companyAccountOpen.step1.naicsCode.label',
      placeholder: 'companyAccountOpen.step1.naicsCode.placeholder',
      missing: 'companyAccountOpen.step1.naicsCode.required',
      entry: 'digits',
    },
    {
      name: 'naicsDescription',
      label: 'companyAccountOpen.step1.naicsDescription.label',
      placeholder: 'companyAccountOpen.step1.naicsDescription.placeholder',
      missing: 'companyAccountOpen.step1.naicsDescription.required',
    },
    {
      name: 'primaryBusinessType',
      label: 'companyAccountOpen.step1.businessType.label',
      placeholder: 'companyAccountOpen.step1.businessType.placeholder',
      missing: 'companyAccountOpen.step1.businessType.required',
      // Called anew whenever the choices are needed, so nothing is looked up while the module
      // loads.
      options: () => companyChoices('businessType'),
    },
    {
      name: 'corporateEntityTypeDescription',
      label: 'companyAccountOpen.step1.businessDescription.label',
      placeholder: 'companyAccountOpen.step1.businessDescription.placeholder',
      missing: 'companyAccountOpen.step1.businessDescription.required',
      kind: 'long',
    },
  ],
}
