import { computed, ref, shallowRef } from 'vue'
import { $api, rowsOf } from '@/api'
import { onPageShow, usePage } from '@/host/page'
import { useLatest } from '@/kit/latest'
import { readReward, type Reward } from '@/money/coupons/reward'
import { forThisLogin } from '@/store/session'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784

/** The coupon for goods that a link names. Only the platform's own record says what it is for. */
export function useGoods() {
  const { id = '' } = usePage().options
  const coupon = shallowRef<Reward>()
  const state = ref<'loading' | 'ready' | 'failed'>('loading')
  const latest = useLatest()

  /** Tells whether the platform has answered. */
  async function load(): Promise<boolean> {
    if (state.value === 'failed') state.value = 'loading'
    const reply = (await latest(forThisLogin($api.userCouponList({ pageNum: 1, pageSize }, { isQuiet: true }))))?.answer
    if (reply?.code !== 200) {
      if (!coupon.value) state.value = 'failed'
      return false
    }
    const row = rowsOf(reply.result).find(one => String(one.id) === id && one.type === 'GOODS')
    coupon.value = row && readReward(row)
    state.value = 'ready'
    return true
  }
  onPageShow(load)

  return {
    coupon,
    state,
    load,
    canRedeem: computed(() => coupon.value?.state === 'free' && coupon.value.isUnlocked),
  }
}
