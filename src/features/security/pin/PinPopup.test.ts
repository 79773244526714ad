import { createPinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
// Loaded before the first test's time runs: see pin.test.ts.
import 'jsencrypt'
import { type App, createApp, h, nextTick, ref } from 'vue'
import { $api } from '@/api'
import { hideApp, showApp } from '@/host/lifecycle'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { currentToast } from '@/host/toast'
import { t } from '@/i18n'
import { expireSession } from '@/store/session-life'
import { publicKey } from '../../../../sandbox/frame/secrets.ts'
import type { PinConfirmResult } from './check-pin'
import PinPopup from './PinPopup.vue'

const key = publicKey()
const isShown = ref(false)
const told: unknown[] = []
const envelope = (result: unknown) => ({ code: 200, msg: '', result: result as never })
let sayRight: () => void
let app: App

const button = (name: string) =>
  [...document.querySelectorAll('button')].find(
    it => it.textContent?.trim() === name || it.getAttribute('aria-label') === name,
  )!
const settle = () => new Promise(resolve => setTimeout(resolve, 5))

beforeEach(async () => {
  told.length = 0
  vi.spyOn($api, 'getPublicKey').mockResolvedValue(envelope(key))
  const check = vi
    .spyOn($api, 'checkTradePass')
    .mockImplementation(() => new Promise(resolve => (sayRight = () => resolve(envelope({ resultCode: 1 })))))
  app = createApp(() =>
    h(PinPopup, {
      modelValue: isShown.value,
      'onUpdate:modelValue': (value: boolean) => (isShown.value = value),
      onConfirm: (result: PinConfirmResult) => told.push(result),
      onCancel: () => told.push('cancel'),
    }),
  )
  pages.define([{ path: 'pay' }], 'pay')
  pages.relaunch('pay')
  const page = pages.top()!
  page.mounted()
  app.provide(pageKey, page)
  app.config.globalProperties.$t = t
  app.use(createPinia()).mount(document.createElement('div'))
  isShown.value = true
  await settle()
  for (const digit of '246810') {
    button(digit).click()
    await nextTick()
  }
  // It takes no tap before the popup could be read.
  await expect.poll(() => button('nt.confirmPayment').getAttribute('aria-disabled')).toBeNull()
  button('nt.confirmPayment').click()
  await expect.poll(() => check).toHaveBeenCalledOnce()
})
afterEach(() => {
  isShown.value = false
  app.unmount()
})

test('a right PIN is told once and closes the popup', async () => {
  sayRight()
  await settle()
  expect(told).toEqual([{ type: 'win', password: expect.any(String) }, 'cancel'])
  expect(isShown.value).toBe(false)
})

test('an answer that comes after the user has closed the popup confirms nothing', async () => {
  button('ct.close').click()
  await settle()
  sayRight()
  await settle()
  expect(told).toEqual(['cancel'])
})

test('whose login ends at the PIN reads that nothing was sent', async () => {
  expireSession()
  expect(currentToast.value?.text).toBe('refusal.signedOut')
})

test('a PIN that was typed doesn’t stand there any more when the phone is picked up again', async () => {
  const field = document.querySelector('input')!
  expect(field.value).toBe('246810')
  hideApp()
  showApp()
  await nextTick()
  expect(field.value).toBe('')
})
