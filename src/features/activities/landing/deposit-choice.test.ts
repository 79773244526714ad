/*
 * Checks what a returning visitor gets back from storage, and how ticking changes the list of
 * stocks.
 */
import { expect, test } from 'vitest'
import { storage } from '@/host/storage'
import { persistSelections, restoreSelections, toggled } from './deposit-choice'

/**
 * The defaults written out again, so changing a fallback in restoreSelections fails here too.
 */
const fresh = { depositOption: 'btc', howToDepositOption: 'c2c', selectedAssets: [] }

test.each([
  ['nothing', undefined, fresh],
  ['no record', 'broken', fresh],
  [
    'stocks in the order of their ticks',
    { selectedAssets: ['TSLA', 'GONE', 'NVDA'] },
    { ...fresh, selectedAssets: ['NVDA', 'TSLA'] },
  ],
  [
    'other choices',
    { depositOption: 'ai_stock', howToDepositOption: 'other' },
    { ...fresh, depositOption: 'ai_stock', howToDepositOption: 'other' },
  ],
])('a visitor who left %s comes back to it', (_, stored, restored) => {
  // Each case overwrites the record of the one before. 'broken' is a string without the fields, so
  // the defaults apply, and GONE is dropped because aiAssets doesn't list it.
  storage.set('ZELVO_LANDING_SELECTION', stored)
  expect(restoreSelections()).toEqual(restored)
})

test('what is ticked last stands last, and a second tap takes it away', () => {
  const ticked = toggled(toggled([], 'TSLA'), 'NVDA')
  expect([ticked, toggled(ticked, 'TSLA')]).toEqual([['TSLA', 'NVDA'], ['NVDA']])
  persistSelections({ ...fresh, selectedAssets: ticked })
  expect(storage.get('ZELVO_LANDING_SELECTION')).toEqual({ ...fresh, selectedAssets: ticked })
})
