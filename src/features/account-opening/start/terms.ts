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

/** What a transfer costs on its way between banks. */
export const transferFees = [
  { way: 'ACH', currency: 'USD', in: '0.5USD', out: '0.3%+3.5USD' },
  { way: 'SEPA', currency: 'EUR', in: '0.5EUR', out: '0.3%+3.5EUR' },
  { way: 'CHAPS', currency: 'GBP', in: '0.5GBP', out: '0.3%+3.5GBP' },
  { way: 'FPS', currency: 'GBP', in: '0.5GBP', out: '0.3%+3.5GBP' },
]

/** Where money can be sent to, in which currency and on which ways. */
export const jurisdictions = [
  ['United States', 'USD', 'FEDWIRE\nACH\nSWIFT'],
  ['United States', 'USD', 'ACH'],
  ['Europe', 'EUR', 'SEPA_CT\nSWIFT'],
  ['Great Britain (UK)', 'GBP', 'FPS\nCHAPS\nSWIFT'],
  ['India', 'INR', 'IMPS\nSWIFT'],
  ['Mexico', 'MXN', 'SPEI\nSWIFT'],
  ['Bahamas', 'BSD', 'SWIFT'],
  ['China', 'CNY', 'SWIFT'],
  ['Singapore', 'SGD', 'SWIFT'],
  ['Hong Kong', 'HKD', 'SWIFT'],
  ['Panama', 'PAB', 'SWIFT'],
  ['Malaysia', 'MYR', 'SWIFT'],
  ['Japan', 'JPY', 'SWIFT'],
  ['United Arab Emirates', 'AED', 'UAEFTTS\nSWIFT'],
  ['Brazil', 'BRL', 'SWIFT'],
  ['Switzerland', 'CHF', 'SWIFT'],
  ['Saudi Arabia', 'SAR', 'SWIFT'],
  ['Guatemala', 'GTQ', 'SWIFT'],
  ['Qatar', 'QAR', 'SWIFT'],
  ['Bahrain', 'BHD', 'SWIFT'],
  ['Costa Rica', 'CRC', 'SWIFT'],
  ['Turkey', 'TRL', 'SWIFT'],
  ['Greenland', 'DKK', 'SWIFT'],
  ['Poland', 'PLN', 'SWIFT'],
]

/** Per currency: in and out, an account in the user's own name, companies and persons. */
export const supportedCurrencies: [string, boolean[], boolean[], boolean[]][] = [
  ['US: USD', [true, true], [true], [true, true]],
  ['EU: EUR', [true, true], [true], [true, true]],
  ['IN: INR', [false, true], [false], [true, true]],
  ['CA: CAD', [false, true], [false], [true, true]],
  ['GB: GBP', [true, true], [true], [true, true]],
  ['MX: MXN', [true, true], [false], [true, true]],
  ['UAE: AED', [true, true], [false], [true, true]],
]
