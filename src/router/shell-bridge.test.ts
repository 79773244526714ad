/*
 * The shell is chosen by the platform in the address, and stubbed globals catch what it would
 * receive.
 */
import { expect, test, vi } from 'vitest'
import { back, nav_app_login, navigateTo } from './shell-bridge'

const playShell = (platform: string) => history.replaceState(null, '', `/?platform=${platform}`)

test('each shell is told in its own way, and a browser not at all', () => {
  const [onPhone, onAndroid] = [vi.fn(), vi.fn()]
  vi.stubGlobal('webkit', { messageHandlers: { navigateTo: { postMessage: onPhone } } })
  vi.stubGlobal('native', { navigateTo: onAndroid })

  playShell('ios')
  navigateTo({ type: '0', path: '/a', query: { text: 'b c', filter: { coin: 'BTC' } } })
  // Nested keys keep their parent in brackets here, and only values are encoded.
  expect(onPhone).toHaveBeenCalledWith({ type: '0', link: '/a?text=b%20c&filter[coin]=BTC' })
  // The stub has no loginTo handler, so the call is skipped silently.
  expect(() => nav_app_login()).not.toThrow()

  playShell('android')
  back()
  expect(onAndroid).toHaveBeenCalledWith('{"type":"3","link":""}')

  playShell('')
  expect(back()).toBe(false)
  vi.unstubAllGlobals()
})
