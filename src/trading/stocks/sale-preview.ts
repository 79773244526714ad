import { computed, shallowRef, watch } from 'vue'
import { $api } from '@/api'
import { signedIn } from '@/host/signed-in'
import { useLoaded } from '@/kit/loaded'
import { refusalText } from '@/kit/refusal'
import { dec } from '@/lib/decimal'
import type { StockHolding, StockOrderRequest } from './records'
import { opensAt, type SalePreview } from './sale'

/**
 * The price moves while the user thinks, and the market may close. What is older than that isn't shown any more, so on a
 * slow line too the next estimate has to come before.
 */
const renewal = 2000
const lifetime = 10_000

/** Asks what a sale would bring and when, anew for each number of shares and from time to time. */
export function useSalePreview(holding: StockHolding, sale: () => StockOrderRequest | undefined) {
  const { market, symbol, userCouponId, userCouponType } = holding
  const coupon = userCouponType === 'COMPENSATE' && userCouponId ? { userCouponId } : {}

  const found = useLoaded(
    async (shares: string, options) => {
      const uid = signedIn.uid
      const [status, info] = await Promise.all([
        $api.stockmarketstatus({ market }, options),
        $api.queryStockCloseInfo({ uid, closeType: 1, symbol, market, closeCount: shares, ...coupon }, options),
      ])
      const refused = [status, info].find(reply => reply?.code !== 200)
      if (status?.code !== 200 || info?.code !== 200) return refused && { ...refused, result: null }
      const session = status.result.data[0]
      const result: SalePreview = {
        shares,
        isTrading: (session?.status ?? status.result.msg) === 'TRADING',
        opens: opensAt(market, session, info.result),
        info: info.result,
      }
      return { ...info, result }
    },
    { of: () => dec.plain(sale()?.quantity), every: renewal, holds: lifetime },
  )
  /** While the sale is on its way, the platform may know nothing more of the shares. */
  const agreed = shallowRef<SalePreview>()
  const hasFailed = computed(() => found.hasFailed.value && !agreed.value)
  // By an old price nothing is sold.
  const current = computed(() => agreed.value ?? (hasFailed.value ? undefined : (found.answer.value ?? undefined)))
  const last = shallowRef<SalePreview>()
  watch([current, hasFailed], ([preview, hasFailed]) => {
    if (preview || hasFailed) last.value = preview
  })

  return {
    /** Also while another number of shares is asked about. */
    last,
    /** Of exactly the shares that are to be sold. */
    current,
    hasFailed,
    /** Why there is none, if the platform has said so. */
    refusal: computed(() =>
      found.refusal.value && !agreed.value ? refusalText(found.refusal.value, undefined, 'shares') : undefined,
    ),
    load: found.load,
    /** Keeps what the user has read, from when the sale is sent. */
    agree: () => void (agreed.value = current.value),
  }
}
