import type { ApiResponse, RequestOptions } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { inTime } from '@/kit/patience'
import { useRequest } from '@/kit/request'
import { useBank } from '@/store/bank'
import type { BankApplicationStatus } from '@/store/records'
import { forThisLogin } from '@/store/session'
import { drawnOrders } from './fees/drawn-orders'
import { drafts } from './fields/draft'
import { askStanding, type Standing } from './standing'

type Reply<Result> = ApiResponse<Result | undefined> | undefined

interface Part<Details extends unknown[], Result> {
  /** Whether the platform has it, by how the application stands. */
  isThere: (standing: Standing) => boolean
  /** Where the application stands once the platform has accepted it. */
  becomes: (result: Result) => Partial<BankApplicationStatus>
  /** Under which names the phone keeps it. */
  draftNames: string[]
  /** `result` is missing when the answer was lost and the platform has told otherwise that it has everything. */
  done: (result: Result | undefined, ...details: Details) => unknown
}

export interface Occasion {
  standing: Standing
  options: RequestOptions
}

/** In place of the platform's answer: why it got nothing. */
export const nothingSent = (msg: string): ApiResponse<never> => ({ code: 0, msg, result: undefined as never })

/**
 * Hands in a part of the application. The platform is asked first, and again when no answer came: nothing is sent twice,
 * and the user hears whether it has arrived. `send` hands `by.options` to its requests.
 */
export function useSending<Details extends unknown[], Result>(
  send: (by: Occasion, ...details: Details) => Promise<ApiResponse<Result> | null | undefined>,
  { isThere, becomes, draftNames, done }: Part<Details, Result>,
) {
  const arrived = { code: 200, msg: '', result: undefined }

  async function handIn(...details: Details): Promise<Reply<Result> | null> {
    const options = { ...inTime(), isQuiet: true }
    const before = await askStanding(options)
    if (before?.code !== 200) return nothingSent(t('accountOpening.unreachable'))
    if (isThere(before.result)) return arrived
    const reply = await forThisLogin(send({ standing: before.result, options }, ...details))
    if (reply?.code === 200 || reply?.success === true) {
      if (!before.result.isOpened) useBank().accept(becomes(reply.result))
      return { ...reply, code: 200 }
    }
    if (reply !== undefined) return reply
    const after = await askStanding(options)
    if (after?.code !== 200) return undefined
    return isThere(after.result) ? arrived : nothingSent(t('accountOpening.notArrived'))
  }

  return useRequest(
    async (...details: Details) => {
      const reply = await forThisLogin(handIn(...details))
      if (reply?.code === 200) {
        drafts.markSent(...draftNames)
        // It has used up what was paid for it: should the bank refuse, the next one has a fee of its own.
        drawnOrders.forget()
      }
      return reply
    },
    { done, unknown: () => showToast(t('accountOpening.unknown')) },
  )
}
