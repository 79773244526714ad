import { expect, test } from 'vitest'
import { causeOf, isAboutIdentity, refusalText, type Subject } from './refusal'

test.each<[string, number, string, Subject | undefined, string | undefined]>([
  ['a balance by its code', 50000, '', undefined, 'balance'],
  ['a quote that ran out', 9999, '报价已过期', 'quote', 'expired'],
  ['the same code for a balance', 9999, 'Insufficient balance (不足)', 'quote', 'balance'],
  ['the same code without a quote', 9999, 'Closed', undefined, undefined],
  ['the balance for a quote', 7777, 'Not enough', 'quote', 'balance'],
  ['a notice about an order for shares', 7777, 'Not enough', 'shares', 'notice'],
  ['a PIN that is missing, in words alone', 500, '支付密码未设置', undefined, 'noPin'],
  ['a missing PIN among wrong ones', 14000, '请先设置支付密码', undefined, 'noPin'],
  ['a pair that is not traded', 400, '该币对暂不可交易', 'quote', 'pair'],
  ['a pair that there is not', 400, 'There is no such pair', 'quote', 'pair'],
  ['an amount that is too large for a pair', 400, 'The amount is outside the limits of this pair', 'quote', undefined],
  ['too many questions', 429, 'Too many requests', 'quote', undefined],
])('%s', (_, code, msg, subject, cause) => expect(causeOf({ code, msg }, subject)).toBe(cause))

test.each([
  ['Your card has expired', 1, 'Your card has expired'],
  ['余额不足', 1, '余额不足'],
  ['Closed', 1, 'Closed'],
  ['', 14300, 'refusal.disclosure'],
  [undefined, 1, 'The room knows'],
  ['MARKET_CLOSED', 1, 'The room knows'],
  ['app.rail.balance.not.enough', 50000, 'pr.insufficientBalanceNew'],
  ['Insufficient balance (不足)', 9999, 'pr.insufficientBalanceNew'],
  ['500', 1, 'The room knows'],
  ['success', 200, 'The room knows'],
])('%j with code %i reads %j', (msg, code, text) => {
  expect(refusalText({ code, msg }, 'The room knows')).toBe(text)
})

test.each([
  [{ code: 7988 }, true],
  [{ code: 6000 }, true],
  [{ code: 400, msg: '请先进行kyc/kyb认证后再下单' }, true],
  [{ code: 400, msg: 'This offer has ended' }, false],
])('knows from %j whether the identity is to be verified', (refusal, expected) => {
  expect(isAboutIdentity(refusal)).toBe(expected)
})
