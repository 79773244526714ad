// @vitest-environment node
import { expect, it } from 'vitest'
import { startSandbox } from '../frame/server.ts'

it('lets nobody guess the check number of a card', async () => {
  const { url, stop } = await startSandbox()
  const look = async (cvv: string) => {
    const query = new URLSearchParams({ cardNumber: '4111111111111111', cvv })
    const reply = await fetch(`${url}/zelvora/appApi/zelvocard/public/balance?${query}`)
    return ((await reply.json()) as { code: number }).code
  }
  expect(await look('123')).toBe(200)
  // The right number, looked up first, adds nothing to the count. These five wrong ones bring it
  // to the limit of 5, so even the right number is refused afterwards.
  for (const cvv of ['000', '001', '002', '003', '004']) expect(await look(cvv)).toBe(400)
  expect(await look('123')).toBe(400)
  await stop()
})
