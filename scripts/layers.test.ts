/*
 * Checks the rules on imports with short pieces of code under invented paths. No file is read:
 * `importFaults`, `openingFaults` and `usedFeatures` get path and code as strings, and
 * `featureCircles` gets a finished table.
 */
import { expect, test } from 'vitest'
import { featureCircles, importFaults, openingFaults, usedFeatures } from './layers.ts'

const fund = 'features/funds/withdraw/WithdrawPage.vue'

// The third value is a part of the expected fault, and an empty one means none. `fundsroom` shows
// that a feature whose name merely begins like `funds` is still foreign.
test.each([
  [fund, "import { t } from '@/i18n'", ''],
  [fund, "import FeeRow from './FeeRow.vue'", ''],
  [fund, "import { fees } from '../balances/fees'", ''],
  [fund, "import { PinPopup } from '@/features/security'", ''],
  [fund, "import type { Row } from '../../wallet/records.ts'", ''],
  [fund, "import PinPopup from '@/features/security/pin/PinPopup.vue'", 'use its index.ts'],
  [fund, "const page = () => import('../../fundsroom/Page.vue')", 'use its index.ts'],
  [fund, "/* import x from '@/features/security/pin' */\n// import y from '@/app/start'", ''],
  [fund, "import { world } from '../../../../sandbox/world'", 'outside the app'],
  ['app/start.ts', "import { tabs } from '@/features/home/container/tabs'", 'use its index.ts'],
  ['kit/submit.ts', "// Prices.\nimport {\n  useFeed,\n} from '@/market/feed'", 'lies above it'],
  ['host/pages.ts', "import '../config'", ''],
  ['helpers/misc.ts', '', 'belongs to no layer'],
])('%s with %s', (file, code, fault) => {
  expect(importFaults(file, code).join()).toContain(fault)
  // Needed beside the line above, because every string contains the empty one.
  expect(importFaults(file, code)).toHaveLength(fault ? 1 : 0)
})

test('a page of a feature is opened by a route', () => {
  const open = 'pages.open(`/pagesA/typo`)'
  expect([fund, 'app/links.ts', 'router/router.ts'].filter(file => openingFaults(file, open).length)).toEqual([fund])
})

test('features that use each other in a circle are named once', () => {
  expect(
    usedFeatures(fund, "import { PinPopup } from '@/features/security'\nimport type { R } from '../../wallet/records'"),
  ).toEqual(['security'])
  // `home` leads into the circle without being part of it. The circle is met from several starts
  // but kept only from `bank`, the first of its names in the alphabet.
  const uses = { home: ['bank', 'funds'], bank: ['funds'], funds: ['wallet'], wallet: ['bank'], security: [] }
  const table = new Map(Object.entries(uses).map(([name, used]) => [name, new Set<string>(used)]))
  expect(featureCircles(table)).toEqual(['bank uses funds uses wallet uses bank'])
})
