/*
 * Fails when a feature with built pages has no test file of its own here, or when 60 pages or
 * fewer are found.
 */
import { existsSync, readdirSync } from 'node:fs'
import { expect, test } from 'vitest'
import { builtIn } from './pages.ts'

test('no feature is left out of the look at every page', () => {
  const features = readdirSync('src/features').filter(name => builtIn(`src/features/${name}`).length > 0)
  expect(features.filter(name => !existsSync(`e2e/everybody/${name}.e2e.ts`))).toEqual([])
  expect(builtIn('src/features').length).toBeGreaterThan(60)
})
