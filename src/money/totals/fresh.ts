import { onPageShow } from '@/host/page'
import { onNetworkBack } from '@/kit/catch-up'
import { useRepeated } from '@/kit/repeat'
import { useSession } from '@/store/session'

/** Loads a user's figures whenever the page is shown, and every ten seconds while it is. */
export function useFresh(load: (options?: { isQuiet?: boolean }) => unknown): void {
  const session = useSession()
  const ask = (options?: { isQuiet?: boolean }) => (session.isLogin ? load(options) : undefined)
  onPageShow(() => void ask())
  onNetworkBack(() => ask())
  useRepeated(() => ask({ isQuiet: true }), 10_000)
}
