import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'

/** Tells whether the platform did what it was asked for, or nothing without an answer. A refusal is shown in its own words. */
export function carriedOut(answer: ApiResponse | undefined): boolean | undefined {
  if (!answer) return undefined
  if (answer.code !== 200) showToast(answer.msg)
  return answer.code === 200
}
