import { computed, ref } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { securityTime } from '../security-time'

/** When the user's e-mail address or authenticator was bound; asked for each time the page shows. */
export function useBindTime(timeType: 'EMAIL' | 'MFA') {
  const boundAt = ref<number>()
  onPageShow(async () => {
    const reply = await $api.userMfaGetTimeInfo<number | null>({ timeType })
    if (Number(reply?.code) === 200) boundAt.value = reply?.result ?? undefined
  })
  return computed(() => securityTime(boundAt.value))
}
