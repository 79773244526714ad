import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => {
  vi.unstubAllEnvs()
  vi.resetModules()
})

test.each([
  ['practice', 'production', ['JBSWY3DP']],
  ['a platform', 'platform', []],
])('what users copy is remembered in an app for %s: %s', async (_, mode, remembered) => {
  vi.resetModules()
  vi.stubEnv('MODE', mode)
  delete window.phoneStandIn
  const { phoneStandIn, play } = await import('./stand-in')
  expect(await play('copyText', 'JBSWY3DP', () => 'copied')).toBe('copied')
  expect(phoneStandIn.calls.map(({ details }) => details)).toEqual(remembered)
  expect(window.phoneStandIn !== undefined).toBe(remembered.length > 0)
})
