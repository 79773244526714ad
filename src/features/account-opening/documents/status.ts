import type { TextKey } from '@/i18n'
import type { BankApplicationStatus } from '@/store/records'

/** What an applicant is told. Texts are given by their keys. */
export interface StatusView {
  outcome: 'done' | 'waiting' | 'failed'
  title: TextKey
  text: TextKey
  more?: TextKey
  /** Leads to customer service, too. */
  offersHelp?: boolean
  /** Makes room for a new application. */
  isRefused?: boolean
}

const waiting = (title: TextKey, text: TextKey, more: TextKey): StatusView => ({
  outcome: 'waiting',
  title,
  text,
  more,
})
const wrong = (title: TextKey, text: TextKey, more: TextKey): StatusView => ({
  outcome: 'failed',
  title,
  text,
  more,
  offersHelp: true,
})

/** Set by the platform's staff, from 1 on. */
const manual: StatusView[] = [
  waiting('fiatBankNew.ms1Title', 'fiatBankNew.ms1Sub1', 'fiatBankNew.ms1Footer'),
  wrong('fiatBankNew.ms2Title', 'fiatBankNew.ms2Sub1', 'fiatBankNew.ms2Footer'),
  waiting('fiatBankNew.ms3Title', 'fiatBankNew.ms3Sub1', 'fiatBankNew.ms3Footer'),
  waiting('fiatBankNew.ms4Title', 'fiatBankNew.ms4Sub1', 'fiatBankNew.ms4Footer'),
  waiting('fiatBankNew.ms5Title', 'fiatBankNew.ms5Sub1', 'fiatBankNew.ms5Footer'),
  waiting('fiatBankNew.ms6Title', 'fiatBankNew.ms6Sub1', 'fiatBankNew.ms6Footer'),
  wrong('fiatBankNew.ms7Title', 'fiatBankNew.ms7Sub1', 'fiatBankNew.ms7Footer'),
  waiting('fiatBankNew.ms8Title', 'fiatBankNew.ms8Sub1', 'fiatBankNew.ms8Footer'),
  waiting('fiatBankNew.ms9Title', 'fiatBankNew.ms9Sub1', 'fiatBankNew.ms9Footer'),
  waiting('fiatBankNew.ms10Title', 'fiatBankNew.ms10Sub1', 'fiatBankNew.ms10Footer'),
  waiting('fiatBankNew.ms11Title', 'fiatBankNew.ms11Sub1', 'fiatBankNew.ms11Footer'),
  { outcome: 'done', title: 'fiatBankNew.ms12Title', text: 'fiatBankNew.ms12Sub1' },
]

const views: Record<number, StatusView> = {
  1: waiting('fiatBankNew.reviewing', 'fiatBankNew.reviewEstimate', 'fiatBankNew.reviewMayNeedDocs'),
  2: { outcome: 'done', title: 'fiatBankNew.openSuccess', text: 'fiatBankNew.canUseAccount' },
  4: {
    ...wrong('fiatBankNew.reviewFailed', 'fiatBankNew.investmentNotMeet', 'fiatBankNew.reviewFailedNotice'),
    isRefused: true,
  },
  5: waiting('fiatBankNew.bankOpening', 'fiatBankNew.reviewPassed', 'fiatBankNew.waitForCreation'),
}

/** The platform's staff have opened it, whatever the bank's own status says. */
const openedByStaff = 12

/**
 * Nothing for an application that isn't sent, or of which something is missing: the bank tab leads on from there. What the
 * staff say hides no refusal, after which the user can apply again.
 */
export function findView({ status, manualStatus }: BankApplicationStatus): StatusView | undefined {
  const isHeldByStaff = manualStatus && (status !== 4 || manualStatus === openedByStaff)
  return isHeldByStaff ? (manual[manualStatus - 1] ?? manual[0]) : views[status]
}
