import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'

/** How the platform counts the states of a withdrawal. */
const state = { received: 1, sending: 2, done: 3, refused: 4, inReview: 5 }

export const isDone = (status: number | undefined) => status === state.done
export const isRefused = (status: number | undefined) => status === state.refused

/** The keys of how a withdrawal stands. */
const labels: Record<number, TextKey | undefined> = {
  [state.received]: 'nt.withdrawApplication',
  [state.inReview]: 'nt.pendingProcessing',
  [state.sending]: 'nt.withdrawing',
  [state.done]: 'nt.withdrawn',
  [state.refused]: 'nt.rejected',
}
export const statusLabel = (status: number | undefined) => labels[status ?? 0]

export interface ProgressStep {
  label: TextKey | ''
  state: 'done' | 'failed' | 'open'
}

/** The way of a withdrawal and how far it has come; a refused one has gone no further. */
export function progressOf(status: number | undefined): ProgressStep[] {
  const step = (of: number, is: ProgressStep['state']): ProgressStep => ({ label: labels[of] ?? '', state: is })
  if (isRefused(status)) return [step(state.received, 'done'), step(state.refused, 'failed')]
  const way = [state.received, state.inReview, state.sending, state.done]
  const present = way.indexOf(status ?? state.received)
  return way.map((of, index) => step(of, index <= Math.max(0, present) ? 'done' : 'open'))
}

/** Records tell with a minus what has left the account. */
export const withoutSign = (figure: Figure): string | undefined => dec.plain(figure)?.replace(/^-/, '')
