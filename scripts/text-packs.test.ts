// @vitest-environment node
import { join } from 'node:path'
import { expect, test } from 'vitest'
import { reach } from './reach.ts'
import { onDemand, planPacks } from './text-packs.ts'
import { readTexts, sourceFolder } from './texts.ts'

/**
 * Planned once from the app's real sources and texts, so the cases below hold only while those
 * keys are used where they are now.
 */
const plan = planPacks(new Set(Object.keys(readTexts().texts)))

test('an index hands on only what is asked of it', () => {
  const index = join(sourceFolder, 'features/wallet/index.ts')
  const files = [...reach(index, ['MenuPopup'])].join(' ')
  expect(files).toContain('wallet/menu/MenuPopup.vue')
  expect(files).not.toContain('wallet/accounts/ContractLists.vue')
})

test.each([
  ['first', 'tabbar.home', true],
  ['first', 'about.fee.free', false],
  ['features/help', 'about.fee.free', true],
  // Of a lower layer, which the page uses.
  ['features/contracts/trade', 'nt.stopLossWarning', true],
  // It comes with the app already.
  ['features/contracts/trade', 'tabbar.home', false],
])('the pack %s: %s is in it: %s', (room, key, isIn) => {
  // A room without a pack gives undefined, which is not false, so the cases that expect false also
  // need the pack to exist.
  expect(plan.get(room)?.has(key)).toBe(isIn)
})

test.each([
  ["() => import('./A.vue')", [undefined, './A.vue']],
  ["async () => (await import('@/features/wallet')).MenuPopup", ['MenuPopup', '@/features/wallet']],
])('%s loads %j', (code, expected) => {
  // The skipped groups are the whole match and the two quote marks. A plain import fills only
  // `whole`, so `wanted` stays undefined; the awaited form fills `index` and `wanted`.
  const [, , index, wanted, , whole] = [...code.matchAll(onDemand)][0] ?? []
  expect([wanted, index ?? whole]).toEqual(expected)
})
