import type { ApiResponse } from '@/api'
import { dec, type Figure } from '@/lib/decimal'
import type { AssetChange } from './records'

/** All of the user's accounts together. */
export const allAccounts = 0

/** The platform values the funding account in two parts: its coins and its currencies. */
export const accountParts = { all: [allAccounts], funds: [1, 16], contracts: [2] }

type Reply<Result> = ApiResponse<Result> | undefined

/** One answer for all parts: what is lost or refused for one of them is so for all. */
export async function joinReplies<Result>(asked: Promise<Reply<Result>>[]): Promise<Reply<Result[]>> {
  const replies = (await Promise.all(asked)).filter(reply => reply !== undefined)
  const refusal = replies.find(({ code }) => code !== 200)
  if (refusal) return { ...refusal, result: [] }
  return replies.length === asked.length
    ? { code: 200, msg: '', result: replies.map(({ result }) => result) }
    : undefined
}

export const addAll = (figures: Figure[]): Figure => figures.reduce((sum, figure) => dec.add(sum, figure))

/** How all parts moved together. For a single one, the platform's own share holds. */
export function joinChanges(parts: (AssetChange | null)[], total: Figure): AssetChange {
  const incrementAmount = addAll(parts.map(part => part?.incrementAmount ?? 0))
  const share = dec.div(incrementAmount, dec.sub(total, incrementAmount))
  return { incrementAmount, increaseRate: parts.length === 1 ? (parts[0]?.increaseRate ?? 0) : (share ?? 0) }
}
