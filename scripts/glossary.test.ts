// @vitest-environment node
import { expect, test } from 'vitest'
import { losingWords } from './glossary.ts'

// Each rule counts once per text: "login" and "Log in" break the same one, and "e-mail" makes two.
test.each([
  ['Move USDT to your Futures Account', 0],
  ['Move USDT to your futures account', 1],
  ['Add USDT to your contract account', 1],
  ['Your login expired. Log in by e-mail.', 2],
  ['Open the file "catalogue"', 0],
  [['Sign in first', 'Then choose Flash Swap'], 1],
  ['Trade contracts & stocks', 2],
  ['Your orders for other contracts stay open', 0],
])('%j has %i losing words', (en, count) => {
  expect(losingWords({ en, zh: '' })).toHaveLength(count)
})

// The sign 张 in the second text excuses "Contracts".
test.each([
  ['合约', 1],
  ['合约张数', 0],
])('Contracts beside %s are %i losing words', (zh, count) => {
  expect(losingWords({ en: 'Contracts', zh })).toHaveLength(count)
})

// 请输入金额 holds 入金, but the 额 behind it lifts the rule.
test.each([
  ['充值到资金账户', 0],
  ['请输入金额', 0],
  ['你可通过 P2P 充币', 3],
])('%s has %i losing words', (zh, count) => {
  expect(losingWords({ en: '', zh })).toHaveLength(count)
})
