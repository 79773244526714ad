/*
 * Describes the third page of the form: whether the company does business where it is registered,
 * and how to reach it. The answer to `addressSame` governs the six address fields, which
 * `answersOf` leaves out and `isComplete` skips while they are hidden. `buildApplication` picks
 * this page's answers by name instead of spreading them, so a new field here is not sent until it
 * is added there.
 */
import { t } from '@/i18n'
import { isPhone, isWebsite, longest } from '../../fields/checks'
import { cityField, countryField, emailField, postCodeField, stateField } from '../../fields/common-fields'
import type { Entries, Field } from '../../fields/field'
import { namedStates } from '../us-states'
import type { Step } from './step'

/**
 * Only 'no' counts, so the address stays hidden while the question is unanswered.
 * `buildApplication` tests for the same word, and the two have to agree.
 */
const isElsewhere = ({ addressSame }: Entries) => addressSame === 'no'

/** Where the company does business, when that isn't where it is registered. */
const actualAddress: Field[] = [
  {
    ...countryField('actualBusinessCountry', 'actualBusinessState'),
    label: 'companyAccountOpen.step3.actualCountry.label',
  },
  {
    ...stateField('actualBusinessState', 'actualBusinessCountry', namedStates),
    label: 'companyAccountOpen.step3.actualState.label',
  },
  {
    name: 'actualBusinessAddress1',
    label: 'companyAccountOpen.step3.actualAddress1.label',
    placeholder: 'companyAccountOpen.step3.actualAddress1.placeholder',
    missing: 'companyAccountOpen.step3.actualAddress1.required',
    limit: longest.address,
  },
  {
    name: 'actualBusinessAddress2',
    label: 'companyAccountOpen.step3.actualAddress2.label',
    placeholder: 'companyAccountOpen.step3.actualAddress2.placeholder',
    limit: longest.address,
  },
  { ...cityField('actualBusinessCity'), label: 'companyAccountOpen.step3.actualCity.label' },
  { ...postCodeField('actualBusinessPostCode'), label: 'companyAccountOpen.step3.actualPostCode.label' },
]

/**
 * `phoneDialCode` is in the form only through `begins`, and `readForm` lets a kept draft replace
 * the +86. `isShown` is added to copies of the address fields, in one place for all six, so a part
 * added to that list is hidden along with the rest.
 */
export const contact: Step = {
  page: 'companyAccountOpen3',
  draft: 'company_account_step3_data',
  title: 'companyAccountOpen.step3.title',
  begins: { phoneDialCode: '+86' },
  fields: [
    {
      name: 'addressSame',
      label: 'companyAccountOpen.step3.addressSame.label',
      missing: 'companyAccountOpen.step3.addressSame.required',
      kind: 'either',
    },
    ...actualAddress.map(field => ({ ...field, isShown: isElsewhere })),
    {
      name: 'phoneNumber',
      label: 'companyAccountOpen.step3.phone.label',
      placeholder: 'companyAccountOpen.step3.phone.placeholder',
      missing: 'companyAccountOpen.step3.phone.required',
      kind: 'phone',
      // The dial code comes from the same form: 13800138000 passes with +86, while 123 fails with
      // +1.
      check: (number, { phoneDialCode = '' }) =>
        isPhone(phoneDialCode, number) ? undefined : t('companyAccountOpen.step3.phone.invalid'),
    },
    {
      ...emailField('email'),
      label: 'companyAccountOpen.step3.email.label',
      placeholder: 'companyAccountOpen.step3.email.placeholder',
      missing: 'companyAccountOpen.step3.email.required',
    },
    {
      name: 'websiteAddress',
      label: 'companyAccountOpen.step3.website.label',
      placeholder: 'companyAccountOpen.step3.website.placeholder',
      missing: 'companyAccountOpen.step3.website.required',
      entry: 'exact',
      // Gives undefined for a sound address and otherwise the message. A bare host name without a
      // scheme passes.
      check: address => (isWebsite(address) ? undefined : t('companyAccountOpen.step3.website.invalid')),
    },
    {
      name: 'dateOfIncorporation',
      label: 'companyAccountOpen.step3.dateOfIncorporation.label',
      placeholder: 'companyAccountOpen.step3.dateOfIncorporation.placeholder',
      missing: 'companyAccountOpen.step3.dateOfIncorporation.required',
      kind: 'day',
    },
    {
      name: 'registrationAddressState',
      label: 'companyAccountOpen.step3.registrationAddressState.label',
      placeholder: 'companyAccountOpen.step3.registrationAddressState.placeholder',
      missing: 'companyAccountOpen.step3.registrationAddressState.required',
      limit: longest.state,
    },
  ],
}
