/*
 * Takes a swap from its confirmation to the outcome, by giving the general exchange order what is
 * particular to swaps. The order is read from the form's state in `swap`, and `confirm` and `send`
 * pass the user's steps on. Success empties the form and opens the result page, while a refusal
 * over the balance only sets `isShort`.
 */
import { computed, ref } from 'vue'
import { vibrateHeavy, vibrateLight } from '@/host/vibrate'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { causeOf, type Refusal, showRefusal } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useExchangeOrder } from '@/money/quotes/exchange-order'
import { router } from '@/router/router'
import { priceLine } from './price-line'
import { type SwapOrder, termsOf } from './swap'
import type { Swap } from './use-swap'

export const swapRecords = { name: 'orderHistory', params: { type: 'FLASH' } } as const

/** From the slide to the outcome. */
export function useSwapOrder(swap: Swap, help: (refusal: Refusal) => boolean) {
  /** The platform refused the order for want of money. */
  const isShort = ref(false)

  const order = useExchangeOrder<SwapOrder>({
    quoting: swap.session,
    next: () => swap.order.value,
    help,
    about: ({ pay, paid, receive, received }) => ({
      rows: [
        { label: t('swap.youPay'), value: moneyText(pay, paid) },
        { label: t('swap.youReceive'), value: moneyText(receive, received) },
      ],
      records: swapRecords,
    }),
    terms: termsOf,
    needsStatus: true,
    done(confirmed) {
      const price = priceLine(confirmed, swap.terms.base.value, confirmed.rate)
      swap.clear()
      vibrateLight()
      // The result page's route takes no parameters, so the result must be in place before the
      // page opens.
      handOver.put('swapped', { ...confirmed, price })
      router.push({ name: 'swapSucc' })
    },
    refused(answer) {
      // A true answer from `help` means that it has dealt with the refusal, so nothing more is
      // shown.
      if (causeOf(answer, 'quote') === 'balance') isShort.value = true
      else if (!help(answer)) showRefusal(answer, t('Swap.error'), 'quote')
    },
    settled: swap.sources.load,
  })

  return {
    ...order,
    isShort,
    confirm(): void {
      vibrateHeavy()
      order.confirm()
    },
    /** Nothing is sent that can't be paid any more since it was shown. */
    send(): void {
      // With 50 to pay and 49.99 left, the confirmation is ended instead. An unknown balance
      // counts as too little.
      if (dec.isAtLeast(swap.available.value, order.order.value?.paid)) void order.send()
      else order.isConfirming.value = false
    },
    /** What is being exchanged, in words. */
    sent: computed(() => {
      // The empty defaults give the text functions a string for each currency while there is no
      // order.
      const { pay = '', paid, receive = '', received, source } = order.order.value ?? {}
      return { paid: moneyText(pay, paid), account: source?.name, received: moneyText(receive, received) }
    }),
  }
}

export type SwapConfirmation = ReturnType<typeof useSwapOrder>
