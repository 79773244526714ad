import { showToast } from '@/host/toast'
import { t } from '@/i18n'
import { router } from '@/router/router'
import { formFor, goToStanding, type NextStep, nextStep, type Standing } from './standing'

const sorted = (assets: string) => assets.split(',').toSorted().join()

interface Options {
  /** The page asks for the fee of one more account. */
  isFurther?: boolean
  /** Leaves the page beneath the form. */
  keepsPage?: boolean
}

/**
 * For pages before the form: who has paid already is led on to it, for the accounts that were paid for, and who has
 * applied to what comes next. Gives what the user is to do.
 */
export function leadOn(standing: Standing, chosen: string, { isFurther, keepsPage }: Options = {}): NextStep {
  const step = nextStep(standing, isFurther)
  if (step === 'elsewhere') goToStanding(standing)
  if (step !== 'fillIn') return step
  const assets = standing.application.asset ?? ''
  if (sorted(assets) !== sorted(chosen)) {
    showToast(t('accountOpening.paidFor', { assets: assets.replaceAll(',', ', ') }))
  }
  router[keepsPage ? 'push' : 'replace'](formFor(standing.application))
  return step
}
