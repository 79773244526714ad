/*
 * Checks which time the browser lives in: the sandbox's by default, for page and worker alike, or
 * the phone's own when a test installs a clock.
 */
import { expect, test } from 'vitest'
import { lin, useApp } from './harness.ts'

const app = useApp()
const hour = 3_600_000

test('page and worker live in the time of the sandbox, which begins at a set moment', async () => {
  const now = () => app.sandbox.world.clock.now()
  expect(new Date(now()).toISOString()).toContain('2026-10-14T14:3')
  await app.client().steer('clock', { move: 5 * hour })
  const page = await app.open({ as: lin })
  const worker = page.workers()[0] ?? (await page.waitForEvent('worker'))
  const read = () => [Date.now(), new Date().getTime(), Date.parse(Date())]
  const times = [...(await page.evaluate(read)), ...(await worker.evaluate(read))]
  // The clock was moved five hours, so a reading that missed the move would be far outside the one
  // hour allowed.
  for (const time of times) expect(Math.abs(now() - time)).toBeLessThan(hour)
})

test('a phone whose clock is a day off keeps its own date', async () => {
  const now = app.sandbox.world.clock.now()
  const page = await app.open({ prepare: page => page.clock.install({ time: now - 24 * hour }) })
  const off = now - (await page.evaluate(() => Date.now()))
  expect(Math.abs(off - 24 * hour)).toBeLessThan(hour)
})
