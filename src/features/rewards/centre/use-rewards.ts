import { computed, onScopeDispose, ref, watch } from 'vue'
import { $api } from '@/api'
import { usePage } from '@/host/page'
import { readPage, usePagedList } from '@/kit/paged-list'
import { readBox, readReward, type Reward } from '@/money/coupons/reward'
import { countFree, type Market, rewardsIn, type View, viewOf } from './views'

/** More than anybody has, so that one page holds them all. */
const pageSize = 21784
const markedFor = 2000

/** All rewards of the user, and which of them are on screen. A link may lead to one. */
export function useRewards() {
  const { couponId = '', couponType = '' } = usePage().options
  const view = ref<View>(couponId && couponType ? viewOf(couponType) : 'ALL')
  const market = ref<Market>(0)

  const byId = ({ id }: Reward) => id
  const coupons = usePagedList<Reward>(
    async (pageNum, isQuiet) => {
      const page = readPage(await $api.userCouponList({ pageNum, pageSize }, { isQuiet }), isQuiet)
      return page && { ...page, rows: page.rows.map(readReward) }
    },
    byId,
    { isSteady: true },
  )
  const boxes = usePagedList<Reward>(
    async (pageNum, isQuiet) => {
      const page = readPage(await $api.getUserBoxList({ pageNum, pageSize, status: 0 }, { isQuiet }), isQuiet)
      return page && { ...page, rows: page.rows.map(readBox) }
    },
    byId,
    { shown: () => view.value === 'BLINDBOX' },
  )

  const list = computed(() => (view.value === 'BLINDBOX' ? boxes : coupons))
  const reload = () => list.value.renew()
  const rewards = computed(() => rewardsIn(view.value, market.value, list.value.rows.value))

  const marked = ref(couponId)
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  watch(rewards, () => {
    if (rewards.value.some(({ id }) => id === marked.value)) timer ??= setTimeout(() => (marked.value = ''), markedFor)
  })

  return {
    view,
    market,
    list,
    reload,
    rewards,
    /** Unknown until they have come. */
    freeIn: (one: View) => (coupons.state.value === 'ready' ? countFree(one, coupons.rows.value) : undefined),
    marked,
  }
}
