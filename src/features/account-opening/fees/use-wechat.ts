import { ref, shallowRef, watch } from 'vue'
import { $api, type ApiResponse, type RequestOptions, serverNow } from '@/api'
import { t } from '@/i18n'
import { useDeadline } from '@/kit/deadline'
import { refusalText } from '@/kit/refusal'
import { inTime } from '@/kit/patience'
import { useRequest } from '@/kit/request'
import { useSubmit } from '@/kit/submit'
import { drafts } from '../fields/draft'
import type { FeeQuestion } from './use-fees'

type Bill = FeeQuestion & { amount: string }

const codeLasts = 600_000

/** What is paid by a code is counted no later than this. */
const counted = 3_600_000

interface DrawnOrder {
  orderNo: string
  time: number
}

/** Whose codes the user has seen, the newest first. They may have been paid, also by who has left the page since. */
const drawn = {
  list: (): DrawnOrder[] =>
    (drafts.read<{ orders: DrawnOrder[] }>('wechatOrders')?.orders ?? []).filter(
      ({ time }) => serverNow() - time < counted,
    ),
  add: (orderNo: string): void =>
    drafts.save('wechatOrders', { orders: [{ orderNo, time: serverNow() }, ...drawn.list()] }),
  forget: (): void => drafts.remove('wechatOrders'),
}

/** How the orders stand together: paid is whoever has paid any of them. Nothing when that couldn't be found out. */
async function checkDrawn(options: RequestOptions): Promise<{ isPaid: boolean; refusal?: ApiResponse } | undefined> {
  let refusal: ApiResponse | undefined
  for (const { orderNo } of drawn.list()) {
    const reply = await $api.wxPayComplete({ orderNo }, { ...options, isQuiet: true })
    if (!reply) return undefined
    if (reply.code === 200) return { isPaid: true }
    refusal ??= reply
  }
  return { isPaid: false, refusal }
}

interface Events {
  paid: () => unknown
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
    done({ orderNo, payUrl: url }, { amount }) {
      if (!isOpen.value) return
      drawn.add(orderNo)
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

  function finish(): void {
    isOpen.value = false
    drawn.forget()
    paid()
  }

  const confirmation = useSubmit(async () => ({ standing: await checkDrawn(inTime()) }), {
    done({ standing }) {
      if (!isOpen.value) return
      if (standing?.isPaid) finish()
      else if (isOver.value) renew()
      else if (!standing) problem.value = t('ct.networkPoor')
      else problem.value = refusalText(standing.refusal ?? { code: 0 }, t('ct.wxPayPopupError'))
    },
  })
  watch(isOver, isOver => isOver && isOpen.value && confirmation.run())
  watch(isOpen, isOpen => {
    if (isOpen) renew()
    else code.value = undefined
  })

  /** The order whose payment the user has denied, with all that came before it. */
  let denied = ''
  const newest = () => drawn.list()[0]?.orderNo ?? ''

  return {
    isOpen,
    code,
    problem,
    seconds,
    renew,
    confirmation,
    /** To be asked before the fee is paid otherwise. Whether a code is being paid, only the user can tell. */
    async findPaid(options: RequestOptions): Promise<'yes' | 'no' | 'perhaps' | undefined> {
      const standing = await checkDrawn(options)
      if (standing?.isPaid) return 'yes'
      return standing && (newest() === denied ? 'no' : 'perhaps')
    },
    deny: () => void (denied = newest()),
    finish,
  }
}

export type Wechat = ReturnType<typeof useWechat>
