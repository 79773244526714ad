import { effectScope } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MainTab } from '@/router/tabs'
import { useTabs } from './tabs'

let said: string[] = []
let tabs: ReturnType<typeof useTabs>

const say = (tab: MainTab, phase: string) => (parameters?: object) =>
  void said.push([phase, tab, ...Object.values(parameters ?? {})].join(' '))

beforeEach(() => {
  vi.useFakeTimers()
  tabs = effectScope().run(() =>
    useTabs(tab => ({
      handlePageLoad: say(tab, 'load'),
      handlePageShow: say(tab, 'show'),
      handlePageHide: say(tab, 'hide'),
    })),
  )!
  tabs.show()
  said = []
})

async function after(run: () => void): Promise<string[]> {
  said = []
  run()
  await vi.runAllTimersAsync()
  return said
}

test('a tab loads once, and its parameters reach it alone', async () => {
  const toBank = () => tabs.applySwitchTabbar({ tab: 'bank', params: { from: 'link' } })
  expect(await after(toBank)).toEqual(['hide index', 'load bank link', 'show bank link'])
  expect(await after(() => (tabs.activeTab.value = 'index'))).toEqual(['hide bank', 'show index'])
  expect(await after(() => (tabs.activeTab.value = 'bank'))).toEqual(['hide index', 'show bank'])
})

test('of several choices in one turn only the last is displayed, and shows and hides stay in pairs', async () => {
  const hurry = () => {
    tabs.activeTab.value = 'us'
    tabs.activeTab.value = 'trade'
  }
  expect(await after(hurry)).toEqual(['hide index', 'load trade', 'show trade'])
})

test('the tab on screen gets the parameters of a request for it at once', async () => {
  expect(await after(() => tabs.applySwitchTabbar({ tab: 'market', params: { symbol: 'BTC' } }))).toEqual([
    'show index BTC',
  ])
})

test('a tab that is chosen while the page is hidden is shown with its parameters when the page returns', async () => {
  await after(() => tabs.hide())
  expect(await after(() => tabs.applySwitchTabbar({ tab: 'us', params: { market: 'HK' } }))).toEqual(['load us HK'])
  expect(await after(() => tabs.show())).toEqual(['show us HK'])
})
