/*
 * Checks what createSale says will arrive once the network fee is taken from what the quote
 * brings.
 */
import { expect, test } from 'vitest'
import type { Quote } from '@/money/quotes/quote'
import { blankAccount } from '../accounts/saved-account'
import { createSale } from './sale'

const quote: Quote = {
  ...{ id: 'Q1', pay: 'BTC', receive: 'USDT', paid: '0.00002', received: '1.936', rate: '96800', expiresAt: 1 },
  request: {} as Quote['request'],
}

// The fee counts in the received coin: 1.936 less 1 leaves 0.936. If nothing would be left, the
// result is undefined and not zero.
test.each([
  ['the fee is taken out of what arrives', '1', '0.936'],
  ['users here get all of it', '0', '1.936'],
  ['a fee that nobody knows yet promises nothing', undefined, undefined],
  ['a fee that takes all of it leaves nothing to send', '1.936', undefined],
])('%s', (_, fee, arriving) => {
  expect(createSale(quote, blankAccount('address'), '1', fee)?.arriving).toBe(arriving)
})
