import { join } from 'node:path'
import { reach } from './reach.ts'
import { sourceFolder } from './texts.ts'

/** The tabs beside home, by the names that links give them. */
export const tabs = {
  currencyExchange: 'features/exchange/tab/ExchangeTab.vue',
  bank: 'features/bank/tab/BankTab.vue',
  us: 'features/stocks/trade/StocksTab.vue',
  trade: 'features/contracts/trade/ContractsTab.vue',
  personal: 'features/wallet/tab/AssetsTab.vue',
}

/**
 * How the app's code is cut into files. Over a slow line a hundred small ones take long, and so does one with much that
 * isn't needed: a tab comes in a file of its own and in those of what it shares with others. Earlier groups go first.
 */
export function chunkGroups() {
  const needs = Object.entries(tabs).map(([name, file]) => ({
    name,
    files: reach(join(sourceFolder, file)),
  }))
  const tabsWith = (id: string) => {
    const file = id.replace(/\?.*/, '')
    return needs.filter(({ files }) => files.has(file)).map(({ name }) => name)
  }
  /** What several tabs share, one of these among them. */
  const shared = (name: string, ...some: string[]) => ({
    name,
    test: (id: string) => tabsWith(id).length > 1 && tabsWith(id).some(tab => some.includes(tab)),
  })
  return [
    // The app opens with these and all that they can't do without, and with nothing else. `main.ts` waits for the
    // phone's keychain, so what others need must not lie in one file with it.
    { name: 'first', test: /src.(app.(App\.vue|start\.ts)|store.language\.ts)$/, priority: 1 },
    { name: 'common', minShareCount: 30 },
    shared('tabs', 'currencyExchange', 'bank'),
    shared('owned', 'personal'),
    shared('trading', 'us', 'trade'),
    { name: (id: string) => tabsWith(id)[0] ?? null, debugName: 'one tab' },
    { name: 'icons', test: /~icons/, minShareCount: 4 },
  ]
}
