import { computed, ref } from 'vue'
import { onPageShow } from '@/host/page'
import { useSession } from '@/store/session'

/** The user's records, asked for each time the page shows. Until the first answer nothing is said about a verification. */
export function useVerification() {
  const session = useSession()
  const isReady = ref(false)
  onPageShow(async () => {
    void session.getUserInfo()
    await session.getUserAuthInfo()
    isReady.value = true
  })
  return { userAuthData: computed(() => session.userAuthInfo), isReady }
}
