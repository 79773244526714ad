/*
 * Tests coupons, mystery boxes and the lottery, above all when the sandbox does the work but its
 * answer is lost. Each test sets up coupons, prizes or faults through a client, acts on the page
 * and then checks the balance or the cards for exactly one effect. Prizes and faults have to be
 * set before the tap that meets them.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { lin, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

/**
 * Finds a coupon or prize by a text on its card, so names within one test have to differ.
 */
const cardOf = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name })

test('a cash coupon is claimed once, and its money is in the balance', async () => {
  const client = app.client()
  await client.steer('coupon', { user: lin.email, type: 'CASH', name: 'Lucky day', amount: 12.5 })
  // Read before the claim, since the test compares differences and not the balance itself.
  const before = app.balance(lin.email)
  const page = await app.open({ as: lin, at: '/pagesA/project/reward/index' })
  const claim = cardOf(page, 'Lucky day').getByRole('button', { name: 'Claim' })

  // The answer is lost on its way back: the money may be there already.
  await client.steer('fault', { path: 'useCaseCoupon', answer: 'drop' })
  await tapTwice(claim)
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'Close' }))
  await cardOf(page, 'Lucky day').getByText('Received').waitFor()
  // The button is gone and 12.5 was added once; a second claim would have made it 25.
  expect([await claim.count(), app.balance(lin.email).minus(before).toFixed()]).toEqual([0, '12.5'])

  await tapTwice(cardOf(page, 'Thank you').getByRole('button', { name: 'Claim' }))
  const dialog = page.getByRole('dialog')
  await dialog.getByText('5 USDT', { exact: true }).waitFor()
  await dialog
    .getByRole('definition')
    .getByText(/\d USDT/)
    .waitFor()
  // The 5 of the second coupon come on top: 12.5 + 5 = 17.5, even after two taps.
  expect(app.balance(lin.email).minus(before).toFixed()).toBe('17.5')
})

test('a box whose answer was lost is opened once, and its prize is found', async () => {
  const client = app.client()
  await client.steer('coupon', { user: lin.email, type: 'BLINDBOX', name: 'Another box' })
  const page = await app.open({ as: lin, at: '/pagesA/project/reward/blindbox' })
  // Asks the page for reduced motion, so that the test needn't sit through an animation.
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await client.steer('next-prize', { user: lin.email, prize: '0.1 KO share' })
  await client.steer('fault', { path: 'drawBox', answer: 'drop' })
  await tapTwice(page.getByRole('button', { name: 'Open the box' }))
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  await tap(page.getByRole('button', { name: 'Close' }))
  // The prize of the lost answer turns up in the list, which shows that the box was opened.
  await cardOf(page, '0.1 KO share').waitFor()
  await client.steer('next-prize', { user: lin.email, prize: '20% fee rebate' })
  await tap(page.getByRole('button', { name: 'Open the box' }))
  await tap(page.getByRole('button', { name: 'Close' }))
  // One box was added above and two were opened, so the user had one to begin with. Had the lost
  // draw been sent twice, the second box would have been used up already.
  expect(await page.getByRole('button', { name: 'No box to open' }).isDisabled()).toBe(true)

  await tap(cardOf(page, '0.1 KO share').getByRole('button', { name: 'See my rewards' }))
  await page.getByRole('heading', { name: 'My rewards' }).waitFor()
  await cardOf(page, '0.1 KO share').getByRole('button', { name: 'Claim' }).waitFor()
})

test('a box that a link names and that was opened elsewhere keeps no other box shut', async () => {
  const client = await app.client().signIn(lin)
  for (const name of ['First box', 'Second box'])
    await client.steer('coupon', { user: lin.email, type: 'BLINDBOX', name })
  const { result } = await client.call<{ data: { id: string }[] }>('getUserBoxList', { pageNum: 1, pageSize: 9 })
  // Whichever box the list names first is opened through the client, so the page can't know of it
  // when it follows the link.
  const [box] = result.data
  await client.call('drawBox', { userBoxId: box?.id })
  const page = await app.open({ as: lin, at: `/pagesA/project/reward/blindbox?boxId=1&userBoxId=${box?.id}` })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await tap(page.getByRole('button', { name: 'Open the box' }))
  // The link's box is refused, and the same button must then turn to the box that is left.
  await page.getByText('This box was already opened').waitFor()
  await client.steer('next-prize', { user: lin.email, prize: '0.1 KO share' })
  await tap(page.getByRole('button', { name: 'Open the box' }))
  await page.getByRole('dialog').getByText('0.1 KO share').waitFor()
})

test('a draw whose answer was lost reads unknown, and the draws that are left are asked for anew', async () => {
  const client = app.client()
  const page = await app.open({ as: lin, at: '/pagesA/activity/lottery/index' })
  await page.emulateMedia({ reducedMotion: 'reduce' })
  await page.getByText('Remaining draws: 3').waitFor()
  await client.steer('next-prize', { user: lin.email, prize: 'Fee rebate' })
  await client.steer('fault', { path: 'lottery/draw', answer: 'drop' })
  await tapTwice(page.getByRole('button', { name: 'Start draw' }))
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  // One draw is gone, from 3 to 2, although its answer never came and the button was tapped twice.
  await page.getByText('Remaining draws: 2').waitFor()
  await tap(page.getByRole('button', { name: 'View my rewards' }))
  // The prize was fixed before the draw, so finding it here ties the reward to the lost answer.
  await page.getByRole('dialog').getByText('Fee rebate').waitFor()
})
