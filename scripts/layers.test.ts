import { expect, test } from 'vitest'
import { importFaults } from './layers.ts'

const fund = 'features/funds/withdraw/WithdrawPage.vue'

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
  expect(importFaults(file, code)).toHaveLength(fault ? 1 : 0)
})
