/** "E-BTC-USDT" is the perpetual contract of BTC in USDT. */
export function pairOf(contractName = ''): { base: string; quote: string; title: string } {
  const [base = '', quote = ''] = contractName.replace(/^E-/, '').split('-')
  return { base, quote, title: base + quote }
}

/** The cheapest coins are quoted by the thousand, and named after that: 1000SHIB, 1000SHIBUSDT. */
export const quotedName = (name: string): string => (/^(PEPE|SHIB)(USDT)?$/i.test(name) ? `1000${name}` : name)
