/*
 * Mounts the tab bar with its model bound to `tab`, taps buttons by their label, and compares the
 * chosen tab with the changes reported. The tests share `tab`, `changed` and `host`, which are set
 * anew before each one.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { h, nextTick, ref } from 'vue'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { mount } from '../../../../scripts/mount'
import BottomTabBar from './BottomTabBar.vue'

const tab = ref('index')
const changed = vi.fn<(tab: string) => void>()
let host: HTMLElement
const labels = () => [...host.querySelectorAll('button')].map(button => button.textContent?.trim())
const tap = (label: string) =>
  [...host.querySelectorAll('button')].find(button => button.textContent?.includes(label))?.click()

beforeEach(() => {
  tab.value = 'index'
  changed.mockReset()
  // Closes the v-model loop by hand: the choice is stored in `tab`, and the next render passes it
  // back.
  const update = { 'onUpdate:modelValue': (value: string) => (tab.value = value) }
  host = mount(() => h(BottomTabBar, { modelValue: tab.value, ...update, onChange: changed })).host
})

it('sends a stranger who wants to exchange to the login and stays where it is', async () => {
  // Replaced, so that the call is recorded and no real navigation starts.
  const push = vi.spyOn(router, 'push').mockReturnValue(true)
  tap('currencyExchange')
  expect([tab.value, push.mock.calls]).toEqual(['index', [[{ name: 'login' }]]])

  useSession().isLogin = true
  tap('currencyExchange')
  // Lets the bar render with its new tab, so the second tap hits the chosen one and reports no
  // further change.
  await nextTick()
  tap('currencyExchange')
  expect([tab.value, changed.mock.calls]).toEqual(['currencyExchange', [['currencyExchange']]])
})

it('has no stocks where they are not allowed', async () => {
  useSession().$patch({ isLogin: true, userInfo: { limitContractLeverage: true, ipInGeoBlockArea: true } })
  // The bar was mounted before the patch, so it has to render again first.
  await nextTick()
  expect(labels()).toEqual(['tabbar.home', 'tabbar.bank', 'tabbar.currencyExchange', 'tabbar.asset'])
})
