import type { RouteParameters } from '@/router/address'
import type { BankApplicationStatus } from '@/store/records'

const openedByStaff = 12

/** What the status page is to tell; nothing where the tab speaks for itself. */
export function statusToTell(application: BankApplicationStatus | undefined): RouteParameters | undefined {
  const manual = Number(application?.manualStatus ?? 0)
  if (manual) return manual === openedByStaff ? undefined : { manualStatus: manual }
  const told: Record<number, RouteParameters | undefined> = { 1: {}, 4: { status: 'refuse' }, 5: { status: 'opening' } }
  return told[application?.status ?? 0]
}

/** What stands between a user and a new bank account. */
export type OpeningStep = 'isOpen' | 'told' | 'personUnfinished' | 'companyUnfinished' | 'verify' | 'details' | 'choose'

export interface Applicant {
  isOpened: boolean
  application: BankApplicationStatus
  isVerified: boolean
  /** For an application that is still to be filled in. */
  hasPaidFee: boolean
}

export function openingStep({ isOpened, application, isVerified, hasPaidFee }: Applicant): OpeningStep {
  if (isOpened) return 'isOpen'
  if (statusToTell(application)) return 'told'
  if (application.status === 3) return 'personUnfinished'
  if (application.status === 6) return 'companyUnfinished'
  if (!isVerified) return 'verify'
  return hasPaidFee ? 'details' : 'choose'
}
