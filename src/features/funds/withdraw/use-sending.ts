import { computed, ref } from 'vue'
import { $api, type Gives } from '@/api'
import { askForCheck, usePinStep } from '@/features/security'
import { pages } from '@/host/pages'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { refusalText } from '@/kit/refusal'
import { dec } from '@/lib/decimal'
import { useOrder } from '@/money/order/order'
import { pathOf, router } from '@/router/router'
import { useFee } from './fee'
import type { WithdrawalOrder, WithdrawDraft } from './records'
import { rowsOf } from './withdrawal'
import { withdrawalRecords } from './withdrawal-records'

/** Back from the progress of a withdrawal lies what was there before it, and not the form that sent it. */
function showProgress(transactionId: string): void {
  const form = pathOf('withdraw')
  router.replace({ name: 'succeedWithdraw', params: { transactionId } })
  pages.closeBeneath(({ path }) => path === form)
}

/** Sends a withdrawal that stands there to be confirmed: after a check of who the user is and the PIN, and once. */
export function useSending(draft: WithdrawDraft) {
  const { minutes: _, ...wanted } = draft
  const { symbol, symbolIcon, network, networkIcon } = wanted
  /** Why the platform didn't take it. */
  const problem = ref('')
  const { fee, load } = useFee(() => ({
    withdrawType: 2,
    symbol,
    network,
    address: draft.address,
    amount: draft.amount,
  }))

  const order = useOrder<WithdrawalOrder, Gives<'withdraw'>>({
    about: () => ({ rows: rowsOf(draft), text: t('withdraw.unknownText'), records: withdrawalRecords }),
    send: (confirmed, tradePass) => $api.withdraw({ ...confirmed, tradePass }),
    done(receipt) {
      const transactionId = String(receipt?.transactionId ?? '')
      handOver.put('sentWithdrawal', { ...draft, transactionId })
      showProgress(transactionId)
    },
    refused(answer) {
      problem.value = refusalText(answer, t('order.refused'))
      order.confirm(wanted)
      void load()
    },
  })
  order.confirm(wanted)

  const pin = usePinStep({
    first: goOn =>
      askForCheck({
        type: 'verify',
        notice: t('emailVerify.forWithdrawal'),
        startsAt: { name: 'withdraw', params: { symbol, image: symbolIcon, network, networkIcon } },
        done: goOn,
      }),
  })

  return {
    order,
    problem,
    /** The network takes another fee by now, so that this withdrawal can't be sent any more. */
    newFee: computed(() => (dec.compare(fee.value, draft.fee) ? fee.value : undefined)),
    pin,
    /** Asks for all that a withdrawal takes. */
    prove(): void {
      problem.value = ''
      pin.ask(order.send)
    },
  }
}
