import { beforeEach, expect, test, vi } from 'vitest'
import { h, provide } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { defineRoutes } from '@/router/router'
import type { UserInfo } from '@/store/records'
import { useSession } from '@/store/session'
import { mount } from '../../../../scripts/mount'
import { checks } from '../verify/checks'
import { type PinAsking, usePinStep } from './pin-step'

const use = vi.fn<(tradePass: string) => void>()

/** On a page that is about to send an order, for a user as the phone remembers them and as the platform knows them. */
function open(remembered: UserInfo, known: UserInfo = remembered, first?: (goOn: () => void) => void): PinAsking {
  let step!: PinAsking
  const page = pages.top()!
  const content = { setup: () => ((step = usePinStep({ first })), () => null) }
  mount(() => h({ setup: () => (provide(pageKey, page), () => h(content)) }))
  page.mounted()
  vi.spyOn($api, 'getUserInfo').mockResolvedValue({ code: 200, msg: '', result: known })
  const session = useSession()
  session.forgetFetchedUser()
  session.setUserInfo(remembered)
  return step
}

const settle = () => new Promise(resolve => void setTimeout(resolve, 5))

beforeEach(() => {
  use.mockReset()
  const names = ['transfer', 'securityVerify', 'pinCodeUpdata']
  defineRoutes(
    names.map(name => ({ path: name, name })),
    'transfer',
  )
  pages.relaunch('/transfer')
})

const [withPin, without] = [
  { uid: '100007', tradePassSet: true },
  { uid: '100007', tradePassSet: false },
]

test.each([
  ['who has one', withPin, withPin, true],
  ['who is not known yet', {}, without, true],
  ['who has set one elsewhere meanwhile', without, withPin, true],
  ['who has none', without, without, false],
])('the PIN is asked of a user %s, or its set-up opens at once', async (_, remembered, known, isAsked) => {
  const step = open(remembered, known)
  step.ask(use)
  await settle()
  expect([step.isAsking.value, pages.top()?.path]).toEqual([isAsked, isAsked ? 'transfer' : 'securityVerify'])
})

test('after the check the PIN is set, for the page that stands beneath with all that was typed', async () => {
  const order = pages.top()
  open(without).ask(use)
  await settle()
  const id = pages.top()?.options.check ?? ''
  const check = checks.find(id)
  checks.end(id)
  check?.done(undefined as never)
  expect([pages.top()?.path, pages.top()?.options.backPage]).toEqual(['pinCodeUpdata', 'transfer'])
  expect(pages.stack[0]).toBe(order)
})

test('the PIN comes after everything else, and goes straight to what is sent with it', async () => {
  let pass!: () => void
  const step = open(withPin, withPin, goOn => (pass = goOn))
  step.ask(use)
  await settle()
  expect(step.isAsking.value).toBe(false)
  pass()
  expect(step.isAsking.value).toBe(true)
  step.finish({ type: 'win', password: 'its ciphertext' })
  expect(use).toHaveBeenCalledExactlyOnceWith('its ciphertext')
})
