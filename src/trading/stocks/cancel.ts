import { ref } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import type { StockOrder } from './records'
import { renewStockRows } from './rows'

/**
 * Cancels one open order at a time. Whatever the outcome, and above all without one, the lists load anew, and so does
 * what `changed` knows of: the order may have been filled meanwhile.
 */
export function useCancelStockOrder(changed?: () => unknown) {
  function renew(): void {
    renewStockRows()
    changed?.()
  }
  const busyWith = ref<string>()
  const { run } = useSubmit(
    async ({ id }: Pick<StockOrder, 'id'>) => {
      busyWith.value = id
      try {
        return await $api.stockcancel({ orderIds: [id] })
      } finally {
        busyWith.value = undefined
      }
    },
    {
      onUnknown() {
        showToast(t('ct.cancelUnknown'), { duration: 4000 })
        renew()
      },
    },
  )

  return {
    busyWith,
    async run(order: Pick<StockOrder, 'id'>): Promise<void> {
      const reply = await run(order)
      if (!reply) return
      if (reply.code === 200) showToast(t('ct.orderCancelSuccess'), { icon: 'success', duration: 3000 })
      else showRefusal(reply)
      renew()
    },
  }
}
