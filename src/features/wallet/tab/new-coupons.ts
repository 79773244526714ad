import { computed, ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useLoaded } from '@/kit/loaded'

const seenKey = 'ZELVO_VIEWED_REWARD_IDS'
const readSeen = () => (storage.get<(string | number)[]>(seenKey) ?? []).map(String)

/** Whether the user has rewards that were not there when the rewards were last opened from here. */
export function useNewCoupons() {
  const { answer, load } = useLoaded((_, options) =>
    $api.userCouponList({ status: 0, pageNum: 1, pageSize: 10 }, options),
  )
  const held = computed(() => rowsOf(answer.value).map(({ id }) => String(id)))
  const seen = ref(readSeen())

  function markSeen(): void {
    seen.value = [...new Set([...readSeen(), ...held.value])]
    storage.set(seenKey, seen.value)
  }

  return { hasNew: computed(() => held.value.some(id => !seen.value.includes(id))), load, markSeen }
}
