import { onScopeDispose } from 'vue'
import { usePage } from '@/host/page'
import { waitFor } from './patience'

/** Does something again and again while the page is on screen, one at a time; what hangs holds up the next for a while. */
export function useRepeated(action: () => unknown, milliseconds: number): void {
  const page = usePage()
  let isBusy = false

  async function run(): Promise<void> {
    if (isBusy || !page.isShown) return
    isBusy = true
    const free = () => (isBusy = false)
    await waitFor((async () => action())(), free).finally(free)
  }
  const timer = setInterval(run, milliseconds)
  onScopeDispose(() => clearInterval(timer))
}
