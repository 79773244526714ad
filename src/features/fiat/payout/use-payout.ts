import { computed, ref } from 'vue'
import { $api } from '@/api'
import { pages } from '@/host/pages'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { refusalText } from '@/kit/refusal'
import { moneyText } from '@/lib/currencies'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { pathOf, router } from '@/router/router'
import { createOrder, type PayoutOrder } from './payout'
import type { PayoutDraft } from './records'
import { useFee } from './use-fee'

const steps = ['transferOut', 'transferOutIndexStep2'] as const

/** Sends a transfer to another bank, once for each time it is confirmed. */
export function usePayout(draft: PayoutDraft) {
  const { payee, account, amount } = draft
  const memo = ref('')
  const cost = useFee(() => ({ type: payee.paymentType, accountId: account.accountId, amount }))
  const total = computed(() => dec.add(amount, cost.fee.value))

  const inMoney = (figure: string | undefined) => moneyText(payee.asset, figure)

  /** Why the bank didn't take it. */
  const refusal = ref('')

  const order = useOrder<PayoutOrder, null>({
    about: () => ({
      rows: [
        { label: t('fiatBankNew.amount'), value: inMoney(amount) },
        { label: t('fiatBankNew.fee'), value: inMoney(cost.fee.value) },
        { label: t('fiatBankNew.recipient'), value: payee.name },
        { label: t('fiatBankNew.receivingBankName'), value: payee.bank },
      ],
      records: { name: 'orderHistoryBank' },
    }),
    send: (confirmed, tradePass) => $api.createWithDraw({ ...confirmed, tradePass }),
    refused: answer => (refusal.value = refusalText(answer, t('order.refused'))),
    done() {
      const sent = { payee: payee.name, bank: payee.bank, amount: inMoney(amount), fee: inMoney(cost.fee.value) }
      handOver.put('sentPayout', sent)
      handOver.remove('payoutTarget')
      router.replace({ name: 'transferOutResult' })
      // Nothing that could send it again lies behind the result.
      const forms = steps.map(pathOf)
      pages.closeBeneath(({ path }) => forms.includes(path))
    },
  })

  return {
    memo,
    refusal,
    cost,
    total,
    /** The fee has to fit into the account too. */
    isTooMuch: computed(() => dec.compare(total.value, account.availableBalance) === 1),
    order,
    /** What is on screen becomes the order; the PIN sends it. */
    confirm(): void {
      refusal.value = ''
      order.confirm(createOrder(draft, memo.value))
    },
  }
}
