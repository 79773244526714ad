import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { signedIn } from '@/host/signed-in'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { onOtherUnit } from '@/kit/meant'
import type { Refusal } from '@/kit/refusal'
import { currencyDecimals } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useAssets } from '@/money/balance/assets'
import { useBalance } from '@/money/balance/balance'
import { usePaySources } from '@/money/bank/pay-sources'
import { bankStatus, type BankTransferResult } from '@/money/bank/transfer-records'
import { outcomeOf } from '@/money/outcome'
import { usePayee } from '@/money/payees/payee'
import { usePair } from '@/money/quotes/pair'
import { useQuote } from '@/money/quotes/quote'
import { useQuotedOrder } from '@/money/quotes/quoted-order'
import { router } from '@/router/router'
import { accountFor, createPayment, findProblem, noAccount, type Payment, readStart, requestOf } from './payment'
import { summaryOf } from './payment-texts'
import { usePayeeAccount } from './use-payee-account'

function send(payment: Payment, tradePass: string) {
  const { operation, order } = requestOf(payment, signedIn.uid)
  if (operation === 'createQxTransfers') return $api.createQxTransfers({ ...order, tradePass })
  if (operation === 'createTransfers') return $api.createTransfers({ ...order, tradePass })
  if (operation === 'qxTransferRail') return $api.qxTransferRail({ ...order, tradePass })
  return $api.qxTransferRailDifferentCoin({ ...order, tradePass })
}

/** Between two balances no bank has a say: unless something else is told, what was taken has arrived. */
function endOf({ isToBank, source, quoteId }: Payment, result: BankTransferResult) {
  const isWithin = !isToBank && source.type === 'FUND' && !quoteId
  return outcomeOf('payment', result?.status || (isWithin ? bankStatus.accepted : undefined))
}

/** The payee, the amount in two currencies, the account that pays, and the quote that connects them. */
export function usePayment(help: (refusal: Refusal) => boolean) {
  const start = readStart(usePage().options)
  const form = reactive({ ...start.form })
  onOtherUnit(
    () => form.receive,
    () => (form.amount = ''),
  )
  const payee = usePayee(start.user)
  const account = usePayeeAccount(
    () => payee.payee.value,
    () => form.receive,
  )
  const sources = usePaySources(() => form.pay, { meant: start.accountId })
  const received = useBalance(() => form.receive)
  const decimals = computed(() => currencyDecimals(form.receive) ?? received.decimals.value)

  const pairing = usePair(() => (form.pay === form.receive ? undefined : form))
  const isTradable = computed(() => form.pay === form.receive || pairing.isTradable.value)
  const isQuoted = computed(
    () => form.pay !== form.receive && isTradable.value && dec.isPositive(form.amount) && form.amount !== '',
  )
  const session = useQuote(() => (isQuoted.value ? { ...form, counts: 'receive' } : undefined), {
    pairing,
    renewEvery: 15_000,
  })

  const means = computed(() => ({
    payee: payee.payee.value,
    // Who was asked for money by somebody whom the bank doesn't know pays to the balance.
    account: account.account.value ?? (start.target || !account.isRefused.value ? undefined : noAccount),
    source: sources.source.value,
    decimals: decimals.value,
    quote: session.current.value,
  }))
  const payment = computed(() => createPayment(start.target, form, means.value))
  const problem = computed(() => {
    const key = findProblem(form, means.value)
    return key && t(key)
  })

  const order = useQuotedOrder<Payment, BankTransferResult>({
    quoting: session,
    next: () => payment.value,
    help,
    about: summaryOf,
    send,
    done(result, sent) {
      const outcome = endOf(sent, result)
      handOver.put('paidUser', { payment: sent, outcome, time: result?.time, orderId: result?.payerOrderId })
      // Who was refused comes back to the form as it was.
      if (outcome === 'failed') router.push({ name: 'bankQxResult' })
      else router.replace({ name: 'bankQxResult' })
    },
    settled: sources.load,
  })

  /** The payee has no account where the money would have to arrive. */
  const lacksAccount = ref(false)
  function confirm(): void {
    const wanted = payment.value
    if (wanted?.isToBank && !wanted.account.accountId) lacksAccount.value = true
    else order.confirm()
  }

  /** The payer follows the payee's currency until another one is chosen. */
  const receive = (coin: string) => Object.assign(form, { receive: coin, pay: coin })

  return {
    start,
    /** Of a currency or coin. */
    pictureOf: useAssets().pictureOf,
    form,
    payee,
    /** Nobody knows where it would arrive. */
    lacksAnswer: computed(
      () => account.hasFailed.value && !accountFor(start.target, form, sources.source.value, means.value.account),
    ),
    account,
    sources,
    decimals,
    session,
    isTradable,
    paid: computed(() => (form.pay === form.receive ? form.amount || undefined : means.value.quote?.paid)),
    payment,
    problem,
    order,
    lacksAccount,
    confirm,
    receive,
  }
}

export type UserPayment = ReturnType<typeof usePayment>
