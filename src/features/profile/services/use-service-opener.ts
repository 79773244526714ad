/*
 * Connects a tap on a service with the stores and the router. A run first makes sure that the
 * facts the entry depends on are loaded, then lets `openingOf` decide and `follow` carry the
 * decision out. If the facts can't be had, nothing opens.
 */
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { nav_to_service, type ServiceMenuEntry as Service } from '@/kit/services'
import { useSubmit } from '@/kit/submit'
import { jumpToTab } from '@/kit/tab-jumps'
import { router } from '@/router/router'
import { useBank } from '@/store/bank'
import { useSession } from '@/store/session'
import type { ServiceMenuEntry } from './menu'
import { type Opening, openingOf, type ServiceQuestion } from './opening'

/** Opens a service the way the user's accounts allow; `ask` puts the question that some need first. */
export function useServiceOpener(ask: (question: ServiceQuestion) => void) {
  const session = useSession()
  const bank = useBank()
  // Loaded ahead, so that a later tap needn't wait if the application has arrived by then.
  if (session.isLogin) void bank.load()
  void session.getAgentApplyStatus()

  /** What is not known yet is asked for before anything is said about it. */
  async function isStandingKnown({ relayOn, path }: ServiceMenuEntry): Promise<boolean> {
    if (relayOn === 'bank' && !bank.application) {
      const refusal = await bank.load()
      if (refusal) showToast(refusal)
      return bank.application !== undefined
    }
    // Signed-out users pass without a request; `openingOf` then judges by `hasAdvancedAuth` alone.
    if (path !== 'stockAccount' || session.hasAdvancedAuth || !session.isLogin) return true
    return (await session.getUserAuthInfo()) !== undefined
  }

  function follow(opening: Opening, entry: ServiceMenuEntry): void {
    // The cast holds as long as `openingOf` catches each word of `OwnService`. A new one without a
    // rule there would end up in `nav_to_service`.
    if (opening.kind === 'service') nav_to_service(entry as Service)
    else if (opening.kind === 'question') ask(opening.question)
    else if (opening.kind === 'page') router.push(opening)
    else if (opening.kind === 'bankIsOpen') showToast(t('ct.openBankAccountSuccess'), { icon: 'success' })
    else if (opening.kind === 'bankTab') jumpToTab('bankJumpParams', opening.begin)
    else if (opening.kind === 'stockTab') jumpToTab('stockJumpParams', opening.begin)
    else jumpToTab('currencyExchangeJumpParams', opening.begin)
  }

  return useSubmit(isStandingKnown, {
    done(isKnown, entry) {
      // Read after the wait, so that it includes what the load has just brought.
      const standing = {
        isBankOpened: bank.isOpened,
        bankStatus: bank.application?.status ?? 0,
        hasAdvancedAuth: session.hasAdvancedAuth,
      }
      if (isKnown) follow(openingOf(entry, standing), entry)
    },
  })
}
