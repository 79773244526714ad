import { computed, ref } from 'vue'
import { $api, rowsOf } from '@/api'
import { storage } from '@/host/storage'
import { useLatest } from '@/kit/latest'
import { forThisLogin } from '@/store/session'

const seenKey = 'ZELVO_VIEWED_REWARD_IDS'
const readSeen = () => (storage.get<(string | number)[]>(seenKey) ?? []).map(String)

/** Whether the user has rewards that were not there when the rewards were last opened from here. */
export function useNewCoupons() {
  const held = ref<string[]>([])
  const seen = ref(readSeen())
  const latest = useLatest()

  async function load(): Promise<void> {
    const ask = $api.userCouponList({ status: 0, pageNum: 1, pageSize: 10 }, { isQuiet: true })
    const reply = (await latest(forThisLogin(ask)))?.answer
    if (reply?.code === 200) held.value = rowsOf(reply.result).map(({ id }) => String(id))
  }

  function markSeen(): void {
    seen.value = [...new Set([...readSeen(), ...held.value])]
    storage.set(seenKey, seen.value)
  }

  return { hasNew: computed(() => held.value.some(id => !seen.value.includes(id))), load, markSeen }
}
