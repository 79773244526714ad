import { computed, ref } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePagedList } from '@/kit/paged-list'
import { showRefusal } from '@/kit/refusal'
import { useRequest } from '@/kit/request'
import { readOrder, type StandingOrder } from './standing-order'

const pageSize = 10
type Change = 'enableRepeatTask' | 'disableRepeatTask' | 'deleteRepeatTask'

/**
 * The orders that go on without the user. They can be filled at any time, so the list is asked for again and again, and
 * whenever the platform has something to tell.
 */
export function useStandingOrders() {
  const total = ref<number>()
  const list = usePagedList<StandingOrder>(
    async pageNum => {
      const reply = await $api.getRepeatTask({ pageNum, pageSize }, { isQuiet: true })
      if (reply?.code !== 200) return undefined
      total.value = reply.result.total ?? 0
      return { rows: reply.result.data.map(readOrder), hasNext: reply.result.hasNext }
    },
    order => order.id || order,
    { every: 15_000 },
  )

  /** What stands there must not be older than what the user has just done. */
  async function reload(): Promise<void> {
    await list.reload()
    if (list.state.value === 'failed') list.rows.value = []
  }

  const request = useRequest((change: Change, { id, type }: StandingOrder) => $api[change]({ taskId: id, type }), {
    done(_, change) {
      if (change === 'deleteRepeatTask') showToast(t('ct.cancelSuccess'), { icon: 'success' })
      void reload()
    },
    refused(reply) {
      showRefusal(reply)
      void reload()
    },
    unknown() {
      showToast(t('exchange.changeUnknown'))
      void reload()
    },
  })

  return {
    list,
    total,
    /** When this changes, so have the balances. */
    spending: computed(() => list.rows.value.map(({ id, spent }) => `${id} ${spent}`).join()),
    isBusy: request.busy,
    pause(order: StandingOrder) {
      if (order.isUnderWay) showToast(t('exchange.orderUnderWay'))
      else void request.run('disableRepeatTask', order)
    },
    resume: (order: StandingOrder) => void request.run('enableRepeatTask', order),
    cancel(order: StandingOrder) {
      if (order.id) void request.run('deleteRepeatTask', order)
      else showToast(t('exchange.orderIdMissing'))
    },
  }
}
