/** The cheapest coins are quoted by the thousand, and named after that: 1000SHIB, 1000SHIBUSDT. */
export const quotedName = (name: string): string => (/^(PEPE|SHIB)(USDT)?$/i.test(name) ? `1000${name}` : name)

/** "E-BTC-USDT" is the perpetual contract of BTC in USDT. The names are for the eye, `symbol` is what the feed calls it. */
export function pairOf(contractName = ''): { base: string; quote: string; title: string; symbol: string } {
  const [base = '', quote = ''] = contractName.replace(/^E-/, '').split('-')
  return { base: quotedName(base), quote, title: quotedName(base + quote), symbol: (base + quote).toLowerCase() }
}
