import { onScopeDispose } from 'vue'
import { usePage } from '@/host/page'

/** Does something again and again while the page is on screen. */
export function useRepeated(action: () => unknown, milliseconds: number): void {
  const page = usePage()
  const timer = setInterval(() => page.isShown && action(), milliseconds)
  onScopeDispose(() => clearInterval(timer))
}
