import { computed, onScopeDispose, ref } from 'vue'
import { usePage } from '@/host/page'
import { dec } from '@/lib/decimal'
import { readPaymentRequest } from '@/money/bank/payment-link'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import { railInfo } from '@/money/bank/rails'
import { findMethod, type PayMethod, payMethods, railOf } from './payer'

/** Nobody has paid by bank before that. */
const noticeAfter = 20_000

/** A request as its payer meets it: what to pay, in which currency, and by which way. */
export function usePayer() {
  const { options } = usePage()
  const request = readPaymentRequest(options)
  const given = request?.accepts.length ? request.accepts : ['USDC', 'USDT'].map(symbol => ({ symbol, accountId: '' }))
  const isAsked = ({ symbol }: { symbol: string }) => Number(symbol === request?.symbol)
  const accepts = request?.accepts.length ? given.toSorted((a, b) => isAsked(b) - isAsked(a)) : given

  const currency = ref(accepts[0]?.symbol ?? '')
  const method = ref<PayMethod>(findMethod(currency.value, options.method) ?? 'qx')
  const rail = computed(() => railOf(method.value, currency.value))
  const isSame = computed(() => currency.value === request?.symbol)

  const exchange = () =>
    request && !isSame.value ? { pay: currency.value, receive: request.symbol, amount: request.amount } : undefined
  const pairing = usePair(exchange)
  const quoting = useQuote(
    () => {
      const wish = exchange()
      return wish && pairing.isTradable.value ? { ...wish, counts: 'receive' } : undefined
    },
    { isOpen: true, renewEvery: 15_000, pairing },
  )
  /** What the payer sends; nothing while nobody knows. */
  const amount = computed(() => {
    if (isSame.value) return request?.amount
    return dec.plain(quoting.current.value?.paid)
  })

  /** The least that the bank takes by the chosen way, where the payer would send less. */
  const least = computed(() => {
    const { minimum } = railInfo(rail.value ?? '')
    return rail.value && dec.compare(amount.value, minimum) === -1 ? minimum : undefined
  })

  const mayNotify = ref(false)
  let waiting: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(waiting))

  function chooseMethod(wanted: PayMethod): void {
    method.value = wanted
    mayNotify.value = false
    clearTimeout(waiting)
    if (rail.value) waiting = setTimeout(() => (mayNotify.value = true), noticeAfter)
  }
  function chooseCurrency(symbol: string): void {
    currency.value = symbol
    chooseMethod('qx')
  }

  return {
    request,
    accepts,
    accountId: computed(() => accepts.find(({ symbol }) => symbol === currency.value)?.accountId ?? ''),
    currency,
    method,
    methods: computed(() => payMethods(currency.value)),
    rail,
    amount,
    isTradable: pairing.isTradable,
    problem: quoting.problem,
    least,
    mayNotify: computed(() => mayNotify.value && !least.value),
    chooseMethod,
    chooseCurrency,
  }
}
