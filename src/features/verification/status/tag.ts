/*
 * Gives every verification state a text, a tone and a kind to show it by. The table is a Record
 * over the whole enum, so a new state doesn't compile until it has an entry here, and tagOf needs
 * no fallback.
 */
import type { TextKey } from '@/i18n'
import { VerificationState } from './verification-state'

interface Tag {
  kind: string
  text: TextKey
  tone: 'plain' | 'rise' | 'fall' | 'warn'
  /**
   * Set for the two passed states alone: state 3 gets 'primary', state 5 gets 'advanced', and
   * state 6 has a tag without a badge.
   */
  badge?: 'primary' | 'advanced'
}

const tags: Record<VerificationState, Tag> = {
  [VerificationState.Unverified]: { kind: 'unverified', text: 'userTag.unverified', tone: 'plain' },
  [VerificationState.PrimaryInReview]: { kind: 'auditing', text: 'userTag.auditing', tone: 'warn' },
  [VerificationState.Rejected]: { kind: 'rejected', text: 'userTag.rejected', tone: 'fall' },
  [VerificationState.PrimaryPassed]: {
    kind: 'primary-success',
    text: 'userTag.primaryVerified',
    tone: 'rise',
    badge: 'primary',
  },
  [VerificationState.PrimaryRejected]: { kind: 'primary-failed', text: 'userTag.primaryFailed', tone: 'fall' },
  [VerificationState.AdvancedPassed]: {
    kind: 'advanced-success',
    text: 'userTag.advancedVerified',
    tone: 'rise',
    badge: 'advanced',
  },
  [VerificationState.AdvancedRejected]: { kind: 'advanced-failed', text: 'userTag.advancedFailed', tone: 'fall' },
}

export const tagOf = (state: VerificationState): Tag => tags[state]
