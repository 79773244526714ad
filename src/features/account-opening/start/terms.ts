import { currentLocale, t, type TextKey } from '@/i18n'
import { fixedText } from '@/lib/amounts'
import { COUNTRY_LIST, nameIn } from '@/lib/countries'
import { bankCurrencies, isBankCurrency, moneyText, railsOf } from '@/lib/currencies'
import { rails } from '@/money/bank/rails'

/** What using an account costs beside opening and year: nothing. Texts are given by their keys. */
export const freeServices = [
  'fiatBankNew.internalTransferFee',
  'fiatBankNew.currencyExchangeFee',
  'fiatBankNew.custodyFee',
  'fiatBankNew.fundSecurityFee',
  'fiatBankNew.gasManagementFee',
  'fiatBankNew.apiAccessFee',
  'fiatBankNew.earlyTerminationFee',
  'fiatBankNew.accountClosureFee',
  'fiatBankNew.inactiveAccountFee',
] as const

type Way = keyof typeof rails

/** What a transfer costs on its way between banks, the part of it aside that is taken of what leaves. */
const feesOf = (way: Way, coins: string[]) => {
  const [coin = ''] = coins
  // In several currencies it is the same figure in each.
  const write = (fee: string) => (coins.length > 1 ? fixedText(fee) : moneyText(coin, fee))
  const { name, fee } = rails[way]
  return { way: name, coins: coins.join('\n'), in: write(fee.in), out: `0.3% + ${write(fee.out)}` }
}

export const transferFees = [
  ...bankCurrencies.flatMap(coin =>
    railsOf(coin)
      .filter(way => way !== 'SWIFT')
      .map(way => feesOf(way, [coin])),
  ),
  feesOf('SWIFT', bankCurrencies),
]

/** Where money can be sent to, in which currency; some countries have a way of their own beside SWIFT. */
const places: [country: string, currency: string, ownWay?: string][] = [
  ['US', 'USD'],
  ['EU', 'EUR'],
  ['GB', 'GBP'],
  ['IN', 'INR', 'IMPS'],
  ['MX', 'MXN', 'SPEI'],
  ['BS', 'BSD'],
  ['CN', 'CNY'],
  ['SG', 'SGD'],
  ['HK', 'HKD'],
  ['PA', 'PAB'],
  ['MY', 'MYR'],
  ['JP', 'JPY'],
  ['AE', 'AED', 'UAEFTTS'],
  ['BR', 'BRL'],
  ['CH', 'CHF'],
  ['SA', 'SAR'],
  ['GT', 'GTQ'],
  ['QA', 'QAR'],
  ['BH', 'BHD'],
  ['CR', 'CRC'],
  ['TR', 'TRY'],
  ['GL', 'DKK'],
  ['PL', 'PLN'],
]
const newPlaces = bankCurrencies
  .filter(currency => !places.some(([, known]) => known === currency))
  .map((currency): (typeof places)[number] => [currency.slice(0, 2), currency])

/** Nobody can say of these that they live there. */
const otherNames: Record<string, TextKey | undefined> = {
  EU: 'accountOpening.europe',
  GL: 'accountOpening.greenland',
}

/** In the user's language. */
function placeName(code: string): string {
  if (otherNames[code]) return t(otherNames[code])
  const country = COUNTRY_LIST.find(known => known.code === code)
  return country ? nameIn(country, currentLocale()) : code
}

export const listPlaces = (): string[][] =>
  [...places, ...newPlaces].map(([country, currency, ownWay]) => [
    placeName(country),
    currency,
    [...(ownWay ? [ownWay] : []), ...railsOf(currency).map(way => rails[way].name)].join('\n'),
  ])

type Support = [country: string, currency: string, inAndOut: boolean[], isOwnName: boolean[]]

/** Currencies in which no accounts are kept. */
const withoutAccounts: Support[] = [
  ['IN', 'INR', [false, true], [false]],
  ['CA', 'CAD', [false, true], [false]],
  ['MX', 'MXN', [true, true], [false]],
  ['AE', 'AED', [true, true], [false]],
]

/** Per currency: in and out, an account in the user's own name, companies and persons. */
export const listCurrencies = () =>
  [
    ...bankCurrencies.map((code): Support => [code.slice(0, 2), code, [true, true], [true]]),
    ...withoutAccounts.filter(([, code]) => !isBankCurrency(code)),
  ].map(([country, code, ...marks]) => [`${placeName(country)}\n${code}`, ...marks, [true, true]])
