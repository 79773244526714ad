// Draws the coins' pictures as PNG, in which form the market list carries them: npx tsx scripts/coin-pictures.ts
import { writeFile } from 'node:fs/promises'
import { coinPicture } from '../sandbox/frame/coins.ts'
import { contracts } from '../sandbox/markets/contracts.ts'
import { launchBrowser } from './look.ts'

const browser = await launchBrowser()
const page = await browser.newPage({ viewport: { width: 64, height: 64 } })
const pictures: Record<string, string> = {}
for (const { coin } of contracts) {
  await page.setContent(
    `<style>body{margin:0}svg{display:block;width:64px;height:64px}</style>${coinPicture(coin.code)}`,
  )
  pictures[coin.code] = (await page.screenshot({ omitBackground: true })).toString('base64')
}
await browser.close()
await writeFile(
  new URL('../sandbox/markets/coin-pictures.json', import.meta.url),
  `${JSON.stringify(pictures, null, 2)}\n`,
)
