import type { Standing } from '@/features/account-opening'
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

export interface Applicant extends Standing {
  isVerified: boolean
}

/** What is still to be sent before the bank begins its review. */
export function unfinishedPart({
  status,
}: BankApplicationStatus): 'personUnfinished' | 'companyUnfinished' | undefined {
  if (status === 3) return 'personUnfinished'
  return status === 6 ? 'companyUnfinished' : undefined
}

export function openingStep({ isOpened, application, isVerified, hasPaid }: Applicant): OpeningStep {
  if (isOpened) return 'isOpen'
  if (statusToTell(application)) return 'told'
  const unfinished = unfinishedPart(application)
  if (unfinished) return unfinished
  if (!isVerified) return 'verify'
  return hasPaid ? 'details' : 'choose'
}
