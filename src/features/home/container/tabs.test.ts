/*
 * Drives `useTabs` without a container: fake lifecycles log each call as phase, tab and parameter
 * values, and `after` returns what one step logged once all timers have run. The expected lists
 * therefore fix the order of hides, loads and shows as well as their number.
 */
import { effectScope } from 'vue'
import { expect, test, vi } from 'vitest'
import type { MainTab, TabSwitchRequest } from '@/router/tabs'
import { useTabs } from './tabs'

/** The container's tabs, of which each says what it is told. Gives a function that tells what a step led to. */
async function openTabs(opening: TabSwitchRequest = { tab: 'index' }) {
  vi.useFakeTimers()
  const said: string[] = []
  const say = (tab: MainTab, phase: string) => (parameters?: object) =>
    void said.push([phase, tab, ...Object.values(parameters ?? {})].join(' '))
  const lifecycleOf = (tab: MainTab) => ({
    handlePageLoad: say(tab, 'load'),
    handlePageShow: say(tab, 'show'),
    handlePageHide: say(tab, 'hide'),
  })
  // `useTabs` registers a watcher and a disposal hook, which need a scope outside a component.
  const tabs = effectScope().run(() => useTabs(lifecycleOf, opening))!
  async function after(run: () => void): Promise<string[]> {
    said.length = 0
    run()
    // A switch waits for a timer and then for a tick, so the timers are run in the variant that
    // lets promises settle too.
    await vi.runAllTimersAsync()
    return [...said]
  }
  const opened = await after(tabs.show)
  return { ...tabs, after, opened }
}

test('the container opens with the tab that was asked for, and makes no other', async () => {
  const { opened, madeTabs } = await openTabs({ tab: 'us', params: { market: 'HK' } })
  expect(opened).toEqual(['load us HK', 'show us HK'])
  expect([...madeTabs]).toEqual(['us'])
})

test('a tab loads once, and its parameters reach it alone', async () => {
  const { after, applySwitchTabbar, activeTab } = await openTabs()
  const toBank = () => applySwitchTabbar({ tab: 'bank', params: { from: 'link' } })
  expect(await after(toBank)).toEqual(['hide index', 'load bank link', 'show bank link'])
  // No load this time: the first tab was loaded when the container opened.
  expect(await after(() => (activeTab.value = 'index'))).toEqual(['hide bank', 'show index'])
  // 'link' was used up by the first show, so the tab returns without it.
  expect(await after(() => (activeTab.value = 'bank'))).toEqual(['hide index', 'show bank'])

  const overtaken = () => {
    applySwitchTabbar({ tab: 'us', params: { market: 'HK' } })
    // Overtakes the request in the same turn: its timer is cleared and its parameters are dropped,
    // so 'HK' is missing when that tab is chosen later.
    activeTab.value = 'index'
  }
  expect(await after(overtaken)).toEqual(['hide bank', 'show index'])
  expect(await after(() => (activeTab.value = 'us'))).toEqual(['hide index', 'load us', 'show us'])
})

test('of several choices in one turn only the last is displayed, and shows and hides stay in pairs', async () => {
  const { after, activeTab, hide, show } = await openTabs()
  const hurry = () => {
    activeTab.value = 'us'
    activeTab.value = 'trade'
    // The first choice has already hidden the old tab, so this adds no second hide. The show after
    // it finds the displayed tab differing from the chosen one and leaves the entering to the
    // timer.
    hide()
    show()
  }
  expect(await after(hurry)).toEqual(['hide index', 'load trade', 'show trade'])
})

test('the tab on screen gets the parameters of a request for it at once', async () => {
  const { after, applySwitchTabbar } = await openTabs()
  // 'market' is no main tab and falls back to 'index', which is on screen: it is shown again with
  // the parameters, without a hide or a load.
  expect(await after(() => applySwitchTabbar({ tab: 'market', params: { symbol: 'BTC' } }))).toEqual(['show index BTC'])
})

test('a tab that is chosen while the page is hidden comes with its parameters when the page returns', async () => {
  const { after, applySwitchTabbar, hide, show } = await openTabs()
  expect(await after(hide)).toEqual(['hide index'])
  // Entering stops while the page is hidden, before the parameters are taken, so they are still
  // there for the show below.
  expect(await after(() => applySwitchTabbar({ tab: 'us', params: { market: 'HK' } }))).toEqual([])
  expect(await after(show)).toEqual(['load us HK', 'show us HK'])
})
