import { entries } from '@/host/entries'
import { signedIn } from '@/host/signed-in'

/**
 * The tabs of a browser share one login. When another tab signs out or somebody else in, this one starts anew, and takes no
 * taps until then: nobody acts in one user's name on what another user sees.
 */
export function followOtherTabs(): void {
  entries.watch('token')
  function startAnew(): void {
    if (!signedIn.isReplaced || document.body.inert) return
    document.body.inert = true
    location.reload()
  }
  addEventListener('storage', startAnew)
  // A page that the browser had put to sleep hears of nothing.
  addEventListener('pageshow', startAnew)
  addEventListener('visibilitychange', startAnew)
}
