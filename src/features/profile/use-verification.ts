import { computed } from 'vue'
import { useLoaded } from '@/kit/loaded'
import { useSession } from '@/store/session'

/** How far the user is verified. The record is absent until the platform has told. */
export function useVerification() {
  const session = useSession()
  const { hasFailed } = useLoaded(async (_, options) => {
    void session.getUserInfo(options)
    const known = await session.getUserAuthInfo(options)
    return known && { code: 200, msg: '', result: known }
  })
  return { userAuthData: computed(() => (session.isAuthKnown ? session.userAuthInfo : undefined)), hasFailed }
}
