import { expect, test } from 'vitest'
import { lin, newcomer, nextTap, useApp } from './harness.ts'

const app = useApp()

test('a newcomer answers two questions, gets coupons once, and finds them among the rewards', async () => {
  const client = await app.client().signIn(newcomer)
  await client.steer('verification', { user: newcomer.email, status: 'PASS', applyForCf: 1 })
  const page = await app.open({ as: newcomer, at: '/pagesA/activity/quick-start/index' })
  await page.getByRole('radio', { name: 'I am just looking' }).click()
  await page.getByRole('button', { name: 'Continue' }).click()
  await page.getByRole('radio', { name: 'Not yet' }).click()
  await nextTap(page)
  await page.getByRole('button', { name: 'Continue' }).click()
  await page.getByRole('button', { name: 'Get my coupons' }).dblclick()
  await page.getByRole('heading', { name: 'Your coupons' }).waitFor()
  expect(await page.getByText('20 USD', { exact: false }).count()).toBe(2)

  const again = await client.call('receiveReward')
  expect(again).toMatchObject({ success: false, hasReceivedReward: true })
})

test('an invitation carries the code of whoever is signed in', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/partner/invite' })
  const link = await page.getByText(/register\?code=/).textContent()
  const client = await app.client().signIn(lin)
  const { result } = await client.call<{ inviteCode: string }>('getInviteCode')
  expect(link).toContain(`code=${result.inviteCode}`)
  const stranger = await app.open()
  await stranger.goto(link?.trim() ?? '')
  await expect.poll(() => stranger.url()).toContain(result.inviteCode)
})
