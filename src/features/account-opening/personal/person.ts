/*
 * Holds the application form of a person, from its empty state to what is sent to the bank.
 * `personFields` says how each entry is shown and judged, while the answers to two sets of
 * questions are put into the same form object by `takeAnswers`, with a mark that the set is done.
 * `readPerson` takes the form back from its draft and gives it only when each field passes;
 * `buildApplication` relies on such a complete form and joins it with the photographs and the
 * documents of the identity check.
 */
import { t, type TextKey } from '@/i18n'
import { readDate, writeDate } from '@/lib/date-parts'
import type { UserAuthInfo } from '@/store/records'
import { nextStep, type Standing } from '../standing'
import { fullPhone, longest } from '../fields/checks'
import {
  birthField,
  cityField,
  countryField,
  emailField,
  phoneField,
  postCodeField,
  stateField,
} from '../fields/common-fields'
import { drafts } from '../fields/draft'
import { type Field, findProblem } from '../fields/field'
import { dealingQuestions, investmentQuestions, type Question } from './questions'

/** Under this name the form lies on the phone. */
export const draftName = 'fiatDAW_formData'

/** Whether the fee for a person's accounts is paid and the form still to be sent. */
export const awaitsPerson = (standing: Standing): boolean =>
  nextStep(standing) === 'fillIn' && !standing.application.type

/** What an applicant enters, answers to the questions included. */
export const emptyPerson = () => ({
  taxId: '',
  employmentStatus: '',
  employerName: '',
  occupationDesc: '',
  jobTitle: '',
  /** "completed" once all its questions are answered. */
  investmentProfile: '',
  professionInfo: '',
  /** 0 identity card, 1 passport, 2 driving licence. */
  documentType: '',
  phoneDialCode: '+86',
  phoneNumber: '',
  email: '',
  dateOfBirth: '',
  lastName: '',
  firstName: '',
  country: '',
  city: '',
  address: '',
  address1: '',
  state: '',
  postCode: '',
})
/**
 * Taken from the empty form, so an entry added there can at once be named by a field.
 */
export type Person = ReturnType<typeof emptyPerson>

/**
 * Gives a function, so the texts are looked up when the options are asked for and not when this
 * module loads. Keys become strings: the document kinds are offered as "0", "1" and "2", which is
 * how the form keeps them.
 */
const chooseFrom = (choices: Record<string, TextKey>) => () =>
  Object.entries(choices).map(([value, text]) => ({ value, label: t(text) }))

/**
 * The order counts: the form marks the first field with a problem. Those without `missing`, the
 * employer's name and the house number, may stay empty but are still checked when filled in. The
 * dial code has no line of its own and is judged with the phone number.
 */
export const personFields: Field<Person>[] = [
  {
    name: 'taxId',
    label: 'fiatBankNew.taxId',
    placeholder: 'fiatBankNew.taxIdPlaceholder',
    missing: 'fiatBankNew.taxIdRequired',
  },
  {
    name: 'employmentStatus',
    label: 'fiatBankNew.employmentStatus',
    placeholder: 'fiatBankNew.selectEmploymentStatus',
    missing: 'fiatBankNew.employmentStatusRequired',
    options: chooseFrom({
      EMPLOYEE: 'fiatBankNew.employed',
      SELF_EMPLOYED: 'fiatBankNew.selfEmployed',
      RETIRED: 'fiatBankNew.retired',
      UNEMPLOYED: 'fiatBankNew.unemployed',
      OTHER: 'fiatBankNew.other',
    }),
  },
  { name: 'employerName', label: 'fiatBankNew.employerName', placeholder: 'fiatBankNew.employerNamePlaceholder' },
  {
    name: 'occupationDesc',
    label: 'fiatBankNew.occupationDesc',
    placeholder: 'fiatBankNew.occupationDescPlaceholder',
    missing: 'fiatBankNew.occupationDescRequired',
  },
  {
    name: 'jobTitle',
    label: 'fiatBankNew.jobTitle',
    placeholder: 'fiatBankNew.jobTitlePlaceholder',
    missing: 'fiatBankNew.jobTitleRequired',
  },
  {
    name: 'investmentProfile',
    label: 'fiatBankNew.investmentProfile',
    placeholder: 'fiatBankNew.investmentProfilePlaceholder',
    missing: 'fiatBankNew.investmentProfileRequired',
  },
  {
    name: 'professionInfo',
    label: 'fiatBankNew.professionInfo',
    placeholder: 'fiatBankNew.professionInfoPlaceholder',
    missing: 'fiatBankNew.professionInfoRequired',
  },
  {
    name: 'documentType',
    label: 'fiatBankNew.documentType',
    placeholder: 'fiatBankNew.selectDocumentType',
    missing: 'fiatBankNew.selectDocumentType',
    options: chooseFrom({
      0: 'fiatBankNew.idCard',
      1: 'fiatBankNew.passport',
      2: 'fiatBankNew.driversLicense',
    }),
  },
  phoneField('phoneNumber'),
  emailField('email'),
  birthField('dateOfBirth'),
  {
    name: 'lastName',
    label: 'fiatBankNew.lastName',
    placeholder: 'fiatBankNew.lastNamePlaceholder',
    missing: 'fiatBankNew.lastNameRequired',
    limit: longest.lastName,
  },
  {
    name: 'firstName',
    label: 'fiatBankNew.firstName',
    placeholder: 'fiatBankNew.firstNamePlaceholder',
    missing: 'fiatBankNew.firstNameRequired',
    limit: longest.firstName,
  },
  countryField('country', 'state'),
  cityField('city'),
  {
    name: 'address',
    label: 'fiatBankNew.address',
    placeholder: 'accountOpening.street',
    missing: 'fiatBankNew.addressRequired',
    limit: longest.address,
  },
  { name: 'address1', label: 'fiatBankNew.houseNumber', limit: longest.address },
  stateField('state', 'country'),
  postCodeField('postCode'),
]

