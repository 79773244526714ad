import { ref } from 'vue'
import { usePage } from '@/host/page'
import { t } from '@/i18n'
import { useSubmit } from '@/kit/submit'
import { routeAt } from '@/router/router'
import { useSession } from '@/store/session'
import type { PinConfirmResult } from './check-pin'
import { openPinSetUp } from './open-pin-set-up'

/** What is sent with the PIN, as it was encrypted. */
type Use = (tradePass: string) => unknown

interface Options {
  /** Something else to pass, such as a check of who the user is. It comes before the PIN, so that the PIN waits nowhere. */
  first?: (goOn: () => void) => void
}

/**
 * The payment PIN as the last step before something is sent: it goes along with the request and is kept nowhere. Who has
 * none is led to its set-up, and finds the page as it was. The page shows the step with `PinStep`.
 */
export function usePinStep({ first = goOn => goOn() }: Options = {}) {
  const session = useSession()
  const route = routeAt(`/${usePage().path}`)?.name
  const isAsking = ref(false)
  const lacksPin = () => session.isUserKnown && !session.userInfo.tradePassSet
  let use: Use | undefined

  function setUp(): void {
    isAsking.value = false
    openPinSetUp(route, t('pin.setFirst'))
  }

  const look = useSubmit(
    async () => {
      // The record on the phone may be older than the PIN.
      if (lacksPin()) await session.getUserInfo()
      return lacksPin()
    },
    { done: isMissing => (isMissing ? setUp() : first(() => (isAsking.value = true))) },
  )

  return {
    isAsking,
    route,
    ask(wanted: Use): void {
      use = wanted
      void look.run()
    },
    setUp,
    finish({ type, password }: PinConfirmResult): void {
      if (type === 'win') use?.(password)
      else setUp()
    },
  }
}

export type PinAsking = ReturnType<typeof usePinStep>
