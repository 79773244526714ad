import { $api, type RequestOptions } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { everyPage } from '@/kit/every-page'
import { inTime } from '@/kit/patience'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { isCancellable } from '@/trading/stocks/orders/order-status'
import type { StockOrder } from '@/trading/stocks/records'
import { renewStockRows } from '@/trading/stocks/rows'
import { forThisLogin } from '@/store/session'

/** So many orders or positions the platform takes at once. */
export const mostAtOnce = 20

/** All open orders, also those on pages that the user hasn't seen. */
export const everyOpenOrder = (options: RequestOptions) =>
  everyPage<StockOrder>(
    page => forThisLogin($api.stockorder({ ...page, queryType: 'current' }, options)),
    ({ id }) => id,
    options.isQuiet,
  )

/** Cancels every open order that can be cancelled. When there are more than can be at once, `tooMany` has to say so. */
export function useCancelAll(tooMany: () => unknown) {
  const { busy, run } = useSubmit(
    async () => {
      const options = inTime()
      const orders = await everyOpenOrder(options)
      if (!orders) return null
      const orderIds = orders.filter(isCancellable).map(({ id }) => id)
      if (orderIds.length > mostAtOnce) tooMany()
      else if (!orderIds.length) showToast(t('ct.noOrdersToCancel'), { icon: 'warning', duration: 3000 })
      else {
        const reply = await $api.stockcancel({ orderIds }, options)
        return reply && { ...reply, count: orderIds.length, isPart: orderIds.length < orders.length }
      }
      return null
    },
    {
      onUnknown() {
        showToast(t('stocks.cancelAllUnknown'), { duration: 4000 })
        renewStockRows()
      },
    },
  )

  return {
    busy,
    async run(): Promise<void> {
      const reply = await run()
      if (reply?.code === 200) {
        const text = reply.isPart ? t('nc.partialCancelWarning', { count: reply.count }) : t('ct.cancelAllSuccess')
        showToast(text, { icon: reply.isPart ? 'warning' : 'success', duration: 3000 })
      } else if (reply) showRefusal(reply)
      renewStockRows()
    },
  }
}
