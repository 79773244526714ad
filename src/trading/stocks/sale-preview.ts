import { computed, ref, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import { useLatest } from '@/kit/latest'
import { showRefusal } from '@/kit/refusal'
import { useRepeated } from '@/kit/repeat'
import type { StockHolding, StockOrderRequest } from './records'
import { forThisLogin } from '@/store/session'
import { openingText, type SalePreview } from './sale'

/** The price moves while the user thinks, and the market may close. */
const renewal = 5000

/** Asks what a sale would bring and when, anew for each number of shares and from time to time. */
export function useSalePreview(holding: StockHolding, sale: () => StockOrderRequest | undefined) {
  const { market, symbol, userCouponId, userCouponType } = holding
  const preview = shallowRef<SalePreview>()
  const hasFailed = ref(false)
  const latest = useLatest()

  async function load(isQuiet = false): Promise<void> {
    const shares = String(sale()?.quantity ?? '')
    if (!shares) return
    if (!isQuiet) hasFailed.value = false
    const coupon = userCouponType === 'COMPENSATE' && userCouponId ? { userCouponId } : {}
    const question = { uid: storage.get<string>('uid') ?? '', closeType: 1, symbol, market, ...coupon } as const
    const reply = await latest(
      forThisLogin(
        Promise.all([
          $api.stockmarketstatus({ market }, { isQuiet }),
          $api.queryStockCloseInfo({ ...question, closeCount: shares }, { isQuiet }),
        ]),
      ),
    )
    if (!reply) return
    const [status, info] = reply.answer ?? []
    if (status?.code === 200 && info?.code === 200 && info.result) {
      hasFailed.value = false
      const session = status.result?.data?.[0]
      preview.value = {
        shares,
        isTrading: (session?.status ?? status.result?.msg) === 'TRADING',
        opens: openingText(market, session?.openTime, info.result),
        info: info.result,
      }
      return
    }
    hasFailed.value = true
    preview.value = undefined
    const refusal = [status, info].find(answer => answer && answer.code !== 200)
    if (refusal && !isQuiet) showRefusal(refusal)
  }
  watch(
    () => sale()?.quantity,
    () => load(),
    { immediate: true },
  )
  useRepeated(() => load(true), renewal)

  return {
    /** Also while another number of shares is asked about. */
    last: preview,
    /** Of exactly the shares that are to be sold. */
    current: computed(() => (preview.value?.shares === sale()?.quantity ? preview.value : undefined)),
    hasFailed,
    load,
  }
}
