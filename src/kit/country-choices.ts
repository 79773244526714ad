import { currentLocale } from '@/i18n'
import { COUNTRY_LIST, nameIn } from '@/lib/countries'
import { flagUrl } from '@/lib/flags'

/** Every country to choose from, by its two letters; a search finds it in any language. */
export const countryChoices = () =>
  COUNTRY_LIST.map(country => ({
    value: country.code,
    label: nameIn(country, currentLocale()),
    image: flagUrl(country.code),
    words: `${country.en_label} ${country.label}`,
  }))
