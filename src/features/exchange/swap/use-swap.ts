import { computed, reactive, ref } from 'vue'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { useMeant } from '@/kit/meant'
import { causeOf } from '@/kit/refusal'
import { dec } from '@/lib/decimal'
import { usePaySources } from '@/money/bank/pay-sources'
import { useQuote } from '@/money/quotes/quote'
import {
  amountsOf,
  createOrder,
  findProblem,
  type Problem,
  readStart,
  type Side,
  type SwapForm,
  turnRound,
} from './swap'
import { useSwapCoins } from './use-swap-coins'
import { useTerms } from './use-terms'

/** A quote is asked so long after the last key, and renewed when it is so old. */
export const [quoteDelay, quoteRenewal] = [1000, 15_000]

const textOf = (problem: Problem | undefined) => problem && t(problem.key, problem.params)

/** The two currencies and amounts, the account that pays, and the quote that connects them. */
export function useSwap() {
  const { options } = usePage()
  const start = readStart(options)
  const pay = ref(start.pay)
  const coins = useSwapCoins(() => pay.value)
  const received = useMeant(() => coins.receivable.value?.filter(({ isTradable }) => isTradable), 'symbol', {
    meant: start.receive,
    usual: () => undefined,
  })
  const receive = computed({ get: () => received.key.value ?? '', set: symbol => (received.key.value = symbol) })
  const form: SwapForm = reactive({ pay, receive, amount: '', counts: 'pay' })
  /** Nobody is told that an amount is missing before there has been one. */
  const hasBegun = ref(false)
  /** Counts the amounts that were more than there is. */
  const shakes = ref(0)

  const sources = usePaySources(() => form.pay)
  const available = computed(() => sources.source.value?.available)
  const terms = useTerms(form, () => sources.decimals.value)

  const typedProblem = computed(() => {
    const { amount, counts } = form
    return findProblem(amount, form[counts], terms.limits.value[counts], counts === 'pay' ? available.value : undefined)
  })
  const session = useQuote(() => ({ ...form, amount: typedProblem.value?.isHopeless ? '' : form.amount }), {
    delay: quoteDelay,
    renewEvery: quoteRenewal,
    pairing: terms.pairing,
    supportSplitOrderStatus: options.supportSplitOrderStatus === 'true',
  })
  const amounts = computed(() => amountsOf(form, session.quote.value))

  const paidProblem = computed(() => {
    // The platform has a price for what a quote fills in, so only the balance can stand in its way.
    const found =
      form.counts === 'pay' ? typedProblem.value : findProblem(amounts.value.pay, form.pay, {}, available.value)
    if (found) return textOf(found)
    if (session.refusal.value && causeOf(session.refusal.value, 'quote') === 'balance') return session.problem.value
    const isMissing = hasBegun.value && !form.amount && terms.pairing.isTradable.value
    return isMissing ? t('pr.paymentAmountCannotBeEmpty') : undefined
  })
  const problems = computed(() => ({
    pay: paidProblem.value,
    receive: received.problem.value ?? (form.counts === 'receive' ? textOf(typedProblem.value) : undefined),
  }))

  /** Nothing until one quote, for what stands there, can be paid by the account that stands there. */
  const order = computed(() =>
    typedProblem.value ? undefined : createOrder(session.current.value, sources.source.value),
  )

  function enter(side: Side, amount: string): void {
    // A field also tells what was written into it.
    if (amount === amounts.value[side]) return
    Object.assign(form, { amount, counts: side })
    if (amount) hasBegun.value = true
    if (typedProblem.value) vibrateMedium()
    if (dec.compare(amounts.value.pay, available.value) === 1) shakes.value++
  }

  function clear(): void {
    Object.assign(form, { amount: '', counts: 'pay' })
    hasBegun.value = false
  }

  /** Tells whether it can be chosen. */
  function choose(side: Side, symbol: string): boolean {
    const isSame = symbol === form[side === 'pay' ? 'receive' : 'pay']
    if (isSame) showToast(t('pr.selectDifferentCurrency'))
    else if (symbol !== form[side]) {
      clear()
      form[side] = symbol
    }
    return !isSame
  }

  /** Tells whether the two could change places. */
  function turn(): boolean {
    const problem = session.isAsking.value ? 'pr.queryingPrice' : !form.receive && 'pr.selectTargetCurrency'
    if (problem) showToast(t(problem))
    else Object.assign(form, turnRound(form, amounts.value))
    return !problem
  }

  return {
    form,
    coins,
    sources,
    available,
    terms,
    session,
    amounts,
    problems,
    order,
    shakes,
    /** What one unit paid brings at present. */
    price: computed(() => session.current.value?.rate ?? terms.price.value),
    /** All that can be paid at once. */
    most: computed(() => dec.min(available.value, terms.limits.value.pay.most ?? available.value)),
    enter,
    clear,
    choose,
    turn,
  }
}

export type Swap = ReturnType<typeof useSwap>
