/** The currencies in which people trade with each other, each with its name on the wire. */
const wireNames = { CNY: 'CNY', CAD: 'CAN' } as const

export type MarketCurrency = keyof typeof wireNames
export const marketCurrencies = Object.keys(wireNames) as MarketCurrency[]

export const wireName = (currency: MarketCurrency): string => wireNames[currency]

/** A currency of the market by either name; nothing for any other. */
export const readCurrency = (name: string | undefined): MarketCurrency | undefined =>
  marketCurrencies.find(code => code === name || wireNames[code] === name)

/** What people in a country trade in. */
export const homeCurrency = (country: string): MarketCurrency => (country === 'CAN' ? 'CAD' : 'CNY')
