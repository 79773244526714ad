import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, tap, useApp } from './harness.ts'

const app = useApp()

const addressOf = async (symbol: string, network: string) => {
  const client = await app.client().signIn(lin)
  return (await client.call<{ address: string; memo: string }>('getWalletAddress', { symbol, network })).result
}

const choose = (page: Page, name: string | RegExp) => tap(page.getByRole('button', { name }))

/** What a camera reads in a picture. */
async function readCode(page: Page, picture: Buffer): Promise<string | undefined> {
  await page.evaluate(readFileSync(createRequire(import.meta.url).resolve('jsqr'), 'utf8'))
  return page.evaluate(
    async source => {
      const image = await createImageBitmap(await (await fetch(source)).blob())
      const canvas = new OffscreenCanvas(image.width, image.height).getContext('2d')!
      canvas.drawImage(image, 0, 0)
      const { data, width, height } = canvas.getImageData(0, 0, image.width, image.height)
      const { jsQR } = window as unknown as { jsQR: (...image: unknown[]) => { data: string } | null }
      return jsQR(data, width, height)?.data
    },
    `data:image/png;base64,${picture.toString('base64')}`,
  )
}

test('from home to the address of the chosen network, where a deposit shows up by itself', async () => {
  const page = await app.open({ as: lin })
  await tap(page.getByRole('button', { name: 'Deposit', exact: true }))
  await tap(page.getByRole('button', { name: /^Receive crypto/ }))
  await choose(page, /^USDT/)
  await choose(page, /^ERC20/)
  const { address } = await addressOf('USDT', 'ERC20')
  await page.getByRole('definition').getByText(address, { exact: true }).waitFor()
  await page.getByText('5 USDT', { exact: true }).waitFor()

  await app.client().steer('deposit', { user: lin.email, coin: 'USDT', amount: '1250.5', network: 'ERC20' })
  await page.getByRole('button', { name: '1,250.5 USDT Arrived in your funding account' }).waitFor()
})

test('a lone network needs no choosing, and the saved poster tells a sender address and memo', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/symbol?targetPage=addCapital' })
  await page.getByRole('searchbox').fill('xr')
  await choose(page, /^XRP/)
  const { address, memo } = await addressOf('XRP', 'XRP')
  await page.getByRole('definition').getByText(memo, { exact: true }).waitFor()
  await choose(page, 'Save and share address')
  const sheet = page.getByRole('dialog')
  await sheet.getByText(memo, { exact: true }).waitFor()
  const [saved] = await Promise.all([
    page.waitForEvent('download'),
    tap(sheet.getByRole('button', { name: 'Download' })),
  ])
  expect(await readCode(page, readFileSync(await saved.path()))).toBe(address)
})

test('a closed network takes nothing: the picker says so, and there is no address to share', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/symbol?targetPage=addCapital' })
  await choose(page, /^USDC/)
  await page.getByText('This network is closed right now.').waitFor()
  expect(await page.getByRole('button', { name: /^TRC20/ }).count()).toBe(0)

  const linked = await app.open({ as: lin, at: '/pagesA/project/assets/addCapital?symbol=USDC&network=TRC20' })
  await linked.getByText('This network is closed for now').waitFor()
  expect(await linked.getByRole('button', { name: 'Save and share address' }).isDisabled()).toBe(true)
})
