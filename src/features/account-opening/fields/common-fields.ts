/*
 * Builds the form lines that several forms of an application share. Each function takes the name
 * under which a form keeps the entry and gives a `Field`, which `useFields` shows and judges.
 * Lines without a `check` fall back on the bank's characters and the limit given here; e-mail,
 * phone and date of birth bring a check of their own.
 */
import { serverNow } from '@/api'
import { t } from '@/i18n'
import { dayText } from '@/lib/times'
import { usStates } from '@/lib/us-states'
import { countries } from '@/ui/fields/iso-countries'
import { isBirthDate, isEmail, isPhone, longest } from './checks'
import type { Entries, Field } from './field'

/** The day that it is for the bank, as 2026-01-31. */
export const today = (): string => dayText(serverNow())

type Name<Form> = keyof Form & string

/**
 * With `state` named, `choose` empties that entry when another country is taken, so that no
 * Ontario is left under the United States.
 */
export const countryField = <Form extends Entries>(name: Name<Form>, state?: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.countryRegion',
  placeholder: 'fiatBankNew.countryRegionRequired',
  missing: 'fiatBankNew.countryRegionRequired',
  options: countries,
  empties: state && [state],
})

/** The states of the United States are chosen, any other is typed. */
export const stateField = <Form extends Entries>(
  name: Name<Form>,
  country: Name<Form>,
  states = () => [...usStates],
): Field<Form> => ({
  name,
  label: 'fiatBankNew.stateProvince',
  placeholder: 'fiatBankNew.stateProvincePlaceholder',
  missing: 'fiatBankNew.stateProvinceRequired',
  // Asked anew with the form as it is: for "US" the entry must be one of the list, for any other
  // country it is typed and may have 35 characters.
  options: form => (form[country] === 'US' ? states() : undefined),
  limit: longest.state,
})

export const cityField = <Form extends Entries>(name: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.city',
  placeholder: 'fiatBankNew.cityPlaceholder',
  missing: 'fiatBankNew.cityRequired',
  limit: longest.city,
})

export const postCodeField = <Form extends Entries>(name: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.postCode',
  placeholder: 'fiatBankNew.postCodePlaceholder',
  missing: 'fiatBankNew.postCodeRequired',
  entry: 'postCode',
  limit: longest.postCode,
})

/**
 * Its own check is needed because the bank's characters, which would be tested otherwise, don't
 * include "@".
 */
export const emailField = <Form extends Entries>(name: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.email',
  placeholder: 'fiatBankNew.ownEmailPlaceholder',
  missing: 'fiatBankNew.emailRequired',
  entry: 'email',
  check: email => (isEmail(email) ? undefined : t('fiatBankNew.emailInvalid')),
})

/** The dial code is kept as `phoneDialCode`. */
export const phoneField = <Form extends Entries & { phoneDialCode: string }>(name: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.phone',
  placeholder: 'fiatBankNew.phonePlaceholder',
  missing: 'fiatBankNew.phoneRequired',
  kind: 'phone',
  // Number and dial code are judged together: +49 with 0170 1234567 counts as +491701234567.
  check: (number, { phoneDialCode }) => (isPhone(phoneDialCode, number) ? undefined : t('fiatBankNew.phoneInvalid')),
})

export const birthField = <Form extends Entries>(name: Name<Form>): Field<Form> => ({
  name,
  label: 'fiatBankNew.dateOfBirth',
  missing: 'fiatBankNew.dateOfBirthRequired',
  kind: 'birth',
  // The day is read at each check, so a form left open past midnight is judged by the new one.
  check: date => (isBirthDate(date, today()) ? undefined : t('fiatBankNew.dateOfBirthInvalid')),
})
