import { t } from '@/i18n'

/** What a whole address looks like, by the network's code. */
const base58 = '[1-9A-HJ-NP-Za-km-z]'
const ethereum = /^0x[\da-fA-F]{40}$/
const patterns: Record<string, RegExp> = {
  BTC: /^(bc1|[13])[\da-zA-HJ-NP-Z]{25,62}$/,
  ETH: ethereum,
  BNB: ethereum,
  BSC: ethereum,
  POLYGON: ethereum,
  AVAX: ethereum,
  TRX: /^T[A-Za-z1-9]{33}$/,
  SOL: new RegExp(`^${base58}{32,44}$`),
  LTC: new RegExp(`^[LM]${base58}{26,33}$`),
  DOT: new RegExp(`^${base58}{47,48}$`),
  ADA: /^[A-Za-z\d]{103,119}$/,
  XRP: new RegExp(`^r${base58}{25,34}$`),
  ATOM: /^cosmos1[a-z\d]{38}$/,
  DOGE: new RegExp(`^D[5-9A-HJ-NP-U]${base58}{32}$`),
  LINK: ethereum,
}

/** Other names of the networks, in lower case. */
const codes: Record<string, string> = {
  bitcoin: 'BTC',
  ethereum: 'ETH',
  'ethereum erc20': 'ETH',
  erc20: 'ETH',
  'erc-20': 'ETH',
  'binance smart chain': 'BSC',
  'bnb smart chain': 'BSC',
  bep20: 'BSC',
  'bep-20': 'BSC',
  matic: 'POLYGON',
  avalanche: 'AVAX',
  'avax c-chain': 'AVAX',
  tron: 'TRX',
  'tron trc20': 'TRX',
  trc20: 'TRX',
  'trc-20': 'TRX',
  solana: 'SOL',
  litecoin: 'LTC',
  polkadot: 'DOT',
  cardano: 'ADA',
  ripple: 'XRP',
  cosmos: 'ATOM',
  dogecoin: 'DOGE',
  chainlink: 'LINK',
}

/** For names that only contain a known one; the first that fits counts. */
const hints: [RegExp, string][] = [
  [/erc-?20/, 'ETH'],
  [/bep-?20|bsc/, 'BSC'],
  [/trc-?20|tron/, 'TRX'],
  [/eth/, 'ETH'],
  [/bitcoin|btc/, 'BTC'],
]

function patternOf(network: string): RegExp | undefined {
  const name = network.toLowerCase()
  const code = codes[name] ?? hints.find(([hint]) => hint.test(name))?.[1]
  return patterns[network.toUpperCase()] ?? (code ? patterns[code] : undefined)
}

const looksLikeAddress = (address: string): boolean =>
  /^[^<>{}[\]()|\\/?&=\s]{20,200}$/.test(address) && !/(.)\1{20}/.test(address)

/**
 * What keeps an address from being one of this network, in words for its field. It judges the form alone; whose address
 * it is, nobody can tell.
 */
export function findAddressProblem(entry: string, network = ''): string | undefined {
  const address = entry.trim()
  if (!address) return t('payees.addressMissing')
  const pattern = patternOf(network)
  if (pattern) return pattern.test(address) ? undefined : t('nt.addressNotCorrectNetwork', { network })
  if (looksLikeAddress(address)) return undefined
  return t(network ? 'payees.addressOfUnknownNetwork' : 'payees.addressWrong')
}
