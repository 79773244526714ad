/*
 * Describes the second page of the form: the company's registration and tax numbers and its
 * registered address. The answers are sent under their own names, and the address is sent a second
 * time as the actual one unless the contact page says 'no'.
 */
import { longest } from '../../fields/checks'
import { cityField, countryField, postCodeField, stateField } from '../../fields/common-fields'
import { namedStates } from '../us-states'
import type { Step } from './step'

/**
 * The address names must keep the `registration` prefix and the endings in `addressParts`, or that
 * copy would carry empty text. The country and state fields are each given the other's name, so a
 * rename concerns both. The second address line has no `missing` text, unlike the first.
 */
export const registration: Step = {
  page: 'companyAccountOpen2',
  draft: 'company_account_step2_data',
  title: 'companyAccountOpen.step2.title',
  fields: [
    {
      name: 'registrationNumber',
      label: 'companyAccountOpen.step2.registrationNumber.label',
      placeholder: 'companyAccountOpen.step2.registrationNumber.placeholder',
      missing: 'companyAccountOpen.step2.registrationNumber.required',
    },
    {
      name: 'taxIdNumber',
      label: 'companyAccountOpen.step2.taxIdNumber.label',
      placeholder: 'companyAccountOpen.step2.taxIdNumber.placeholder',
      missing: 'companyAccountOpen.step2.taxIdNumber.required',
    },
    {
      ...countryField('registrationCountry', 'registrationState'),
      label: 'companyAccountOpen.step2.registrationCountry.label',
    },
    {
      ...stateField('registrationState', 'registrationCountry', namedStates),
      label: 'companyAccountOpen.step2.registrationState.label',
    },
    {
      name: 'registrationAddress1',
      label: 'companyAccountOpen.step2.address1.label',
      placeholder: 'companyAccountOpen.step2.address1.placeholder',
      missing: 'companyAccountOpen.step2.address1.required',
      limit: longest.address,
    },
    {
      name: 'registrationAddress2',
      label: 'companyAccountOpen.step2.address2.label',
      placeholder: 'companyAccountOpen.step2.address2.placeholder',
      limit: longest.address,
    },
    { ...cityField('registrationCity'), label: 'companyAccountOpen.step2.city.label' },
    { ...postCodeField('registrationPostCode'), label: 'companyAccountOpen.step2.postCode.label' },
  ],
}