/** How the kinds of documents are called where they go, and which photographs each needs. */
export const documentKinds = {
  0: {
    sent: 'IDENTITY_CARD',
    title: 'fiatBankNew.uploadIdCard',
    photos: { idCardFront: 'fiatBankNew.idCardFront', idCardBack: 'fiatBankNew.idCardBack' },
  },
  1: {
    sent: 'PASSPORT',
    title: 'fiatBankNew.uploadPassport',
    photos: { passport: 'fiatBankNew.passportInfoPage' },
  },
  2: {
    sent: 'DRIVERS_LICENCE',
    title: 'fiatBankNew.uploadDriverLicense',
    photos: {
      driverLicenseFront: 'fiatBankNew.driverLicenseFront',
      driverLicenseBack: 'fiatBankNew.driverLicenseBack',
    },
  },
} as const

/**
 * The numbers 0, 1 and 2, whereas the form holds them as text; hence the `Number()` wherever a
 * kind is looked up.
 */
export type DocumentKind = keyof typeof documentKinds
/**
 * Uploaded photographs by the names under `photos` in `documentKinds`.
 */
export type Photos = Record<string, string>

/**
 * Picks the answers out of the form by the names of the questions, each followed by its
 * description if it has one. A name that the form doesn't hold is left out altogether, not sent as
 * empty.
 */
const answersTo = (questions: Question[], form: Record<string, string>) =>
  Object.fromEntries(
    questions
      .flatMap(({ name, describedAs }) => [name, ...(describedAs ? [describedAs] : [])])
      .filter(name => name in form)
      .map(name => [name, form[name]]),
  )

/** What the person applies with. The documents of the identity check go along with the new photographs. */
export function buildApplication(assetTypeId: string, form: Person, photos: Photos, verified: UserAuthInfo) {
  // The front of the checked document stands for both the passport and the card's front. The new
  // photographs are spread after these and win where names agree: with a new `passport`, that one
  // is replaced, while `idCardFront` and `idCardBack` remain those of the identity check.
  const { documentFrontUrl: front, documentBackUrl: back } = verified
  return {
    assetTypeId,
    productStatus: 'DEPOSIT_BASIC',
    applicationType: 'INDIVIDUAL',
    documentType: documentKinds[Number(form.documentType) as DocumentKind].sent,
    passport: front,
    idCardFront: front,
    idCardBack: back,
    ...photos,
    extraInfo: {
      taxReferenceNumber: form.taxId,
      employmentStatus: form.employmentStatus,
      employmentDescription: form.occupationDesc,
      occupation: form.jobTitle,
      ...answersTo(investmentQuestions, form),
      ...answersTo(dealingQuestions, form),
      address: form.address,
      address1: form.address1,
      city: form.city,
      country: form.country,
      postCode: form.postCode,
      state: form.state,
      employerName: form.employerName || undefined,
      phone: fullPhone(form.phoneDialCode, form.phoneNumber),
      email: form.email,
      dateOfBirth: writeDate(readDate(form.dateOfBirth)),
      lastName: form.lastName,
      firstName: form.firstName,
    },
  }
}

/**
 * The two entries that stand for a whole set of questions. They hold only the mark "completed";
 * the answers lie beside them in the form.
 */
type Answered = 'investmentProfile' | 'professionInfo'
export const questionsFor: Record<Answered, Question[]> = {
  investmentProfile: investmentQuestions,
  professionInfo: dealingQuestions,
}

/** New answers replace the earlier ones, and a description that belonged to one of those. */
export function takeAnswers(form: Person, about: Answered, answers: Record<string, string>): void {
  // Has to come before the new answers are put in, or it would take away a description that came
  // with them. The entry is deleted rather than emptied, because `answersTo` sends whatever name
  // is present.
  for (const { describedAs } of questionsFor[about]) if (describedAs) Reflect.deleteProperty(form, describedAs)
  // The mark is what makes the required line count as filled in, since its field asks only for an
  // entry.
  Object.assign(form, answers, { [about]: 'completed' })
}

/** What the user has entered, with the document to be photographed; nothing while something is still missing. */
export function readPerson(): { form: Person; kind: DocumentKind } | undefined {
  // The draft is laid over the empty form, so an entry that an older draft lacks is an empty text
  // and not undefined. Names beyond the empty form, such as the answers to the questions, are
  // kept. After sending, `drafts.read` still gives what was applied with.
  const form = { ...emptyPerson(), ...drafts.read<Person>(draftName) }
  // Judged by the same rules as on the form, so a draft that has become unsound, say by a state
  // that isn't offered, counts as incomplete.
  const isComplete = personFields.every(field => !findProblem(field, form))
  // The kind is read only after the check, which ensures one of the three offered: an empty entry
  // would turn into 0, the identity card.
  return isComplete ? { form, kind: Number(form.documentType) as DocumentKind } : undefined
}
