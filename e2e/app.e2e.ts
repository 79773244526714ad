/*
 * Checks two ways into the app that go wrong: an unknown address, and a main script that doesn't
 * load.
 */
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

test('the app opens, and an address that it does not know leads to the first page', async () => {
  const page = await app.open({ as: lin, at: '/pages/nowhere' })
  await page.waitForFunction(() => document.title.startsWith('Home'))
  expect(page.url()).toContain('#/pages/project/index/index')
})

test('when the line drops while the app is on its way, it offers another try', async () => {
  const page = await app.open({ at: '/pages/project/login/login' })
  // Just one request fails, so the reload breaks and the try after it succeeds.
  await page.route('**/assets/index-*.js', route => route.abort(), { times: 1 })
  await page.reload()
  await tap(page.getByRole('button', { name: 'No connection. Try again' }))
  await page.getByText('Welcome back').waitFor()
})
