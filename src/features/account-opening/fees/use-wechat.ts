import { ref, shallowRef, watch } from 'vue'
import { $api, serverNow } from '@/api'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { refusalText } from '@/kit/refusal'
import { inTime } from '@/kit/patience'
import { useRequest } from '@/kit/request'
import { useSubmit } from '@/kit/submit'
import type { FeeQuestion } from './use-fees'

type Bill = FeeQuestion & { amount: string }

const codeLasts = 600_000

/**
 * Payment by a code that the user scans with WeChat. A code is renewed when it runs out, and each is an order of its
 * own: whoever has paid an earlier one has paid.
 */
export function useWechat(bill: () => Bill, paid: () => unknown) {
  const isOpen = ref(false)
  const code = shallowRef<{ url: string; amount: string; until: number }>()
  const problem = ref('')
  const orders: string[] = []
  const { seconds, isOver } = useDeadline(() => code.value?.until)

  /** An answer for a popup that was closed meanwhile draws no code. */
  const drawing = useRequest((wanted: Bill) => $api.wxPayCall(wanted, { isQuiet: true }), {
    done({ orderNo, payUrl: url }, { amount }) {
      orders.unshift(orderNo)
      if (isOpen.value) code.value = { url, amount, until: serverNow() + codeLasts }
    },
    refused: refusal => (problem.value = refusalText(refusal, t('ct.networkPoor'))),
    unknown: () => (problem.value = t('ct.networkPoor')),
  })
  function renew(): void {
    code.value = undefined
    problem.value = ''
    void drawing.run(bill())
  }

  /** What is said of the newest order; nothing when any of them is paid. */
  async function findRefusal(): Promise<string | undefined> {
    const options = { ...inTime(), isQuiet: true }
    let refusal: string | undefined
    for (const orderNo of orders) {
      const reply = await $api.wxPayComplete({ orderNo }, options)
      if (reply?.code === 200) return undefined
      refusal ??= reply ? refusalText(reply, t('ct.wxPayPopupError')) : t('ct.networkPoor')
    }
    return refusal ?? t('ct.wxPayPopupError')
  }

  function finish(): void {
    isOpen.value = false
    paid()
  }

  const confirmation = useSubmit(async () => ({ refusal: await findRefusal() }), {
    done({ refusal }) {
      if (!isOpen.value) return
      if (!refusal) finish()
      else if (isOver.value) renew()
      else problem.value = refusal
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
