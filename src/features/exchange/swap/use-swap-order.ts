import { ref, watch } from 'vue'
import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { vibrateHeavy, vibrateLight } from '@/host/vibrate'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { useQuoteLife } from '@/money/quotes/quote-life'
import type { RfqOrderResult } from '@/money/quotes/records'
import { router } from '@/router/router'
import { remedyOf, requestOf, type SwapOrder } from './swap'
import type { Swap } from './use-swap'

/** What stands in the way of an order that was refused. */
export type Obstacle = 'balance' | 'verification' | 'notFilled'

/** From the slide to the outcome: one quote is shown, and that one is sent, or none. */
export function useSwapOrder(swap: Swap) {
  const obstacle = ref<Obstacle>()

  const order = useOrder<SwapOrder, RfqOrderResult | null>({
    send: confirmed => $api.addOrder(requestOf(confirmed)),
    done(result, confirmed) {
      swap.clear()
      if (result?.orderStatus !== 'SUCCESS') {
        obstacle.value = 'notFilled'
        return
      }
      vibrateLight()
      handOver.put('swapped', confirmed)
      router.push({ name: 'swapSucc' })
    },
    refused(answer) {
      obstacle.value = remedyOf(answer)
      if (!obstacle.value) showToast(answer.msg || t('Swap.error'), { icon: 'error' })
      void swap.session.refresh()
    },
    settled() {
      swap.session.drop()
      void swap.sources.load()
    },
  })
  const life = useQuoteLife(() => order.order.value)

  watch(order.isConfirming, isShown => (swap.isConfirming.value = isShown))

  function confirm(): void {
    if (!swap.order.value) return
    vibrateHeavy()
    order.confirm(swap.order.value)
  }

  /** Nothing is sent that has run out or can't be paid any more since it was shown. */
  function send(): void {
    const shown = order.order.value
    if (!shown || !life.holds()) return
    if (dec.isAtLeast(swap.available.value, shown.paid)) void order.send()
    else order.isConfirming.value = false
  }

  function renew(): void {
    order.isConfirming.value = false
    void swap.session.refresh()
  }

  return { ...order, obstacle, life, confirm, send, renew }
}

export type SwapConfirmation = ReturnType<typeof useSwapOrder>
