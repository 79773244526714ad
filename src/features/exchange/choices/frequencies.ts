/*
 * Lists the intervals at which a purchase can repeat, in order, and maps each to the text keys of
 * its name and its hint.
 */
import type { TextKey } from '@/i18n'
import type { Frequency } from '@/money/quotes/records'

/** How often a purchase can repeat, as the user chooses it. */
export const frequencies: Frequency[] = ['no', '1D', '1W', '2W', '1M']

/**
 * As a `Record` over `Frequency`, this fails to compile when a value has no name; the array above
 * has no such check.
 */
export const frequencyNames: Record<Frequency, TextKey> = {
  no: 'frequency.once',
  '1D': 'frequency.daily',
  '1W': 'frequency.weekly',
  '2W': 'frequency.biweekly',
  '1M': 'frequency.monthly',
}

export const frequencyHints: Record<Frequency, TextKey> = {
  no: 'frequency.onceDesc',
  '1D': 'frequency.dailyDesc',
  '1W': 'frequency.weeklyDesc',
  '2W': 'frequency.biweeklyDesc',
  '1M': 'frequency.monthlyDesc',
}
