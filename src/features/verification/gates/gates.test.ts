import { createPinia } from 'pinia'
import { createApp, h, nextTick, ref } from 'vue'
import { expect, onTestFinished, test, vi } from 'vitest'
import { $api } from '@/api'
import { storage } from '@/host/storage'
import CheckPrimaryAuth from './CheckPrimaryAuth.vue'

function openGate() {
  storage.set('token', 'token')
  const gate = ref<{ checkPrimaryAuth: () => Promise<boolean> }>()
  const app = createApp(() => h(CheckPrimaryAuth, { ref: gate })).use(createPinia())
  app.config.globalProperties.$t = key => key
  app.mount(document.createElement('div'))
  onTestFinished(() => app.unmount())
  return () => gate.value?.checkPrimaryAuth()
}

const answer = (record?: object) =>
  vi
    .spyOn($api, 'authInfo')
    .mockResolvedValue(
      record && ({ code: 200, msg: '', result: record } as { code: number; msg: string; result: never }),
    )

async function shownDialog(): Promise<string | null> {
  await nextTick()
  return document.querySelector('[role="dialog"] h2')?.textContent ?? null
}

test.each([
  ['INIT', 'rj.waitForPrimaryAuth'],
  ['NO_PASS', 'rj.primaryAuthFailed'],
  ['PASS', 'rj.completePrimaryAuth'],
])(
  'a user in state %s is told what is missing, and asked about again once the review has ended',
  async (status, title) => {
    const check = openGate()
    answer({ status, applyForCf: 0 })
    expect(await check()).toBe(false)
    expect(await shownDialog()).toBe(title)
    const ask = answer({ status: 'NO_PASS', applyForCf: 1 })
    expect(await check()).toBe(true)
    ask.mockClear()
    expect(await check()).toBe(true)
    expect(ask).not.toHaveBeenCalled()
  },
)

test('two taps on an advert open one order', async () => {
  const check = openGate()
  answer({ status: 'PASS', applyForCf: 1 })
  expect(await Promise.all([check(), check()])).toEqual([true, false])
})

test('without an answer nobody is told to verify himself', async () => {
  const check = openGate()
  answer()
  expect(await check()).toBe(false)
  expect(await shownDialog()).toBeNull()
})
