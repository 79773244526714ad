import type { Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import { lin, useApp } from '../harness.ts'
import { readIn } from './pages.ts'

const app = useApp()
const funds = 'pagesA/project/assets'

/** Pages that say how much money there is, or refuse what the account doesn't hold. */
const moneyPages = [
  'pages/project/index/index?tab=personal',
  `${funds}/order/orderHistory`,
  `${funds}/bDetails?symbol=USDT&fiat=false`,
  `${funds}/symbolWithdraw?targetPage=withdraw`,
  `${funds}/withdraw?symbol=USDT&network=TRC20`,
]

/** Without what was earned in the last day, which is another one every moment. */
const read = async (page: Page) => (await readIn(page)).replaceAll(/^.*%\)$/gm, '')

/** What a page says once nothing on it is still to come. */
async function readLoaded(page: Page): Promise<string> {
  await page.waitForFunction(() => {
    const top = document.querySelector('.layer:not([inert])')
    return /\d\.\d\d/.test(top?.textContent ?? '') && !top?.querySelector('.bone, .spinner')
  })
  return read(page)
}

test('money pages that stood open while the line was lost and money came say what they say when opened now', async () => {
  await app.client().steer('freeze-prices')
  const open = (at: string) => app.open({ as: lin, at: `/${at}` })
  const pages = await Promise.all(moneyPages.map(open))
  const before = await Promise.all(pages.map(readLoaded))
  await app.client().steer('mute-sockets', { length: 7000 })
  await app.client().steer('deposit', { user: lin.email, coin: 'USDT', amount: 4321 })

  const now = await Promise.all(moneyPages.map(open))
  for (const [index, page] of pages.entries()) {
    const sayTheSame = async () => {
      const [old, fresh] = [await read(page), await read(now[index]!)]
      expect(old, moneyPages[index]).toBe(fresh)
      expect(old, `${moneyPages[index]} knows of the money`).not.toBe(before[index])
    }
    await vi.waitFor(sayTheSame, { timeout: 40_000, interval: 500 })
  }
}, 120_000)
