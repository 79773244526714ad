/*
 * Runs the form that sells one coin for another and sends the proceeds to a saved payee. The form,
 * the payee and the balance decide whether a quote is asked for. Its answer, the balance and the
 * network fee then become one sale through createSale, and the order works on that sale alone. A
 * sale to an address passes a security check before the order opens.
 */
import { computed, reactive, shallowRef } from 'vue'
import { $api } from '@/api'
import { askForCheck } from '@/features/security'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { useLoaded } from '@/kit/loaded'
import { onOtherUnit } from '@/kit/meant'
import type { Refusal } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { useExchangeOrder } from '@/money/quotes/exchange-order'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import type { SavedAccount } from '../accounts/saved-account'
import { createSale, destinationOf, type Sale } from './sale'
import { rowsOf } from './sale-rows'

/** What a blockchain takes of a coin on its way to somebody. To other users here it costs nothing. */
function useNetworkFee(payee: () => SavedAccount | undefined, symbol: () => string) {
  // The fee is asked for an amount of 1, whatever is sold, so a new amount doesn't ask again.
  const asked = useLoaded(
    (to: { symbol: string; network: string; address: string }) =>
      $api.getWithdrawFee({ withdrawType: 2, ...to, amount: 1 }, { isQuiet: true }),
    {
      // Another user, no payee or no coin to receive gives undefined, since there is no network to
      // ask about.
      of() {
        const { kind, network = '', account: address = '' } = payee() ?? {}
        return kind === 'address' && symbol() ? { symbol: symbol(), network, address } : undefined
      },
    },
  )
  // For an address the fee stays undefined until it is answered, and createSale makes no sale
  // without it. A user's fee must therefore be '0' and not undefined.
  return { asked, fee: computed(() => (payee()?.kind === 'user' ? '0' : asked.answer.value)) }
}

/** Sells one coin for another and sends what it brings to somebody saved. Any change asks for another quote. */
export function useSale(help: (refusal: Refusal) => boolean) {
  const form = reactive({ pay: usePage().options.fromCurrency ?? '', receive: '', amount: '' })
  const payee = shallowRef<SavedAccount>()
  const balance = useBalance(() => form.pay)
  onOtherUnit(
    () => form.pay,
    () => (form.amount = ''),
  )
  // An address was chosen for the coin that was to arrive there.
  onOtherUnit(
    () => form.receive,
    () => payee.value?.kind === 'address' && (payee.value = undefined),
  )

  // A coin can't be paired with itself, so the same coin on both sides counts as no pair.
  const pairing = usePair(() => (form.pay && form.receive && form.pay !== form.receive ? form : undefined))
  const problem = computed(() => {
    if (!form.amount) return undefined
    return dec.compare(form.amount, balance.available.value) === 1 ? t('order.notEnough') : undefined
  })
  // Each value read here is part of what is quoted. The payee belongs to the request, so a quote
  // can't be reused for somebody else.
  const session = useQuote(
    () => {
      const { pay, receive, amount } = form
      if (!payee.value || !pay || !receive || pay === receive || problem.value) return undefined
      if (!pairing.isTradable.value) return undefined
      return { pay, receive, amount, counts: 'pay', sendTo: destinationOf(payee.value, receive) }
    },
    { renewEvery: 15_000, pairing },
  )
  const { asked: feeLoading, fee } = useNetworkFee(
    () => payee.value,
    () => form.receive,
  )
  const sale = computed(() => createSale(session.current.value, payee.value, balance.available.value, fee.value))

  const order = useExchangeOrder<Sale>({
    quoting: session,
    next: () => sale.value,
    help,
    about: sent => ({
      rows: [{ label: t('order.theyReceive'), value: moneyText(sent.receive, sent.arriving) }, ...rowsOf(sent)],
    }),
    terms: (_, tradePass) => ({ tradePass }),
    done() {
      form.amount = ''
      payee.value = undefined
      showToast(t('Sell.done'), { icon: 'success' })
    },
    settled: balance.load,
  })

  /** What leaves for an address takes a check of who the user is, before the price that they confirm. */
  function confirm(): void {
    // Without a sale the kind is undefined too, and the order itself deals with that.
    if (sale.value?.payee.kind !== 'address') return order.confirm()
    const startsAt = { name: 'sell', params: { fromCurrency: form.pay } } as const
    askForCheck({ type: 'verify', notice: t('Sell.checkFirst'), startsAt, done: () => void order.open() })
  }

  function turn(): boolean {
    if (!form.receive) return false
    // Both coins are read into the new object before either is assigned, so neither is lost.
    Object.assign(form, { pay: form.receive, receive: form.pay })
    return true
  }

  const trouble = computed(() => (pairing.isTradable.value ? session.problem.value : t('Swap.NotTradable')))

  return { form, payee, balance, problem, trouble, sale, feeLoading, order, confirm, turn }
}
