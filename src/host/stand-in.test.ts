import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => {
  vi.unstubAllEnvs()
  vi.resetModules()
})

test.each([
  ['a sandbox', undefined, ['JBSWY3DP']],
  ["a developer's own sandbox", 'http://10.0.0.2:8787', ['JBSWY3DP']],
  ['the platform', 'https://api.example', []],
])('what users copy is remembered in an app that speaks to %s, and only there', async (_, origin, remembered) => {
  vi.resetModules()
  vi.stubEnv('VITE_API_ORIGIN', origin)
  delete window.phoneStandIn
  const { phoneStandIn, play } = await import('./stand-in')
  expect(await play('copyText', 'JBSWY3DP', () => 'copied')).toBe('copied')
  expect(phoneStandIn.calls.map(({ details }) => details)).toEqual(remembered)
  expect(window.phoneStandIn !== undefined).toBe(remembered.length > 0)
})
