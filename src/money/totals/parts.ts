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

/** A share below this is rounded too much to tell of how much it is a part. */
const tellingRate = '0.0001'

/** What a change is measured against: more than what is there now, where money has been moved elsewhere since. */
function baseOf({ incrementAmount, increaseRate }: AssetChange, amount: Figure): Figure {
  const isTelling = dec.isAtLeast(dec.max(increaseRate, dec.sub(0, increaseRate)), tellingRate)
  return isTelling ? dec.div(incrementAmount, increaseRate) : dec.sub(amount, incrementAmount)
}

/** What all parts earned together, each with what it is worth now. For a single one, the platform's own share holds. */
export function joinChanges(parts: (AssetChange | null)[], amounts: Figure[]): AssetChange {
  const changes = parts.map(part => ({
    incrementAmount: part?.incrementAmount || 0,
    increaseRate: part?.increaseRate || 0,
  }))
  const [first] = changes
  if (changes.length === 1 && first) return first
  const incrementAmount = addAll(changes.map(change => change.incrementAmount))
  const base = addAll(changes.map((change, index) => baseOf(change, amounts[index])))
  return { incrementAmount, increaseRate: dec.div(incrementAmount, base) ?? 0 }
}
