import { $api } from '@/api'
import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { usePlace } from '@/kit/place'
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

const sorted = (assets: string) => assets.split(',').toSorted().join()

/** Leads on whoever came to a page too early, too late or by a link. */
export function goToStanding(standing: Standing, accountType: 0 | 1 = 0): void {
  const step = nextStep(standing)
  if (step === 'fillIn') router.replace(formFor(standing.application))
  else if (step === 'pay') router.replace({ name: 'checkCurrency', params: { accountType } })
  else switchTabbar({ tab: 'bank' })
}

interface Options {
  /** The page asks for the fee of one more account. */
  isFurther?: boolean
  /** Leaves the page beneath the form. */
  keepsPage?: boolean
}

/**
 * For pages before the form: who has paid already is led on to it, for the accounts that were paid for, and who has
 * applied to the bank tab. Gives what was found out, and leads nobody away who has left the page meanwhile.
 */
export function useLeadOn(chosen: string, { isFurther, keepsPage }: Options = {}) {
  const { isOnTop } = usePlace()

  return async function leadOn(): Promise<NextStep | undefined> {
    const standing = await findStanding()
    if (!standing || !isOnTop()) return undefined
    const step = nextStep(standing, isFurther)
    if (step === 'elsewhere') switchTabbar({ tab: 'bank' })
    if (step !== 'fillIn') return step
    const assets = standing.application.asset ?? ''
    if (sorted(assets) !== sorted(chosen)) {
      showToast(t('accountOpening.paidFor', { assets: assets.replaceAll(',', ', ') }))
    }
    router[keepsPage ? 'push' : 'replace'](formFor(standing.application))
    return step
  }
}
