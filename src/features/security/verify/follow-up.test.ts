import { beforeEach, expect, test, vi } from 'vitest'
import { h, nextTick, provide } from 'vue'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { defineRoutes } from '@/router/router'
import { sessionEnd } from '@/store/session-life'
import { mount } from '../../../../scripts/mount'
import CheckPage from './CheckPage.vue'
import { type Check, checks } from './checks'
import { type PresentCheck, useCheck } from './follow-up'

const content = { setup: () => ((present = useCheck()), () => 'Enter your code') }
let present: PresentCheck
let answers: ((answer: string | false | undefined) => void)[]
const send = vi.fn<() => Promise<string | false | undefined>>()
const done = vi.fn<(result: string) => void>()

const path = () => pages.top()?.path
const proof = { verifyCode: '246810' }

/** Draws the page on top as one that takes a proof. */
function show(): HTMLElement {
  const page = pages.top()!
  const { host } = mount(() => h({ setup: () => (provide(pageKey, page), () => h(CheckPage, { content })) }))
  page.mounted()
  return host
}

function ask(details: Partial<Check<string>> = {}): HTMLElement {
  checks.ask({ type: 'verify', send, done, ...details } as Check<string>)
  return show()
}

async function answer(outcome: string | false | undefined): Promise<void> {
  answers.shift()?.(outcome)
  await new Promise(resolve => void setTimeout(resolve))
}

beforeEach(() => {
  const names = ['home', 'form', 'other', 'security', 'securityVerify']
  defineRoutes(
    names.map(name => ({ path: name, name })),
    'home',
  )
  pages.relaunch('/form')
  answers = []
  done.mockReset()
  send.mockReset().mockImplementation(() => new Promise(resolve => answers.push(resolve)))
})

test('what was asked for is sent with the proof, and goes on from the page that asked', async () => {
  ask()
  done.mockImplementation(() => expect(path()).toBe('form'))
  void present.passed(proof)
  await answer('77')
  expect(send).toHaveBeenCalledExactlyOnceWith(proof)
  expect(done).toHaveBeenCalledExactlyOnceWith('77')
})

test('after a refusal the next proof counts; without an answer none does', async () => {
  const host = ask()
  void present.passed(proof)
  await answer(false)
  expect([path(), host.textContent]).toEqual(['securityVerify', 'Enter your code'])
  void present.passed(proof)
  await answer(undefined)
  expect(host.textContent).toContain('security.unknownTitle')
  expect([send.mock.calls.length, done.mock.calls.length]).toEqual([2, 0])
})

test('whoever goes back while it is being sent reads that the outcome is unknown, until it is there', async () => {
  const host = ask()
  void present.passed(proof)
  pages.back(1, 'key')
  await nextTick()
  expect([path(), host.textContent]).toEqual(['securityVerify', expect.stringContaining('security.unknownTitle')])
  await answer('77')
  expect([path(), done.mock.calls.length]).toEqual(['form', 1])
})

test('whoever has opened another page meanwhile is led on when he comes back', async () => {
  ask()
  void present.passed(proof)
  pages.open('/other')
  await answer('77')
  expect([path(), done.mock.calls.length]).toEqual(['other', 0])
  pages.back()
  expect([path(), done.mock.calls.length]).toEqual(['form', 1])
})

test('nothing is sent for a user who has left before the proof was checked', async () => {
  ask()
  pages.back()
  await present.passed(proof)
  expect(send).not.toHaveBeenCalled()
})

test.each([
  ['was given up before anything was sent', false, 'security.startAgainTitle'],
  ['had sent something', true, 'security.unknownTitle'],
])('after a reload, a check that %s asks for no proof and leads back to its beginning', async (_, isSent, title) => {
  ask()
  if (isSent) void present.passed(proof)
  // The memory of a run goes with it as it does with a login.
  sessionEnd.call()
  const host = show()
  expect(host.textContent).toContain(title)
  host.querySelector<HTMLElement>('footer button')!.click()
  expect(path()).toBe('form')
})
