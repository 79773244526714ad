import type { ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from './refusal'
import { useSubmit } from './submit'

interface Options<Details extends unknown[], Result> {
  /** It was carried out. Called while the user looks at the page, or as soon as they are back on it. */
  done?: (result: Result, ...details: Details) => unknown
  /** It was not. Without this the user reads the platform's reason. */
  refused?: (reply: ApiResponse<Result>, ...details: Details) => unknown
  /** No answer came: says so, and loads what would tell how it went. Without this the user reads that nobody knows. */
  unknown?: (...details: Details) => unknown
}

/**
 * One request of the user's that changes something, other than an order for money (`useOrder`). `send` only asks; where
 * there turns out to be nothing to send, it gives null.
 */
export function useRequest<Details extends unknown[], Result>(
  send: (...details: Details) => Promise<ApiResponse<Result> | null | undefined>,
  { done, refused, unknown = () => showToast(t('ct.outcomeUnknown')) }: Options<Details, Result> = {},
) {
  // An answer that can't be read is none.
  const unreadable = (error: unknown): undefined => void console.error(error)
  return useSubmit(async (...details: Details) => send(...details).catch(unreadable), {
    done(reply, ...details) {
      if (reply?.code === 200) return done?.(reply.result, ...details)
      return reply && (refused ? refused(reply, ...details) : showRefusal(reply))
    },
    onUnknown: unknown,
  })
}
