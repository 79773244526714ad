import type { TextKey } from '@/i18n'
import { dec, type Figure } from '@/lib/decimal'
import { outcomeOf } from '@/money/outcome'
import { recordStatus as state } from '@/money/records/records'

export const isDone = (status: number | undefined) => outcomeOf('movement', status) === 'done'
export const isRefused = (status: number | undefined) => outcomeOf('movement', status) === 'failed'

/** The keys of how a withdrawal stands. */
const labels: Record<number, TextKey | undefined> = {
  [state.accepted]: 'nt.withdrawApplication',
  [state.inReview]: 'nt.pendingProcessing',
  [state.processing]: 'nt.withdrawing',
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
  if (isRefused(status)) return [step(state.accepted, 'done'), step(state.refused, 'failed')]
  const way: number[] = [state.accepted, state.inReview, state.processing, state.done]
  const present = way.indexOf(status ?? state.accepted)
  return way.map((of, index) => step(of, index <= Math.max(0, present) ? 'done' : 'open'))
}

/** Records tell with a minus what has left the account. */
export const withoutSign = (figure: Figure): string | undefined => dec.plain(figure)?.replace(/^-/, '')
