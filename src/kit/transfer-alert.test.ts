import { expect, test } from 'vitest'
import { alertText, getUserFacingMessage } from './transfer-alert'

const lineOf = (text: string, name: string) => text.split('\n').find(line => line.startsWith(`${name}: `))

test.each([
  [{ code: 50000, msg: 'x' }, '🟡', 'x (code=50000)', 'transferPage.userBalanceInsufficient'],
  [{ msg: 'app.rail.system.busy' }, '🔴', 'app.rail.system.busy', 'transferPage.systemUnavailable'],
  [{ code: 500 }, '🚨', 'code=500', 'transferPage.transferFailed'],
  [{ msg: 'failed', code: 500 }, '🚨', 'failed (code=500)', 'failed'],
  [{ message: 'App.order.locked' }, '🚨', 'App.order.locked', 'transferPage.systemUnavailable'],
  [undefined, '🚨', '(未返回错误信息)', 'transferPage.transferFailed'],
])('a failure %j is told to the team and to the user', (error, sign, reason, shown) => {
  const text = alertText({ error })
  expect(text.startsWith(sign)).toBe(true)
  expect(lineOf(text, '失败原因')).toBe(`失败原因: ${reason}`)
  expect(getUserFacingMessage(error, key => key)).toBe(shown)
})

test('an alert tells amounts and accounts, and leaves out what is not known', () => {
  const text = alertText({ amount: 0, fromAccount: 'BALANCE', toAccount: 'acc-7' })
  expect(lineOf(text, '本次划转金额')).toBe('本次划转金额: 0')
  expect(lineOf(text, 'From')).toBe('From: BALANCE (self account: 余额账户)')
  expect(lineOf(text, 'To')).toBe('To: acc-7')
  expect(lineOf(text, '用户钱包余额（前端读到）')).toContain('(未知)')
  expect(lineOf(text, 'Bank Customer ID')).toBeUndefined()
})
