import { hideToast } from '@/host/toast'
import { unanswered } from '@/money/order/unanswered'
import { router } from '@/router/router'
import type { BankApplicationStatus } from '@/store/records'
import { drawnOrders } from './fees/drawn-orders'
import { formFor, goToStanding, type NextStep, nextStep, type Standing } from './standing'

/** What the phone calls the fee of an application, for as long as nobody knows whether it was taken. */
export const openingFee = 'openingFee'

interface FormOptions {
  /** Leaves the page beneath the form. */
  keepsPage?: boolean
}

interface Options extends FormOptions {
  /** The page asks for the fee of one more account. */
  isFurther?: boolean
}

/** Opens the form for accounts whose fee is paid. */
export function openForm(
  paidFor: Pick<BankApplicationStatus, 'type' | 'asset'>,
  { keepsPage }: FormOptions = {},
): void {
  // Nobody reads that the fee may have been paid over a form that is open because it was.
  unanswered.settle(openingFee)
  hideToast()
  drawnOrders.forget()
  router[keepsPage ? 'push' : 'replace'](formFor(paidFor))
}

/**
 * For pages before the form: who has paid already is led on to it, for the accounts that they have chosen, and who has
 * applied to what comes next. Gives what the user is to do.
 */
export function leadOn(standing: Standing, chosen: string, { isFurther, keepsPage }: Options = {}): NextStep {
  const step = nextStep(standing, isFurther)
  if (step === 'elsewhere') goToStanding(standing)
  if (step === 'fillIn') openForm({ ...standing.application, asset: chosen }, { keepsPage })
  return step
}
