import { onPageShow } from '@/host/page'
import { storage } from '@/host/storage'
import type { NavTarget } from '@/router/router'

/** The page that a passed verification leads to. */
const key = 'QX_ADVANCE_AUTH_TARGET_PAGE'

/** For a page that sends the user away to be verified: who has passed comes back to what they were doing. */
export function useWayBack(): (target: NavTarget) => void {
  let hasLeft = false
  // Who comes back by hand has not passed; the next verification may be for something else.
  onPageShow(() => {
    if (hasLeft) storage.remove(key)
    hasLeft = false
  })
  return target => {
    storage.set(key, target)
    hasLeft = true
  }
}
