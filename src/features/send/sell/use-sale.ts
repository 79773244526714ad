import { computed, reactive, shallowRef, watch } from 'vue'
import { $api, type Gives } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { useOrder } from '@/money/order/order'
import { useQuote } from '@/money/quotes/quote'
import { useQuoteLife } from '@/money/quotes/quote-life'
import { type SavedAccount, takes } from '../accounts/saved-account'
import { createSale, destinationOf, type Sale } from './sale'

/** Sells one coin for another and sends what it brings to somebody saved. Any change asks for another quote. */
export function useSale() {
  const form = reactive({ pay: usePage().options.fromCurrency ?? '', receive: '', amount: '' })
  const payee = shallowRef<SavedAccount>()
  const balance = useBalance(() => form.pay)
  watch(
    () => form.receive,
    coin => payee.value && !takes(payee.value, coin) && (payee.value = undefined),
    { flush: 'sync' },
  )

  const problem = computed(() => {
    if (!form.amount) return undefined
    return dec.compare(form.amount, balance.available.value) === 1 ? t('order.notEnough') : undefined
  })
  const session = useQuote(
    () => {
      const { pay, receive, amount } = form
      if (!payee.value || !pay || !receive || pay === receive || problem.value) return undefined
      return { pay, receive, amount, counts: 'pay', sendTo: destinationOf(payee.value, receive) }
    },
    { renewEvery: 15_000, mayRenew: () => !order.isConfirming.value && !order.isSending.value },
  )
  const sale = computed(() =>
    session.isExpired.value ? undefined : createSale(session.quote.value, payee.value, balance.available.value),
  )

  const order = useOrder<Sale, Gives<'addOrder'>>({
    send: ({ quoteId }) => $api.addOrder({ requestForQuoteId: quoteId }),
    done() {
      form.amount = ''
      payee.value = undefined
      showToast(t('Sell.done'), { icon: 'success' })
    },
    refused(answer) {
      showToast(answer.msg || t('order.refused'), { icon: 'error' })
      void session.refresh()
    },
    settled() {
      session.drop()
      void balance.load()
    },
  })
  const life = useQuoteLife(() => order.order.value)

  function renew(): void {
    order.isConfirming.value = false
    void session.refresh()
  }

  return { form, payee, balance, problem, session, sale, order, life, renew }
}
