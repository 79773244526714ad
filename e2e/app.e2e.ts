import { expect, test } from 'vitest'
import { lin, useApp } from './harness.ts'

const app = useApp()

test('the app opens, and an address that it does not know leads to the first page', async () => {
  const page = await app.open({ as: lin, at: '/pages/nowhere' })
  await page.waitForFunction(() => document.title.startsWith('Home'))
  expect(page.url()).toContain('#/pages/project/index/index')
})
