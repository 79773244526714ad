import { dec, type Figure } from './decimal'

/** A change in percent, rounded: 2.136 gives +2.14%. Unknown reads "--". */
export function changeText(change: Figure): string {
  const percent = dec.round(change, 2)
  if (percent === undefined) return '--'
  return `${dec.isPositive(percent) ? '+' : ''}${dec.pad(percent, 2)}%`
}

/** The colour of such a change. */
export function changeTone(change: Figure): 'rise' | 'fall' | undefined {
  const text = changeText(change)
  if (text === '--') return undefined
  return text.startsWith('-') ? 'fall' : 'rise'
}
