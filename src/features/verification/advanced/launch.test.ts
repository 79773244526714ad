import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { globalData } from '@/config'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { currentToast } from '@/host/toast'
import { router } from '@/router/router'
import { leaveKey, navigateToThirdPartyAuth } from './launch'

const spy = () => vi.spyOn(router, 'push').mockReturnValue(true)
let push: ReturnType<typeof spy>

beforeEach(() => {
  setActivePinia(createPinia())
  push = spy()
  storage.set('__language__', 'zhhant')
})

const answer = (code: number, result: string) =>
  vi.spyOn($api, 'getAccToken').mockResolvedValue({ code, msg: 'Not now', result: result as never })

test('two taps open one page, whose address holds the token and nothing about the user', async () => {
  const ask = answer(200, '{"token":"a+b&c"}')
  await Promise.all([navigateToThirdPartyAuth(), navigateToThirdPartyAuth()])
  expect(ask).toHaveBeenCalledOnce()
  expect(push).toHaveBeenCalledOnce()
  const url = `${globalData.url}/static/kyc?NEW_ACCESS_TOKEN=a%2Bb%26c&lang=zhhant`
  const params = expect.objectContaining({ type: 'advancedAuth', url }) as object
  expect(push).toHaveBeenCalledWith({ name: 'webView', params })
  expect(storage.get(leaveKey)).toBe(1)
})

test.each([
  ['a refusal', 500, '', 'Not now'],
  ['an answer without a token', 200, '{}', 'nt.jumpError'],
  ['an answer that is no record', 200, '<html>', 'nt.jumpError'],
])('%s is told and opens nothing; the next try is free', async (_, code, result, text) => {
  answer(code, result)
  await navigateToThirdPartyAuth()
  expect(currentToast.value?.text).toBe(text)
  expect(push).not.toHaveBeenCalled()
  expect(storage.get(leaveKey)).toBeUndefined()
  answer(200, '{"token":"t"}')
  await navigateToThirdPartyAuth('basic-kyb-level', 1)
  expect(push).toHaveBeenCalledOnce()
})

test('a platform that says nothing keeps nobody from trying again', async () => {
  vi.useFakeTimers()
  const ask = vi
    .spyOn($api, 'getAccToken')
    .mockImplementation(
      (_, options) => new Promise(resolve => options?.signal?.addEventListener('abort', () => resolve(undefined))),
    )
  void navigateToThirdPartyAuth()
  await vi.advanceTimersByTimeAsync(10_000)
  vi.useRealTimers()
  answer(200, '{"token":"t"}')
  await navigateToThirdPartyAuth()
  expect(ask).toHaveBeenCalledTimes(2)
  expect(push).toHaveBeenCalledOnce()
})

test.each([
  ['signed out', () => storage.remove('token')],
  ['left the page', () => pages.relaunch('elsewhere')],
])('nothing opens for somebody who has %s meanwhile', async (_, leave) => {
  pages.define([{ path: 'elsewhere' }], 'elsewhere')
  storage.set('token', 'a.b.c')
  answer(200, '{"token":"t"}')
  const launched = navigateToThirdPartyAuth()
  leave()
  await launched
  expect(push).not.toHaveBeenCalled()
  expect(storage.get(leaveKey)).toBeUndefined()
})
