import { watch } from 'vue'
import { $api, type ApiResponse, type RequestOptions } from '@/api'
import { useLoaded } from '@/kit/loaded'
import { usePlace } from '@/kit/place'
import { jumpToTab } from '@/kit/tab-jumps'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useBank } from '@/store/bank'
import type { BankApplicationStatus } from '@/store/records'
import { forThisLogin } from '@/store/session'

/** What comes next for somebody who wants an account: `elsewhere` is what the bank tab tells and leads to. */
export type NextStep = 'pay' | 'fillIn' | 'elsewhere'

export interface Standing {
  application: BankApplicationStatus
  isOpened: boolean
  /** For an application that is still to be filled in; nothing when the platform doesn't tell. */
  hasPaid?: boolean
}

/** A first account is for those who have none, a further one for those who have. */
export function nextStep({ application, isOpened, hasPaid }: Standing, isFurther = false): NextStep {
  const isNew = !application.status && !application.manualStatus
  if (hasPaid && (isNew || isOpened)) return 'fillIn'
  return (isFurther ? isOpened : isNew) ? 'pay' : 'elsewhere'
}

/** The application is with the bank, whatever it makes of it. */
export const hasApplied = (standing: Standing): boolean => nextStep(standing) === 'elsewhere'

/** Asks the platform anew. */
export async function askStanding(
  options: RequestOptions = { isQuiet: true },
): Promise<ApiResponse<Standing> | undefined> {
  const bank = useBank()
  const [status, fee] = await Promise.all([
    bank.ask(options),
    forThisLogin($api.checkApplicationCommission({}, options)),
  ])
  if (status?.code !== 200) return status as ApiResponse<never> | undefined
  if (!fee) return undefined
  // Who is refused an answer may go on to pay: the platform takes no second fee.
  const hasPaid = bank.accepted?.hasPaid || (fee.code === 200 ? fee.result : undefined)
  return { ...status, result: { application: status.result, isOpened: bank.isOpened, hasPaid } }
}

/** The form for accounts whose fee was paid. Their currencies travel with it, from page to page. */
export const formFor = ({ type, asset }: Pick<BankApplicationStatus, 'type' | 'asset'>) =>
  ({ name: type ? 'companyAccountOpen' : 'informationUS', params: { symbol: asset } }) as const

/** Leads on whoever came to a page too early, too late or by a link. */
export function goToStanding(standing: Standing): void {
  const { status } = standing.application
  const step = nextStep(standing)
  if (step === 'fillIn') router.replace(formFor(standing.application))
  // Who begins says for whom the accounts are, which no link may.
  else if (step === 'pay') jumpToTab('bankJumpParams', { type: 'open' })
  else if (status === 3) router.replace({ name: 'information3' })
  else if (status === 6) router.replace({ name: 'companyAccountOpen6' })
  else switchTabbar({ tab: 'bank' })
}

/** For a page that suits some stages of the application alone; `follow` leads on whom it doesn't suit. */
export function useStanding(follow: (standing: Standing) => unknown) {
  const standing = useLoaded((_, options) => askStanding(options))
  const { isOnTop } = usePlace()
  let hasPaid: boolean | undefined
  watch(
    standing.answer,
    known => {
      // A platform that refuses to say it once more takes the form from nobody who has paid.
      hasPaid = known && (known.hasPaid ?? hasPaid)
      if (known && isOnTop()) follow({ ...known, hasPaid })
    },
    { flush: 'sync' },
  )
  return standing
}
