import { $api, type ApiResponse, type RequestOptions, serverNow } from '@/api'
import { drafts } from '../fields/draft'
import type { FeeQuestion } from './use-fees'

/** What is paid by a code is counted no later than this. */
const counted = 3_600_000

/** An order whose code the user has seen. It may have been paid, also by who has left the page since. */
export interface DrawnOrder extends FeeQuestion {
  orderNo: string
  time: number
}

const name = 'wechatOrders'

export const drawnOrders = {
  /** The newest first. */
  list: (): DrawnOrder[] =>
    (drafts.read<{ orders: DrawnOrder[] }>(name)?.orders ?? []).filter(({ time }) => serverNow() - time < counted),
  add: (orderNo: string, { symbol, isCompany }: FeeQuestion): void =>
    drafts.save(name, { orders: [{ orderNo, symbol, isCompany, time: serverNow() }, ...drawnOrders.list()] }),
  /** The fee is paid. A later application has a fee of its own. */
  forget: (): void => drafts.remove(name),

  /** How they stand together: the one that is paid, or what is said of the newest. Nothing when no answer came. */
  async check(options: RequestOptions): Promise<{ paid?: DrawnOrder; refusal?: ApiResponse } | undefined> {
    let refusal: ApiResponse | undefined
    for (const order of drawnOrders.list()) {
      const reply = await $api.wxPayComplete({ orderNo: order.orderNo }, { ...options, isQuiet: true })
      if (!reply) return undefined
      if (reply.code === 200) return { paid: order }
      refusal ??= reply
    }
    return { refusal }
  },
}
