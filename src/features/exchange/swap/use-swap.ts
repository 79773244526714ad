import { computed, reactive, ref, watch } from 'vue'
import { onPageShow, usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { vibrateMedium } from '@/host/vibrate'
import { t } from '@/i18n'
import { dec } from '@/lib/decimal'
import { useBalance } from '@/money/balance/balance'
import { usePaySources } from '@/money/bank/pay-sources'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import { useRate } from '@/money/quotes/rate'
import {
  createOrder,
  decimalsOf,
  findProblem,
  limitsOf,
  pickReceived,
  type Problem,
  readStart,
  type Side,
  type SwapForm,
} from './swap'
import { useSwapCoins } from './use-swap-coins'

/** A quote is asked so long after the last key, and renewed when it is so old. */
export const [quoteDelay, quoteRenewal] = [1000, 15_000]

const textOf = (problem: Problem | undefined) => problem && t(problem.key, problem.params)

/** The two currencies and amounts, the account that pays, and the quote that connects them. */
export function useSwap() {
  const { options } = usePage()
  const form = reactive<SwapForm>({ ...readStart(options), amount: '', counts: 'pay' })
  /** Nobody is told that an amount is missing before there has been one. */
  const hasBegun = ref(false)
  /** Counts the amounts that were more than there is. */
  const shakes = ref(0)

  const coins = useSwapCoins(() => form.pay)
  const sources = usePaySources(() => form.pay)
  const received = useBalance(() => form.receive)
  const pairing = usePair(() => form)
  const price = useRate(
    () => form.pay,
    () => form.receive,
  )
  const { pair, isTradable } = pairing

  const decimals = computed(() => ({
    pay: decimalsOf(form.pay, pair.value, sources.decimals.value),
    receive: decimalsOf(form.receive, pair.value, received.decimals.value),
  }))
  const limitsFor = (side: Side) =>
    limitsOf(side, form, { pair: pair.value, rate: price.price.value }, decimals.value[side])
  const limits = computed(() => ({ pay: limitsFor('pay'), receive: limitsFor('receive') }))
  const available = computed(() => sources.source.value?.available)

  const typedProblem = computed(() =>
    findProblem(
      form.amount,
      form[form.counts],
      limits.value[form.counts],
      form.counts === 'pay' ? available.value : undefined,
    ),
  )
  /** Set while the user reads the quote on its confirmation. */
  const isConfirming = ref(false)
  const session = useQuote(() => ({ ...form, amount: typedProblem.value?.isHopeless ? '' : form.amount }), {
    delay: quoteDelay,
    renewEvery: quoteRenewal,
    mayRenew: () => !isConfirming.value,
    pairing,
    supportSplitOrderStatus: options.supportSplitOrderStatus === 'true',
  })

  const amounts = computed(() => {
    const { paid, received } = session.quote.value ?? {}
    return form.counts === 'pay'
      ? { pay: form.amount, receive: dec.plain(received) ?? '' }
      : { pay: dec.plain(paid) ?? '', receive: form.amount }
  })

  const problems = computed(() => {
    // The platform has a price for what a quote fills in, so only the balance can stand in its way.
    const paid =
      form.counts === 'pay' ? typedProblem.value : findProblem(amounts.value.pay, form.pay, {}, available.value)
    const isMissing = hasBegun.value && !form.amount && isTradable.value
    const isShort = session.refusal.value?.code === 7777
    return {
      pay:
        textOf(paid) ??
        (isShort ? t('pr.insufficientBalanceNew') : undefined) ??
        (isMissing ? t('pr.paymentAmountCannotBeEmpty') : undefined),
      receive: form.counts === 'receive' ? textOf(typedProblem.value) : undefined,
    }
  })

  /** Nothing until one quote, for what stands there, can be paid by the account that stands there. */
  const order = computed(() =>
    problems.value.pay || problems.value.receive || session.isExpired.value
      ? undefined
      : createOrder(session.quote.value, sources.source.value),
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

  function choose(side: Side, symbol: string): boolean {
    const isSame = symbol === form[side === 'pay' ? 'receive' : 'pay']
    if (isSame) showToast(t('pr.selectDifferentCurrency'))
    else if (symbol !== form[side]) {
      clear()
      form[side] = symbol
    }
    return !isSame
  }

  /** Both currencies change places, and their amounts with them: what would have come is now paid. */
  function turn(): boolean {
    const problem = session.isAsking.value ? 'pr.queryingPrice' : !form.receive && 'pr.selectTargetCurrency'
    const { pay, receive } = amounts.value
    const entry = receive ? { amount: receive, counts: 'pay' } : { amount: pay, counts: 'receive' }
    if (problem) showToast(t(problem))
    else Object.assign(form, { pay: form.receive, receive: form.pay }, entry)
    return !problem
  }

  watch(coins.receivable, found => {
    if (found) form.receive = pickReceived(form.receive, found)
  })
  // What was in the way, such as a missing verification, may be gone.
  onPageShow(() => session.refusal.value && session.refresh())

  return {
    form,
    coins,
    sources,
    session,
    isTradable,
    isConfirming,
    available,
    decimals,
    limits,
    amounts,
    problems,
    order,
    shakes,
    /** The currency in whose units the price is told. */
    base: computed(() => pair.value?.baseCoin ?? form.pay),
    /** What one unit paid brings at present. */
    price: computed(() => session.quote.value?.rate ?? price.price.value),
    /** All that can be paid at once. */
    most: computed(() => dec.min(available.value, limits.value.pay.most ?? available.value)),
    enter,
    clear,
    choose,
    turn,
  }
}

export type Swap = ReturnType<typeof useSwap>
