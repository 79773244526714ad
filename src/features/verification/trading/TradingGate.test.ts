/*
 * Mounts the trading gate on a page of its own and checks how it treats two users: one who only
 * has to accept the risks, and one in a restricted region who still lacks the questionnaire. The
 * user comes from a mocked reply in the first case and straight from the session store in the
 * second.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, provide, ref } from 'vue'
import { $api } from '@/api'
import { pageKey } from '@/host/page'
import { pages } from '@/host/pages'
import { useSession } from '@/store/session'
import { mount } from '../../../../scripts/mount'
import TradingGate from './TradingGate.vue'

const gate = ref<InstanceType<typeof TradingGate>>()
const answer = <Result>(result: Result) => ({ code: 200, msg: '', result })

/**
 * Does nothing when no button has this text, so a test has to check the effect of the tap itself.
 */
async function accept(text: string): Promise<void> {
  gate.value?.open()
  await vi.advanceTimersByTimeAsync(800)
  ;[...document.querySelectorAll('button')].find(button => button.textContent?.trim() === text)?.click()
  await vi.advanceTimersByTimeAsync(800)
}

beforeEach(() => {
  vi.useFakeTimers()
  pages.define([{ path: 'home' }], 'home')
  // Puts a page on the stack first, because pages.top() is read as soon as OnPage is set up.
  pages.relaunch('home')
  // The gate is rendered as a child, since in Vue a component can't inject what it provides
  // itself.
  const OnPage = { setup: () => (provide(pageKey, pages.top()!), () => h(TradingGate, { ref: gate })) }
  mount(() => h(OnPage))
  // Vitest runs a function returned from beforeEach as the cleanup after the test.
  return () => vi.useRealTimers()
})

test('tells the platform of the accepted risks when nothing else is missing, or the next order is refused as well', async () => {
  const record = { hasRiskDisclosure: true }
  const ask = vi.spyOn($api, 'getUserInfo').mockResolvedValue(answer(record))
  const acknowledge = vi.spyOn($api, 'confirmRiskDisclosure').mockResolvedValue(answer(null))
  await accept('riskDisclosure.continue')
  expect(acknowledge.mock.calls).toEqual([[{ acknowledge: true }]])
  // acknowledgeRisks forgets the fetched user and asks anew, which accounts for one of the two
  // calls.
  expect(ask).toHaveBeenCalledTimes(2)
  expect(useSession().userInfo).toMatchObject(record)
})

test('a verified user in a restricted region reads of the questionnaire, and not of a verification', async () => {
  // The high-level flag takes missingStep past 'verification', and the missing questionnaire flag
  // stops it at 'questionnaire'.
  useSession().userInfo = { name: '', ipInGeoBlockArea: true, hasHighLevelAuthKyc: true }
  gate.value?.open()
  await vi.advanceTimersByTimeAsync(800)
  expect(document.querySelector('[role=dialog]')?.textContent).toContain('riskAssessment.needed')
})
