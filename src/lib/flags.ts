import { flagSources } from '../config'
import { COUNTRY_LIST, type Country } from './countries'
import { isCurrency } from './currencies'

const packaged = import.meta.glob<string>('/node_modules/circle-flags/flags/??.svg', {
  query: '?url&no-inline',
  import: 'default',
  eager: true,
})

/** The address of a flag that comes with the app; the empty text when there is none for the code. */
export const flagUrl = (code: string): string =>
  packaged[`/node_modules/circle-flags/flags/${code.toLowerCase()}.svg`] ?? ''

/**
 * The picture of a coin or currency, by its code. A currency's begins with its country's and so leads to a flag, whatever
 * the platform gives; for coins that is all there is.
 */
export const coinPicture = (code: string, given?: string | null): string =>
  (isCurrency(code) && flagUrl(code.slice(0, 2))) || given || ''

/** Without a configured source, the flags that come with the app are shown. */
function flagFrom(source: string, code: string | null | undefined, path: (code: string) => string): string {
  if (!code) return ''
  return source ? source + path(code.toLowerCase()) : flagUrl(code)
}

type Code = string | null | undefined

export const getFlagIconByCDN = (code: Code) => flagFrom(flagSources.service, code, code => `w40/${code}.png`)
export const getFlagIconByOSS = (code: Code) => flagFrom(flagSources.storage, code, code => `image/h5/${code}.png`)
export const getFlagIconAlternative = (code: Code) => flagFrom(flagSources.alternative, code, code => `png/${code}`)

export const getFlagIcon = (code: Code, fromOwnStorage = false): string =>
  fromOwnStorage ? getFlagIconByOSS(code) : getFlagIconByCDN(code)

export const getCountryList = (): (Country & { icon: string })[] =>
  COUNTRY_LIST.map(country => ({ ...country, icon: getFlagIcon(country.code, true) }))
