import { ref, shallowRef, watch } from 'vue'
import { $api, serverNow } from '@/api'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { useLatest } from '@/kit/latest'
import { refusalText } from '@/kit/refusal'
import { useSubmit } from '@/kit/submit'
import type { FeeQuestion } from './use-fees'

const codeLasts = 600_000

/**
 * Payment by a code that the user scans with WeChat. A code is renewed when it runs out, and each is an order of its
 * own: whoever has paid an earlier one has paid.
 */
export function useWechat(bill: () => FeeQuestion & { amount: string }, paid: () => unknown) {
  const isOpen = ref(false)
  const code = shallowRef<{ url: string; amount: string; until: number }>()
  const problem = ref('')
  const orders: string[] = []
  const latest = useLatest()
  const { seconds, isOver } = useDeadline(() => code.value?.until)

  /** An answer for a popup that was closed meanwhile draws no code. */
  async function renew(): Promise<void> {
    code.value = undefined
    problem.value = ''
    const wanted = bill()
    const reply = await latest($api.wxPayCall(wanted, { isQuiet: true }))
    if (!reply || !isOpen.value) return
    const { answer } = reply
    if (answer?.code === 200) {
      orders.unshift(answer.result.orderNo)
      code.value = { url: answer.result.payUrl, amount: wanted.amount, until: serverNow() + codeLasts }
    } else problem.value = refusalText(answer ?? {}, t('ct.networkPoor'))
  }

  /** What is said of the newest order; nothing when any of them is paid. */
  async function findRefusal(): Promise<string | undefined> {
    let refusal: string | undefined
    for (const orderNo of orders) {
      const reply = await $api.wxPayComplete({ orderNo }, { isQuiet: true })
      if (reply?.code === 200) return undefined
      refusal ??= reply ? refusalText(reply, t('ct.wxPayPopupError')) : t('ct.networkPoor')
    }
    return refusal ?? t('ct.wxPayPopupError')
  }

  function finish(): void {
    isOpen.value = false
    paid()
  }

  const confirmation = useSubmit(async () => {
    problem.value = ''
    const refusal = await findRefusal()
    if (!isOpen.value) return
    if (refusal) problem.value = refusal
    else finish()
  })

  watch(isOver, async isOver => {
    if (!isOver || !isOpen.value) return
    const refusal = await findRefusal()
    if (!isOpen.value) return
    if (refusal) void renew()
    else finish()
  })
  watch(isOpen, isOpen => {
    if (isOpen) void renew()
    else code.value = undefined
  })

  return { isOpen, code, problem, seconds, renew, confirmation }
}

export type Wechat = ReturnType<typeof useWechat>
