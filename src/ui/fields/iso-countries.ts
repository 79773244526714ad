import { currentLocale } from '@/i18n'
import { COUNTRY_LIST, countryWords } from '@/lib/countries'
import { flagUrl } from '@/lib/flags'
import { ISO_COUNTRY_OPTIONS, type IsoCountryOption } from '@/lib/iso-countries'
import type { Choice } from '../choices/ChoiceList.vue'

/** 德国 (Germany) holds both names. In Traditional Chinese not all are known. */
function nameOf({ label, labelEn, value }: IsoCountryOption): string {
  if (currentLocale() === 'zh') return label.split(' (')[0]!
  const traditional = currentLocale() === 'zhhant' && COUNTRY_LIST.find(({ code }) => code === value)?.zhhant_label
  return traditional || labelEn
}

const toChoice = (country: IsoCountryOption): Choice<string> => ({
  value: country.value,
  label: nameOf(country),
  image: flagUrl(country.value),
  words: `${country.label}\n${countryWords(country.value)}`,
})

let known: { language: string; choices: Choice<string>[] } | undefined

/** Every country and territory, by its two letters; a search finds it in Chinese and English. */
export function countries(): Choice<string>[] {
  const language = currentLocale()
  if (known?.language !== language) known = { language, choices: ISO_COUNTRY_OPTIONS.map(toChoice) }
  return known.choices
}

/** Several countries share a dial code, so they are chosen by the country's letters. */
export function dialCodes(first: string[] = []): Choice<string>[] {
  const codes = countries().map((choice, index) => ({ ...choice, hint: ISO_COUNTRY_OPTIONS[index]!.dialCode }))
  return [...codes.filter(({ value }) => first.includes(value)), ...codes.filter(({ value }) => !first.includes(value))]
}

export const dialCodeOf = (country: string): string | undefined =>
  ISO_COUNTRY_OPTIONS.find(({ value }) => value === country)?.dialCode

/** A number that was pasted or filled in with its country's code, as `+65 9123 4567`, in two parts. */
export function splitNumber(text: string): { dialCode: string; number: string } | undefined {
  const [, full] = /^\s*(?:\+|00)\s*(\d.*)$/.exec(text) ?? []
  if (!full) return undefined
  const found = ISO_COUNTRY_OPTIONS.flatMap(({ dialCode }) => {
    const code = new RegExp(`^${[...dialCode.replaceAll(/\D/g, '')].join(String.raw`[\s()-]*`)}`).exec(full)?.[0]
    return code ? { dialCode, number: full.slice(code.length).replace(/^[\s)-]+/, '') } : []
  })
  // The longest code is the most exact one.
  return found.toSorted((a, b) => b.dialCode.length - a.dialCode.length)[0]
}
