/*
 * Runs homeOf over lists of files and checks both the folder it picks and, through canShow, that
 * each of those files may reach it. canShow states the reach rule apart from homeOf, so an
 * expected folder that breaks the layering fails too.
 */
import { expect, test } from 'vitest'
import { layerOf } from './layers.ts'
import { homeOf } from './text-homes.ts'

/** Whether a file may show the texts of a folder: of its own, of those around it, and of the layers below. */
function canShow(file: string, home: string): boolean {
  if (layerOf(home) === layerOf(file)) return file.startsWith(`${home}/`)
  // A higher number from layerOf means a lower layer. Of a feature, other layers reach only the
  // top folder: features/funds has 2 parts and passes, features/funds/withdraw has 3 and doesn't.
  return layerOf(home) > layerOf(file) && (!home.startsWith('features/') || home.split('/').length === 2)
}

/**
 * Folders that have texts already. homeOf goes deeper than a room only where one of these lies on
 * the way, as survey does for Survey.vue.
 */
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
