import { computed, ref } from 'vue'
import { onPageShow } from '@/host/page'
import { useSession } from '@/store/session'

/** How far the user is verified, asked for each time the page shows. The record is absent until the platform has told. */
export function useVerification() {
  const session = useSession()
  const hasFailed = ref(false)
  onPageShow(async () => {
    void session.getUserInfo()
    hasFailed.value = !(await session.getUserAuthInfo())
  })
  return { userAuthData: computed(() => (session.isAuthKnown ? session.userAuthInfo : undefined)), hasFailed }
}
