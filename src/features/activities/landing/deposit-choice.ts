/*
 * Keeps a newcomer's choices in storage between visits. A page starts from restoreSelections,
 * changes the ticks through toggled and hands the whole selection to persistSelections; nothing is
 * saved until that last call.
 */
import { storage } from '@/host/storage'
import type { TextKey } from '@/i18n'

/** What somebody new would rather do, and how their money comes in. It is kept on the phone. */
export interface LandingSelection {
  depositOption: string
  howToDepositOption: string
  /** Symbols of stocks, in the order in which they were ticked. */
  selectedAssets: string[]
}

const key = 'ZELVO_LANDING_SELECTION'

/**
 * The order here is also the order of restored ticks: stored TSLA, NVDA come back as NVDA, TSLA.
 */
export const aiAssets: { company: string; symbol: string; descriptionKey: TextKey }[] = [
  { company: 'NVIDIA', symbol: 'NVDA', descriptionKey: 'emailLanding.nvidiaDescription' },
  { company: 'Microsoft', symbol: 'MSFT', descriptionKey: 'emailLanding.microsoftDescription' },
  { company: 'Alphabet / Google', symbol: 'GOOGL', descriptionKey: 'emailLanding.alphabetDescription' },
  { company: 'Amazon', symbol: 'AMZN', descriptionKey: 'emailLanding.amazonDescription' },
  { company: 'Meta', symbol: 'META', descriptionKey: 'emailLanding.metaDescription' },
  { company: 'ASML', symbol: 'ASML', descriptionKey: 'emailLanding.asmlDescription' },
  { company: 'Apple', symbol: 'AAPL', descriptionKey: 'emailLanding.appleDescription' },
  { company: 'Tesla', symbol: 'TSLA', descriptionKey: 'emailLanding.teslaDescription' },
]

export function restoreSelections(): LandingSelection {
  const stored = storage.get<Partial<LandingSelection>>(key)
  // A stored string also has includes and would match parts of words, so anything but an array
  // counts as no ticks.
  const ticked = Array.isArray(stored?.selectedAssets) ? stored.selectedAssets : []
  return {
    depositOption: stored?.depositOption || 'btc',
    howToDepositOption: stored?.howToDepositOption || 'c2c',
    selectedAssets: aiAssets.map(({ symbol }) => symbol).filter(symbol => ticked.includes(symbol)),
  }
}

/**
 * Replaces the whole record, so pass all the fields.
 */
export const persistSelections = (selection: LandingSelection): void => storage.set(key, { ...selection })

/**
 * Returns a new array and leaves the given one as it was; a symbol ticked again goes to the end.
 */
export const toggled = (symbols: string[], symbol: string): string[] =>
  symbols.includes(symbol) ? symbols.filter(one => one !== symbol) : [...symbols, symbol]
