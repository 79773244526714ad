import { computed, watch } from 'vue'
import { $api } from '@/api'
import { useSession } from '@/store/session'
import { useLoaded } from './loaded'

/** The user's own record, for a page that can do nothing without it: it is asked for until it is there. */
export function useOwnRecord() {
  const session = useSession()
  const loading = useLoaded((_: true, options) => $api.getUserInfo({}, options), {
    of: () => (session.isUserKnown ? undefined : true),
  })
  watch(loading.answer, found => found && session.takeUserInfo(found))
  return { user: computed(() => (session.isUserKnown ? session.userInfo : undefined)), loading }
}
