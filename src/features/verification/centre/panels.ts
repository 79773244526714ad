import type { TextKey } from '@/i18n'
import type { UserAuthInfo } from '@/store/records'
import { VerificationState, verificationState } from '../status/verification-state'

export interface Panel {
  tone: 'plain' | 'rise' | 'warn' | 'fall'
  heading: TextKey
  texts?: TextKey[]
  /** Leads to an article of the help centre. */
  link?: { text: TextKey; subject: string }
  /** The next step that is open to the user. */
  step?: { text: TextKey; level: 'primary' | 'advanced' }
}

const again: Panel['step'] = { text: 'ct.reVerification', level: 'primary' }

const panels: Record<VerificationState, Panel> = {
  [VerificationState.Unverified]: {
    tone: 'plain',
    heading: 'ct.startVerification',
    link: { text: 'ct.whyVerification', subject: 'advanced' },
    step: { text: 'ct.startVerification', level: 'primary' },
  },
  [VerificationState.PrimaryInReview]: {
    tone: 'warn',
    heading: 'ct.primaryVerificationInProgress',
    texts: ['ct.submissionSuccess', 'ct.estimatedReviewTime'],
  },
  [VerificationState.Rejected]: {
    tone: 'fall',
    heading: 'userTag.rejected',
    texts: ['ct.verificationFailed'],
    step: again,
  },
  [VerificationState.PrimaryPassed]: {
    tone: 'plain',
    heading: 'realName.openAdvanced',
    link: { text: 'realName.whyAdvanced', subject: 'advanced' },
    step: { text: 'realName.openAdvanced', level: 'advanced' },
  },
  [VerificationState.PrimaryRejected]: { tone: 'fall', heading: 'userTag.rejected', step: again },
  [VerificationState.AdvancedPassed]: { tone: 'rise', heading: 'userTag.advancedVerified' },
  [VerificationState.AdvancedRejected]: {
    tone: 'fall',
    heading: 'userTag.rejected',
    step: { text: 'ct.retryAdvancedVerification', level: 'advanced' },
  },
}

export const panelOf = (record: UserAuthInfo): Panel => panels[verificationState(record)]
