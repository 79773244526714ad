import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useRequest } from '@/kit/request'
import { drafts } from './fields/draft'
import { askStanding, type Standing } from './standing'

type Reply<Result> = ApiResponse<Result | undefined> | undefined

interface Part<Details extends unknown[], Result> {
  /** Whether the platform has it, by how the application stands. */
  isThere: (standing: Standing) => boolean
  /** What the phone keeps of it until it has arrived. */
  draftNames: string[]
  /** `result` is missing when the answer was lost and the platform has told otherwise that it has everything. */
  done: (result: Result | undefined, ...details: Details) => unknown
}

const nothingSent = (msg: string) => ({ code: 0, msg, result: undefined })

/**
 * Hands in a part of the application. The platform is asked first, and again when no answer came: nothing is sent twice,
 * and the user hears whether it has arrived.
 */
export function useSending<Details extends unknown[], Result>(
  send: (standing: Standing, ...details: Details) => Promise<ApiResponse<Result> | null | undefined>,
  { isThere, draftNames, done }: Part<Details, Result>,
) {
  const arrived = { code: 200, msg: '', result: undefined }

  async function handIn(...details: Details): Promise<Reply<Result> | null> {
    const before = await askStanding()
    if (before?.code !== 200) return nothingSent(t('accountOpening.unreachable'))
    if (isThere(before.result)) return arrived
    const reply = await send(before.result, ...details)
    if (reply !== undefined) return reply
    const after = await askStanding()
    if (after?.code !== 200) return undefined
    return isThere(after.result) ? arrived : nothingSent(t('accountOpening.notArrived'))
  }

  return useRequest(
    async (...details: Details) => {
      const reply = await handIn(...details)
      if (reply?.code === 200) drafts.remove(...draftNames)
      return reply
    },
    { done, unknown: () => showToast(t('accountOpening.unknown')) },
  )
}
