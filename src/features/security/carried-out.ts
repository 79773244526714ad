import type { ApiResponse } from '@/api'
import { showRefusal } from '@/kit/refusal'

/** Tells whether the platform did what it was asked for, or nothing without an answer. A refusal is shown in its own words. */
export function carriedOut(answer: ApiResponse | undefined): boolean | undefined {
  if (!answer) return undefined
  if (answer.code !== 200) showRefusal(answer)
  return answer.code === 200
}
