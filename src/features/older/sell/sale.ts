import { dec, type Figure } from '@/lib/decimal'
import type { Quote } from '@/money/quotes/quote'
import type { Destination } from '@/money/quotes/request'
import type { SavedAccount } from '../accounts/saved-account'

/** One quote, and whom its proceeds go to: the quote itself was made for them. */
export interface Sale {
  quoteId: string
  expiresAt?: number
  pay: string
  paid: string
  receive: string
  received: string
  /** What the network takes of that on the way to an address. */
  fee: string
  /** What the payee gets. */
  arriving: string
  payee: SavedAccount
}

/** Where the coin received goes. */
export const destinationOf = ({ kind, account, network, memo }: SavedAccount, symbol: string): Destination =>
  kind === 'user'
    ? { withdrawType: 3, symbol, token: account }
    : { withdrawType: 2, symbol, network, address: account, memo }

/** Nothing without a quote that holds and a known fee, or when there is less than it takes. */
export function createSale(
  quote: Quote | undefined,
  payee: SavedAccount | undefined,
  available: Figure,
  networkFee: Figure,
): Sale | undefined {
  const [paid, received, fee] = [dec.plain(quote?.paid), dec.plain(quote?.received), dec.plain(networkFee)]
  const arriving = dec.sub(received, fee)
  if (!quote || !payee || !paid || !received || !fee || !dec.isAtLeast(available, paid)) return undefined
  if (!arriving || !dec.isPositive(arriving)) return undefined
  const { id: quoteId, expiresAt, pay, receive } = quote
  return { quoteId, expiresAt, pay, paid, receive, received, fee, arriving, payee }
}
