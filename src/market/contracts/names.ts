/** The cheapest coins are quoted by the thousand, and named after that: 1000SHIB, 1000SHIBUSDT. */
export const quotedName = (name: string): string => (/^(PEPE|SHIB)(USDT)?$/i.test(name) ? `1000${name}` : name)

interface Pair {
  /** The coin itself, and what its quantities are counted in: 1000SHIB. */
  coin: string
  base: string
  quote: string
  title: string
  /** What the feed calls it. */
  symbol: string
}

/** "E-BTC-USDT" is the perpetual contract of BTC in USDT. */
export function pairOf(contractName = ''): Pair {
  const [coin = '', quote = ''] = contractName.replace(/^E-/, '').split('-')
  const symbol = (coin + quote).toLowerCase()
  return { coin, base: quotedName(coin), quote, title: quotedName(coin + quote), symbol }
}
