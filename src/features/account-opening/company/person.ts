/*
 * Defines the questions about a person behind the company and turns the answers into what is sent.
 * `personFields` shapes the empty form that `emptyPerson` makes and holds the checks for each
 * entry. `describePerson` takes the filled form and rewrites the date, the phone and the share.
 * The other entries go out under their field names, so renaming a field renames what is sent.
 */
import { t } from '@/i18n'
import { readDate, writeDate } from '@/lib/date-parts'
import { dec } from '@/lib/decimal'
import { fullPhone, isPhone, longest } from '../fields/checks'
import { birthField, cityField, countryField, emailField, postCodeField, stateField } from '../fields/common-fields'
import { companyChoices } from '../fields/company-choices'
import type { Entries, Field } from '../fields/field'
import { emptyForm } from './steps'
import { namedStates } from './us-states'

/**
 * Both ends count: 0 and 100 pass, while -1 and 100.5 fail. Text such as 12abc or 25% fails as
 * well.
 */
const isShare = (text: string) => dec.isAtLeast(text, 0) && dec.isAtLeast(100, text)

/** What the bank asks of everybody behind the company. */
export const personFields: Field[] = [
  {
    name: 'type',
    label: 'companyAccountOpen.step6.type.label',
    placeholder: 'companyAccountOpen.step6.type.placeholder',
    missing: 'companyAccountOpen.step6.type.placeholder',
    options: () => companyChoices('personType'),
  },
  {
    name: 'firstName',
    label: 'companyAccountOpen.step6.firstName.label',
    placeholder: 'companyAccountOpen.step6.firstName.placeholder',
    missing: 'companyAccountOpen.step6.firstName.required',
    limit: longest.firstName,
  },
  {
    name: 'lastName',
    label: 'companyAccountOpen.step6.lastName.label',
    placeholder: 'companyAccountOpen.step6.lastName.placeholder',
    missing: 'companyAccountOpen.step6.lastName.required',
    limit: longest.lastName,
  },
  {
    name: 'idType',
    label: 'companyAccountOpen.step6.idType.label',
    placeholder: 'companyAccountOpen.step6.idType.placeholder',
    missing: 'companyAccountOpen.step6.idType.placeholder',
    options: () => companyChoices('idType'),
  },
  {
    name: 'idImageUrl',
    label: 'companyAccountOpen.step6.idImage.label',
    missing: 'companyAccountOpen.step6.idImage.required',
    // Finds fault with no value, so the content of this entry is never refused here.
    check: () => undefined,
  },
  birthField('dateOfBirth'),
  {
    ...emailField('email'),
    placeholder: 'companyAccountOpen.step6.email.placeholder',
    missing: 'companyAccountOpen.step6.email.required',
  },
  countryField('country', 'state'),
  stateField('state', 'country', namedStates),
  {
    name: 'address',
    label: 'companyAccountOpen.step6.address.label',
    placeholder: 'companyAccountOpen.step6.address.placeholder',
    missing: 'companyAccountOpen.step6.address.required',
    limit: longest.address,
  },
  {
    name: 'address1',
    label: 'companyAccountOpen.step6.address1.label',
    placeholder: 'companyAccountOpen.step6.address1.placeholder',
    missing: 'companyAccountOpen.step6.address1.required',
    limit: longest.address,
  },
  cityField('city'),
  postCodeField('postCode'),
  {
    name: 'phoneNumber',
    label: 'fiatBankNew.phone',
    placeholder: 'fiatBankNew.phonePlaceholder',
    missing: 'fiatBankNew.phoneRequired',
    kind: 'phone',
    // A number is judged together with its dial code, which is in the same form without a field of
    // its own. Under +1, for example, 123 is refused.
    check: (number, { phoneDialCode = '' }) =>
      isPhone(phoneDialCode, number) ? undefined : t('fiatBankNew.phoneInvalid'),
  },
  {
    name: 'taxReferenceNumber',
    label: 'companyAccountOpen.step6.taxReferenceNumber.label',
    placeholder: 'companyAccountOpen.step6.taxReferenceNumber.placeholder',
    missing: 'companyAccountOpen.step6.taxReferenceNumber.required',
  },
  {
    name: 'percentageOwnership',
    label: 'companyAccountOpen.step6.percentageOwnership.label',
    placeholder: 'companyAccountOpen.step6.percentageOwnership.placeholder',
    missing: 'companyAccountOpen.step6.percentageOwnership.required',
    kind: 'share',
    // Judges the text as it was entered: 25.0 passes here and becomes 25 only in `describePerson`.
    check: share => (isShare(share) ? undefined : t('companyAccountOpen.step6.percentageOwnership.invalid')),
  },
]

/**
 * `phoneDialCode` has to come from `begins`, as no field has that name. Each call makes a new
 * object, so two people never share a form.
 */
export const emptyPerson = (): Entries => emptyForm({ fields: personFields, begins: { phoneDialCode: '+1' } })

/** Somebody behind the company, as the bank is told. */
export function describePerson({ phoneDialCode = '', phoneNumber = '', ...person }: Entries): Entries {
  // The phone's two parts were taken out of `person`, so only the joined phone is sent. The keys
  // below the spread must stay there, or the raw date and share would win. For example, 1985-3-7
  // becomes 1985-03-07, and +1-268 with 4641234 becomes +1-2684641234. A share for which
  // `dec.plain` gives null or undefined is sent as empty text.
  return {
    ...person,
    dateOfBirth: writeDate(readDate(person.dateOfBirth ?? '')),
    phone: fullPhone(phoneDialCode, phoneNumber),
    percentageOwnership: dec.plain(person.percentageOwnership) ?? '',
  }
}
