import { computed, ref } from 'vue'
import { $api } from '@/api'
import { onPageShow } from '@/host/page'
import { securityTime } from './security-time'

type Bound = 'EMAIL' | 'MFA'

/** When the user's e-mail address or authenticator was bound, 0 for never; nothing when the platform doesn't say. */
export async function fetchBindTime(timeType: Bound): Promise<number | undefined> {
  const reply = await $api.userMfaGetTimeInfo({ timeType })
  return reply?.code === 200 ? reply.result || 0 : undefined
}

/** That time in words, asked for each time the page shows. */
export function useBindTime(timeType: Bound) {
  const boundAt = ref<number>()
  onPageShow(async () => (boundAt.value = (await fetchBindTime(timeType)) ?? boundAt.value))
  return computed(() => securityTime(boundAt.value))
}
