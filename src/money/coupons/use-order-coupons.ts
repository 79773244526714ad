import { ref, shallowRef, watch } from 'vue'
import { $api, rowsOf, serverNow } from '@/api'
import { onPageShow } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { forThisLogin, useSession } from '@/store/session'
import { type CouponMarket, marketTypes, type OrderCoupon, readOrderCoupon } from './order-coupon'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784

/** The coupons that the user's next order in a market can carry. */
export function useOrderCoupons(market: CouponMarket) {
  const session = useSession()
  const coupons = shallowRef<OrderCoupon[]>([])
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()

  async function load(): Promise<void> {
    if (!session.isLogin) return
    const query = { pageNum: 1, pageSize, marketType: marketTypes[market], status: 0, isUnlock: true }
    const reply = await latest(forThisLogin($api.userCouponList(query, { isQuiet: true })))
    if (!reply) return
    const isThere = reply.answer?.code === 200
    state.value = isThere ? 'ready' : 'failed'
    if (!isThere) return
    const now = serverNow()
    coupons.value = rowsOf(reply.answer?.result).flatMap(row => readOrderCoupon(row, market, now) ?? [])
  }

  watch(
    () => session.isLogin,
    () => {
      coupons.value = []
      void load()
    },
    { immediate: true },
  )
  onPageShow(load)

  return { market, coupons, state, load }
}

export type OrderCoupons = ReturnType<typeof useOrderCoupons>
