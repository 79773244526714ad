/*
 * Leads an application to move shares through three steps: choosing a broker, entering the account
 * number, and confirming. choose opens the second step, and check builds the request and gives it
 * to the order, which makes up the third. The step isn't stored but derived from isChoosing and
 * the state of the order, so going back means changing one of these.
 */
import { computed, reactive, ref } from 'vue'
import { $api } from '@/api'
import { onBackPress, usePage } from '@/host/page'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { handOver } from '@/kit/hand-over'
import { useLoaded } from '@/kit/loaded'
import { showRefusal } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import { dayText } from '@/lib/times'
import { useOrder } from '@/money/order/order'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import type { Broker } from './brokers'
import { sideRows } from './sides'
import { createRequest, type Direction, type TransferRequest } from './transfer'

const today = () => dayText(Date.now()).replaceAll('-', '/')

/** An application to move shares: the broker, the account there, a confirmation, and one request. */
export function useApplication() {
  const session = useSession()
  const direction: Direction = usePage().options.direction === 'out' ? 'out' : 'in'
  const form = reactive({ broker: undefined as Broker | undefined, accountNumber: '' })
  const isChoosing = ref(true)
  const isMissing = ref(false)
  // Empty unless the status is PASS, so a name that hasn't passed never gets into a request.
  const owner = computed(() => (session.userAuthInfo.status === 'PASS' ? (session.userAuthInfo.name ?? '') : ''))

  const order = useOrder<TransferRequest, unknown>({
    about: request => ({ rows: sideRows(request), text: t('convertStock.unknown') }),
    send: request => $api.recordStock(request),
    done(_, request) {
      // The record is put down before the router moves on, so it is there when the next page
      // opens.
      handOver.put('stockTransferSent', { request, date: today() })
      router.replace({ name: 'convertDetail' })
    },
    refused(answer, request) {
      showRefusal(answer, t('order.refused'))
      // Confirms the same request again, so that after a refusal nothing has to be entered anew.
      order.confirm(request)
    },
  })

  // One row is enough to tell whether anything is held. Until an answer comes, hasNothing is
  // false, because undefined isn't 0.
  const held = useLoaded((_, options) => $api.stockhold({ pageNum: 1, pageSize: 1 }, options), {
    of: () => direction === 'out' || undefined,
  })
  /** Nobody applies to send away what they don't have. */
  const hasNothing = computed(() => held.answer.value?.data.length === 0)

  function choose(broker: Broker): void {
    form.broker = broker
    isChoosing.value = false
  }

  /** In whose name the account is has to be known, not assumed. */
  const check = useSubmit(async () => {
    isMissing.value = !form.accountNumber
    if (isMissing.value) return
    // Asks for the owner only if it isn't known yet. owner is computed from the session, so it has
    // to be read after this wait, not before.
    if (!owner.value && !(await session.getUserAuthInfo())) return showToast(t('ct.loadFailed'))
    const request = form.broker && createRequest(direction, form.broker, form.accountNumber, owner.value)
    if (request) order.confirm(request)
  })

  const step = computed(() => {
    // The order is asked first: isChoosing is already false by then and would give 2.
    if (order.isConfirming.value || order.isSending.value) return 3
    return isChoosing.value ? 1 : 2
  })

  onBackPress(() => {
    // While a request is being sent, or its outcome is unknown, a back press changes neither flag,
    // so it doesn't reopen the form for a second request.
    if (order.isSending.value || order.isUnknown.value || step.value === 1) return false
    if (step.value === 3) order.isConfirming.value = false
    else isChoosing.value = true
    return true
  })

  return { direction, form, owner, order, step, isMissing, hasNothing, choose, check }
}
