import options from './iso-countries.json'

export interface IsoCountryOption {
  /** The Chinese and the English name: 德国 (Germany) */
  label: string
  labelEn: string
  /** ISO alpha-2; the only field that tells a row, for names and dial codes occur twice */
  value: string
  /** +49, or +1-684 where a numbering plan is shared */
  dialCode: string
}

/** All countries and territories of ISO 3166-1, for addresses, jurisdictions and dial codes. */
export const ISO_COUNTRY_OPTIONS: readonly IsoCountryOption[] = options
