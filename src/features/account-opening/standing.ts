import { $api, type ApiResponse } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { showRefusal } from '@/kit/refusal'
import { router } from '@/router/router'
import { switchTabbar } from '@/router/tabs'
import { useBank } from '@/store/bank'
import type { BankApplicationStatus } from '@/store/records'

/** What comes next for somebody who wants an account: `elsewhere` is what the bank tab tells and leads to. */
export type NextStep = 'pay' | 'fillIn' | 'elsewhere'

export interface Standing {
  application: BankApplicationStatus
  isOpened: boolean
  /** For an application that is still to be filled in. */
  hasPaid: boolean
}

/** A first account is for those who have none, a further one for those who have. */
export function nextStep({ application, isOpened, hasPaid }: Standing, isFurther = false): NextStep {
  const isNew = !application.status && !Number(application.manualStatus ?? 0)
  if (hasPaid && (isNew || isOpened)) return 'fillIn'
  return (isFurther ? isOpened : isNew) ? 'pay' : 'elsewhere'
}

/** Asks the platform anew; nothing while any of it is unknown. */
export async function findStanding(): Promise<Standing | undefined> {
  const bank = useBank()
  const before = bank.application
  const [fee] = await Promise.all([
    $api.checkApplicationCommission({}, { isQuiet: true }),
    bank.load({ isQuiet: true }),
  ])
  const { application, isOpened } = bank
  if (fee?.code !== 200 || !application || application === before) return undefined
  return { application, isOpened, hasPaid: Boolean(Number(fee.result)) }
}

/** The form for the accounts whose fee was paid. */
export const formFor = ({ type, asset }: Pick<BankApplicationStatus, 'type' | 'asset'>) => ({
  name: Number(type ?? 0) ? 'companyAccountOpen' : 'informationUS',
  params: { symbol: asset },
})

/** Leads on whoever came to a page too early, too late or by a link. */
export function goToStanding(standing: Standing, accountType: 0 | 1 = 0): void {
  const { status } = standing.application
  const step = nextStep(standing)
  if (step === 'fillIn') router.replace(formFor(standing.application))
  else if (step === 'pay') router.replace({ name: 'checkCurrency', params: { accountType } })
  else if (status === 3) router.replace({ name: 'information3' })
  else if (status === 6) router.replace({ name: 'companyAccountOpen6' })
  else switchTabbar({ tab: 'bank' })
}

/** Where the application stands; when that can't be had, the user is told. */
export async function askStanding(): Promise<Standing | undefined> {
  const standing = await findStanding()
  if (!standing) showToast(t('accountOpening.unreachable'))
  return standing
}

/**
 * Whether the platform has what was sent. Without a reply it is asked, so that nothing is sent twice; of all but success
 * the user is told.
 */
export async function hasArrived(
  reply: ApiResponse | undefined,
  isThere: (standing: Standing) => boolean,
): Promise<boolean> {
  if (reply?.code === 200) return true
  if (reply) {
    showRefusal(reply)
    return false
  }
  const standing = await findStanding()
  if (standing && isThere(standing)) return true
  showToast(t(standing ? 'accountOpening.notArrived' : 'accountOpening.unknown'))
  return false
}
