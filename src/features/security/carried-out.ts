import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'

/** Tells whether the platform did what it was asked for; a refusal is shown in its own words. */
export async function carriedOut(reply: Promise<ApiResponse | undefined>): Promise<boolean> {
  const answer = await reply
  if (answer?.code === 200) return true
  if (answer) showToast(answer.msg)
  return false
}
