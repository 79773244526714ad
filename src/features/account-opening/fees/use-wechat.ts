import { ref, shallowRef, watch } from 'vue'
import { $api, type ApiResponse, serverNow } from '@/api'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { refusalText } from '@/kit/refusal'
import { inTime } from '@/kit/patience'
import { useRequest } from '@/kit/request'
import { useSubmit } from '@/kit/submit'
import { type DrawnOrder, drawnOrders } from './drawn-orders'
import type { FeeQuestion } from './use-fees'

type Bill = FeeQuestion & { amount: string }

const codeLasts = 600_000

interface Events {
  /** For what was paid the order tells. */
  paid: (order: DrawnOrder) => unknown
  /** No code can be drawn for this bill. */
  refused: (refusal: ApiResponse) => unknown
}

/**
 * Payment by a code that the user scans with WeChat. A code is renewed when it runs out, and each is an order of its
 * own: whoever has paid an earlier one has paid.
 */
export function useWechat(bill: () => Bill, { paid, refused }: Events) {
  const isOpen = ref(false)
  const code = shallowRef<{ url: string; amount: string; until: number }>()
  const problem = ref('')
  const { seconds, isOver } = useDeadline(() => code.value?.until)

  /** An answer for a popup that was closed meanwhile draws no code. */
  const drawing = useRequest((wanted: Bill) => $api.wxPayCall(wanted, { isQuiet: true }), {
    done({ orderNo, payUrl: url }, wanted) {
      if (!isOpen.value) return
      // It was closed and opened again meanwhile, for less: a coupon has come.
      if (JSON.stringify(wanted) !== JSON.stringify(bill())) return renew()
      const { amount, ...asked } = wanted
      drawnOrders.add(orderNo, asked)
      code.value = { url, amount, until: serverNow() + codeLasts }
    },
    refused(refusal) {
      isOpen.value = false
      refused(refusal)
    },
    unknown: () => (problem.value = t('ct.networkPoor')),
  })
  function renew(): void {
    code.value = undefined
    problem.value = ''
    void drawing.run(bill())
  }

  const confirmation = useSubmit(async () => ({ standing: await drawnOrders.check(inTime()) }), {
    done({ standing }) {
      if (!isOpen.value) return
      if (standing?.paid) {
        isOpen.value = false
        paid(standing.paid)
      } else if (isOver.value) renew()
      else if (!standing) problem.value = t('ct.networkPoor')
      else problem.value = refusalText(standing.refusal ?? { code: 0 }, t('ct.wxPayPopupError'))
    },
  })
  watch(isOver, isOver => isOver && isOpen.value && confirmation.run())
  watch(isOpen, isOpen => {
    if (isOpen) renew()
    else code.value = undefined
  })

  return { isOpen, code, problem, seconds, renew, confirmation }
}

export type Wechat = ReturnType<typeof useWechat>
