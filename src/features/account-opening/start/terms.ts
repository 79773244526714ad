import { COUNTRY_LIST } from '@/lib/countries'
import { bankCurrencies, isBankCurrency, railsOf } from '@/lib/currencies'
import { rails } from '@/money/bank/rails'
import { homeRails } from '@/money/bank/reach'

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

const feesOf = (rail: keyof typeof rails, unit: string) => {
  const { name: way, fee } = rails[rail]
  return { way, in: `${fee.in}${unit}`, out: `0.3%+${fee.out}${unit}` }
}

/** What a transfer costs on its way between banks. */
export const transferFees = bankCurrencies.flatMap(currency =>
  homeRails(currency).map(rail => ({ currency, ...feesOf(rail, currency) })),
)
/** The same from one country to another, in whatever currency the account is kept. */
export const feesAbroad = feesOf('SWIFT', ` ${bankCurrencies.join('/')}`)

/** Where money can be sent to, in which currency, and on which ways where the bank keeps no accounts in it. */
const places: [place: string, currency: string, ways?: string][] = [
  ['United States', 'USD'],
  ['United States', 'USD', 'ACH'],
  ['Europe', 'EUR'],
  ['Great Britain (UK)', 'GBP'],
  ['India', 'INR', 'IMPS\nSWIFT'],
  ['Mexico', 'MXN', 'SPEI\nSWIFT'],
  ['Bahamas', 'BSD'],
  ['China', 'CNY'],
  ['Singapore', 'SGD'],
  ['Hong Kong', 'HKD'],
  ['Panama', 'PAB'],
  ['Malaysia', 'MYR'],
  ['Japan', 'JPY'],
  ['United Arab Emirates', 'AED', 'UAEFTTS\nSWIFT'],
  ['Brazil', 'BRL'],
  ['Switzerland', 'CHF'],
  ['Saudi Arabia', 'SAR'],
  ['Guatemala', 'GTQ'],
  ['Qatar', 'QAR'],
  ['Bahrain', 'BHD'],
  ['Costa Rica', 'CRC'],
  ['Turkey', 'TRL'],
  ['Greenland', 'DKK'],
  ['Poland', 'PLN'],
]
const newPlaces = bankCurrencies
  .filter(currency => !places.some(([, known]) => known === currency))
  .map(currency => [COUNTRY_LIST.find(({ code }) => currency.startsWith(code))?.en_label ?? '', currency] as const)

export const jurisdictions = [...places, ...newPlaces].map(([place, currency, ways]) => [
  place,
  currency,
  ways ?? railsOf(currency).join('\n'),
])

type Support = [currency: string, inAndOut: boolean[], isOwnName: boolean[], companiesAndPersons: boolean[]]

/** Currencies in which no accounts are kept. */
const withoutAccounts: Support[] = [
  ['IN: INR', [false, true], [false], [true, true]],
  ['CA: CAD', [false, true], [false], [true, true]],
  ['MX: MXN', [true, true], [false], [true, true]],
  ['UAE: AED', [true, true], [false], [true, true]],
]

/** Per currency: in and out, an account in the user's own name, companies and persons. */
export const supportedCurrencies: Support[] = [
  ...bankCurrencies.map((code): Support => [`${code.slice(0, 2)}: ${code}`, [true, true], [true], [true, true]]),
  ...withoutAccounts.filter(([name]) => !isBankCurrency(name.slice(-3))),
]
