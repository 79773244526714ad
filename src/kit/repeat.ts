import { onScopeDispose } from 'vue'
import { usePage } from '@/host/page'

/** Does something again and again while the page is on screen, but never twice at the same time. */
export function useRepeated(action: () => unknown, milliseconds: number): void {
  const page = usePage()
  let isBusy = false

  async function run(): Promise<void> {
    if (isBusy || !page.isShown) return
    isBusy = true
    try {
      await action()
    } finally {
      isBusy = false
    }
  }
  const timer = setInterval(run, milliseconds)
  onScopeDispose(() => clearInterval(timer))
}
