// @vitest-environment node
import { expect, test } from 'vitest'
import { losingWords } from './glossary.ts'

test.each([
  ['Move USDT to your Futures Account', 0],
  ['Move USDT to your futures account', 1],
  ['Add USDT to your contract account', 1],
  ['Your login expired. Log in by e-mail.', 2],
  ['Open the file "catalogue"', 0],
  [['Sign in first', 'Then choose Flash Swap'], 1],
])('%j has %i losing words', (en, count) => {
  expect(losingWords({ en, zh: '' })).toHaveLength(count)
})
