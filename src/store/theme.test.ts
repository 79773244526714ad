/*
 * Checks that followTheme keeps a chosen theme on the page while the phone reports others, and
 * that "auto" takes up the latest report.
 */
import { createPinia, setActivePinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { system } from '@/host/system'
import { useSettings } from './settings'
import { followTheme } from './theme'

let tell = (_theme: 'light' | 'dark') => {}

beforeEach(() => {
  setActivePinia(createPinia())
  system.theme = () => 'light'
  system.onThemeChange = listener => {
    tell = listener
    return () => {}
  }
})

/**
 * The effect reruns in Vue's queue, so the attribute is current only after a tick.
 */
const shown = async () => (await nextTick(), document.documentElement.dataset.theme)

test('a chosen theme stays while the phone changes its own', async () => {
  followTheme()
  tell('dark')
  expect(await shown()).toBe('dark')
  useSettings().setTheme('light')
  tell('light')
  // Ending on dark lets the return to "auto" below be told from the chosen light.
  tell('dark')
  expect(await shown()).toBe('light')
  useSettings().setTheme('auto')
  expect(await shown()).toBe('dark')
})
