import { cardService } from '@/config'
import { readable } from '@/kit/refusal'
import type { Figure } from '@/lib/decimal'

export interface CardOrder {
  orderNo: string
  payAddress?: string
  /** A picture's address. */
  qrCodeUrl?: string
  /** Support takes over, for WeChat takes no more money. */
  wechatManualFallback?: boolean
  totalAmount?: Figure
  /** In which coin and by which network it is to be paid, where that isn't as it was asked for. */
  coin?: string
  chain?: string
  /** In Canadian dollars, for WeChat. */
  wxPayAmountCad?: Figure
}

export interface CardOrderRequest {
  faceValue: number
  paymentMethod: 'crypto' | 'wechat'
  lang: 'en' | 'zh'
  coin?: string
  chain?: string
}

/** The secrets of a card: they are kept in memory alone, and never logged. */
export interface CardKey {
  cardNumber: string
  cvv: string
}

export interface CardMovement {
  txId: string
  merchantName?: string
  merchantCountry?: string
  transactionTime?: number | string
  /** Above zero it was spent. */
  amount: Figure
  feeAmount?: Figure
  balanceAfter?: Figure
  /** "success", "fail", "monthly_fee" or "pending". */
  status?: string
}

interface Reply<Result> {
  code: number
  msg?: string
  result?: Result
  data?: Result
}

/**
 * What came of a request; `refused` without a reason is an empty text, and has no code where something on the way answered
 * in the service's place. Nothing came at all when it is `lost`.
 */
export type Outcome<Result> = { result: Result } | { refused: string; code?: number } | { lost: true }

interface Asked {
  body?: object
  query?: Record<string, string | number>
  /** Some answer with their result in another field, and some with none. */
  read?: 'result' | 'any' | 'nothing'
  /** How long an answer may take, in milliseconds. */
  within?: number
}

async function ask<Result>(
  path: string,
  { body, query, read = 'result', within = 60_000 }: Asked,
): Promise<Outcome<Result>> {
  const address = `${cardService}${path}${query ? `?${new URLSearchParams(query as Record<string, string>)}` : ''}`
  try {
    const response = await fetch(address, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json' },
      body: body && JSON.stringify(body),
      // The query of a lookup holds the card's secrets.
      referrerPolicy: 'no-referrer',
      cache: 'no-store',
      credentials: 'omit',
      signal: AbortSignal.timeout(within),
    })
    const reply = (await response.json().catch(() => ({}))) as Reply<Result>
    const result = reply.result ?? (read === 'any' ? reply.data : undefined)
    if (reply.code === 200 && (result || read === 'nothing')) return { result: result as Result }
    return { refused: readable(reply.msg) ?? '', code: reply.code }
  } catch {
    return { lost: true }
  }
}

/** As the platform's own operations answer. */
export async function toReply<Result>(outcome: Promise<Outcome<Result>>) {
  const answer = await outcome
  if ('lost' in answer) return undefined
  return 'result' in answer
    ? { code: 200, msg: '', result: answer.result }
    : { code: 400, msg: answer.refused, result: undefined as never }
}

/** The service's answer about an order that it doesn't know. */
export const noSuchOrder = 404

export const cards = {
  order: (request: CardOrderRequest) => ask<CardOrder>('/createOrder', { body: request }),
  status: (orderNo: string) => ask<{ status?: string }>(`/status/${orderNo}`, { within: 8000 }),
  deliver: (orderNo: string, email: string) => ask<null>('/submitEmail', { body: { orderNo, email }, read: 'nothing' }),
  lookUp: (card: CardKey) =>
    ask<{ provider?: string; last4?: string; status?: string }>('/public/lookupCard', { body: card, read: 'any' }),
  balance: (card: CardKey) =>
    ask<{ availableAmount?: Figure; updatedAt?: number | string }>('/public/balance', {
      query: { ...card },
      read: 'any',
    }),
  movements: (card: CardKey, page: number, size: number) =>
    ask<{ items?: CardMovement[]; total?: number }>('/public/transactions', {
      query: { ...card, page, size },
      read: 'any',
    }),
}
