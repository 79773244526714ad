import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { useBalance } from '@/money/balance/balance'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import type { InternalTransferRequest } from './records'
import { createTransfer, findProblem } from './transfer'

/** Refusals after which the user can put something right on this page; any other one ends the transfer. */
const mendable = [-11, 14000, 50000]

export function useTransfer() {
  const { symbol = '' } = usePage().options
  const payee = handOver.peek('payee')
  const form = reactive({ amount: '', remark: '' })
  const balance = useBalance(symbol)
  const means = computed(() => ({ available: balance.available.value, most: balance.most.value }))
  const transfer = computed(() => payee && createTransfer(payee, symbol, form, means.value))
  const isAskingPin = ref(false)

  function showResult({ amount }: InternalTransferRequest, problem?: string): void {
    if (!payee) return
    handOver.put('sentToUser', { payee, amount, symbol, problem })
    form.amount = ''
    router.push({ name: 'withdrawQxResult' })
  }

  const order = useOrder<InternalTransferRequest, { transactionId?: string } | null>({
    send: (confirmed, tradePass) => $api.withdraw({ ...confirmed, tradePass }),
    done: (_, confirmed) => showResult(confirmed),
    refused({ code, msg, result }, confirmed) {
      if (mendable.includes(code) || (code === 9999 && !result)) showToast(msg, { icon: 'error' })
      else showResult(confirmed, msg || t('order.refused'))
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
    isAskingPin,
  }
}
