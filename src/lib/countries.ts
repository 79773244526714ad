import countries from './countries.json'

export interface Country {
  label: string
  en_label: string
  zhhant_label: string
  /** The row's own number; never 0. */
  value: number
  /** ISO alpha-2 */
  code: string
  /** ISO alpha-3; not a telephone code */
  areaCode: string
}

/** The countries people can live in or come from, in the order in which they are offered. */
export const COUNTRY_LIST: readonly Country[] = countries

/** Translates a country's name, which may be stored in any of the three languages. Unknown names stay as they are. */
export function getCountryLabel<Value>(name: Value, language: string | undefined): Value | string {
  if (!name) return ''
  const country = COUNTRY_LIST.find(({ label, en_label, zhhant_label }) =>
    [label, en_label, zhhant_label].some(known => known === name),
  )
  return country ? nameIn(country, language) : name
}

/** What people call a country beside the names of the list. */
const everydayNames: Record<string, string | undefined> = {
  AE: 'UAE',
  CI: 'Ivory Coast',
  GB: 'UK, Great Britain, England, Scotland, Wales, Northern Ireland',
  NL: 'Holland',
  US: 'USA, America',
}

/** By what a search finds a country, whichever language is read and typed: its two letters, its names, and what people say. */
export function countryWords(code: string): string {
  const country = COUNTRY_LIST.find(known => known.code === code)
  return [code, country?.label, country?.en_label, country?.zhhant_label, everydayNames[code]].join('\n')
}

export function nameIn(country: Country, language: string | undefined): string {
  if (language === 'en') return country.en_label
  return language === 'zhhant' ? country.zhhant_label : country.label
}
