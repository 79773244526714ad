import type { TextKey } from '@/i18n'
import { cleanEntry, type EntryKind } from '@/lib/entries'
import { validateEmail } from '@/lib/texts'
import type { C2CPayInfo, C2CPayMethodForm, PayType } from '../records'
import { type AccountField, type FieldKey, fieldsOf, methodsIn, payMethodOf, payMethods } from './methods'
import { savedAccount } from './saved'

/** Nothing typed for one way of payment is taken over to another. The name that was verified always wins. */
export function startForm(type: PayType, info: C2CPayInfo, verifiedName = ''): C2CPayMethodForm {
  const saved = savedAccount(info, type)
  return { ...saved, payType: type, name: verifiedName || saved?.name || '' }
}

/** The first way in a currency that has no account yet. */
export const firstFree = (currency: string, info: C2CPayInfo): PayType => {
  const offered = methodsIn(currency)
  return (offered.find(({ id }) => !savedAccount(info, id)) ?? offered[0] ?? payMethods[0]!).id
}

const isMobile = (text: string) => /^1\d{10}$/.test(text)

export const entryKind = (kind: AccountField['kind']): EntryKind => {
  if (kind === 'mobile' || kind === 'phone') return 'phone'
  return kind === 'picture' ? 'exact' : (kind ?? 'text')
}

/** Also what was saved before. A mobile number goes without the country that all of them have. */
const readField = (field: AccountField, form: C2CPayMethodForm): string => {
  const text = cleanEntry(form[field.key] ?? '', entryKind(field.kind))
  return field.kind === 'mobile' ? text.replace(/^(\+|00)86/, '') : text
}

function findProblem({ isOptional, kind }: AccountField, value: string): TextKey | undefined {
  if (!value) return isOptional ? undefined : 'ct.cannotBeEmpty'
  if (kind === 'email' && !validateEmail(value)) return 'ct.invalidEmailFormat'
  if (kind === 'mobile' && !isMobile(value)) return 'ct.invalidPhoneFormat'
  return undefined
}

/** Keys of what is wrong, by field. */
export function findProblems(form: C2CPayMethodForm): Partial<Record<FieldKey | 'name', TextKey>> {
  const problems: Partial<Record<FieldKey | 'name', TextKey>> = {}
  if (!form.name) problems.name = 'ct.cannotBeEmpty'
  for (const field of fieldsOf(form.payType)) {
    const problem = findProblem(field, readField(field, form))
    if (problem) problems[field.key] = problem
  }
  return problems
}

/** Only what belongs to this way of payment leaves the phone. */
export function createRequest(form: C2CPayMethodForm): C2CPayMethodForm {
  const fields = fieldsOf(form.payType).map(field => [field.key, readField(field, form)])
  const currency = payMethodOf(form.payType)?.currency
  return {
    payType: form.payType,
    name: form.name,
    ...Object.fromEntries(fields),
    ...(currency !== 'CNY' && { currency }),
  }
}
