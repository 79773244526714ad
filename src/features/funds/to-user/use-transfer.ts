/*
 * Drives the page on which one user pays another. The form and the balance feed a computed
 * transfer, which the order takes through confirmation and PIN to the platform. A success or a
 * final refusal is handed over to the result page; what can be mended is shown here, and the form
 * keeps its amount.
 */
import { computed, reactive } from 'vue'
import { $api, type ApiResponse } from '@/api'
import { usePinStep } from '@/features/security'
import { usePage } from '@/host/page'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { causeOf, refusalText, showRefusal } from '@/kit/refusal'
import { amountText } from '@/lib/amounts'
import { useBalance } from '@/money/balance/balance'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import type { InternalTransferRequest } from './records'
import { createTransfer, findProblem, rowsOf } from './transfer'

/** The user can put it right on this page; any other refusal ends the transfer. */
const isMendable = (answer: ApiResponse) =>
  ['pin', 'balance'].includes(causeOf(answer) ?? '') || (answer.code === 9999 && !answer.result)

export function useTransfer() {
  const { symbol = '' } = usePage().options
  // Without a payee there is no transfer either, whatever the form holds.
  const payee = handOver.peek('payee')
  const form = reactive({ amount: '', remark: '' })
  const balance = useBalance(symbol)
  const means = computed(() => ({ available: balance.available.value, most: balance.most.value }))
  const transfer = computed(() => payee && createTransfer(payee, symbol, form, means.value))
  const pin = usePinStep()

  function showResult({ amount }: InternalTransferRequest, problem?: string): void {
    if (!payee) return
    handOver.put('sentToUser', { payee, amount, symbol, problem })
    // An empty amount makes the transfer undefined, so a user who comes back can't send the same
    // one again by mistake.
    form.amount = ''
    router.push({ name: 'withdrawQxResult' })
  }

  const order = useOrder<InternalTransferRequest, { transactionId?: string } | null>({
    about: sent => ({
      rows: [{ label: t('ct.amount'), value: `${amountText(sent.amount)} ${symbol}` }, ...rowsOf(sent, payee)],
    }),
    // What goes out is the transfer as it was confirmed; the form isn't read again.
    send: (confirmed, tradePass) => $api.withdraw({ ...confirmed, tradePass }),
    done: (_, confirmed) => showResult(confirmed),
    // A missing PIN has to come first: it is no mendable cause, and would otherwise end the
    // transfer on the result page.
    refused(answer, confirmed) {
      if (causeOf(answer) === 'noPin') pin.setUp()
      else if (isMendable(answer)) showRefusal(answer, t('order.refused'))
      else showResult(confirmed, refusalText(answer, t('order.refused')))
    },
    settled: balance.load,
  })

  return {
    symbol,
    payee,
    form,
    balance,
    problem: computed(() => {
      const key = findProblem(form, means.value)
      return key && t(key)
    }),
    transfer,
    order,
    pin,
  }
}
