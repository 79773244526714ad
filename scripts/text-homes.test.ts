import { expect, test } from 'vitest'
import { canShow, homeOf } from './text-homes.ts'

const homes = ['features/funds/withdraw', 'features/funds/withdraw/survey', 'money/coupons', 'i18n']

test.each([
  [['features/funds/withdraw/form.ts', 'features/funds/withdraw/parts/Fee.vue'], 'features/funds/withdraw'],
  [['features/funds/withdraw/survey/Survey.vue'], 'features/funds/withdraw/survey'],
  [['features/funds/withdraw/form.ts', 'features/funds/deposit/Deposit.vue'], 'features/funds'],
  [['features/funds/withdraw/form.ts', 'app/updates/Update.vue'], 'features/funds'],
  [['features/funds/withdraw/form.ts', 'features/send/pay/Pay.vue'], 'i18n'],
  [['features/funds/withdraw/form.ts', 'money/coupons/Coupon.vue', 'app/App.vue'], 'money/coupons'],
  [['money/order/sending.ts', 'money/coupons/Coupon.vue'], 'money'],
  [['features/send/pay/Pay.vue', 'store/language.ts'], 'store'],
])('a text that %j show lies in %s, where all of them reach it', (users, home) => {
  expect(homeOf(users, homes)).toBe(home)
  expect(users.filter(file => !canShow(file, home))).toEqual([])
})

test.each([
  ['features/funds/withdraw/form.ts', 'features/funds/deposit'],
  ['features/funds/withdraw/form.ts', 'features/send'],
  ['app/App.vue', 'features/funds/withdraw'],
  ['money/order/sending.ts', 'features/funds'],
  ['money/order/sending.ts', 'money/coupons'],
])('%s shows no text of %s', (file, home) => {
  expect(canShow(file, home)).toBe(false)
})
