import { globalData } from '@/config'
import { parseAddress } from '@/host/pages'
import { isCurrency } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { id, longestPersonName } from '@/router/parameters'

/** A request for money, as a link or a QR code carries it to whoever is to pay. */
export interface PaymentRequest {
  uid: string
  /** What the link calls the one who asks. Anybody can write a link, so it is never shown as the payee. */
  name: string
  amount: string
  symbol: string
  /** What it may be paid with, and the account where that arrives; coins have none. */
  accepts: { symbol: string; accountId: string }[]
}

const page = 'pagesA/project/fiatDAW/receivePay'

/** Coins that users here ask one another for. */
export const requestCoins = ['USDT', 'USDC', 'ETH']

/**
 * The codes of a list that money can be asked for in, each once. Anybody can write a link, and what it calls a currency
 * stands in large letters on the page that pays.
 */
export const knownCodes = (codes: string[]): string[] =>
  [...new Set(codes)].filter(code => isCurrency(code) || requestCoins.includes(code))

const cutName = (name: string) => {
  const letters = [...name]
  return letters.length > longestPersonName ? `${letters.slice(0, longestPersonName - 1).join('')}…` : name
}

export function paymentLink({ uid, name, amount, symbol, accepts }: PaymentRequest): string {
  const supplyCoin = accepts.map(({ symbol, accountId }) => `${symbol}|${accountId}`).join(',')
  const query = Object.entries({ uid, ...(name && { name: cutName(name) }), amount, symbol, supplyCoin })
  const text = query.map(([key, value]) => `${key}=${encodeURIComponent(value)}`).join('&')
  return `${globalData.url}/#/${page}?${text}`
}

/** What a page was opened with; nothing for a request that doesn't say whom to pay, how much or in what. */
export function readPaymentRequest(query: Record<string, string | undefined>): PaymentRequest | undefined {
  const { uid = '', name = '', amount = '', symbol = '', supplyCoin = '' } = query
  const sum = /^\d{1,15}(\.\d*)?$/.test(amount) && dec.isPositive(amount) ? dec.plain(amount) : undefined
  if (!id.fromLink(uid) || !sum || !knownCodes([symbol]).length) return undefined
  const entries = supplyCoin.split(',').map(entry => entry.split('|'))
  const accepts = knownCodes(entries.map(([code = '']) => code)).map(symbol => {
    const [, accountId = ''] = entries.find(([code]) => code === symbol) ?? []
    return { symbol, accountId }
  })
  return { uid, name: cutName(name), amount: sum, symbol, accepts }
}

/** What the page that pays another user is opened with to pay a request. */
export const requestParams = ({ uid: user, amount, symbol, accepts }: PaymentRequest) => ({
  user,
  amount,
  symbol,
  acceptCoin: accepts.map(one => one.symbol).join(','),
})

/** The request in a text that was scanned or pasted. */
export function parsePaymentLink(text: string): PaymentRequest | undefined {
  const [address = '', query] = text.split(/\?(.*)/s)
  if (!address.endsWith(page) || query === undefined) return undefined
  return readPaymentRequest(parseAddress(`/${page}?${query}`).options)
}
