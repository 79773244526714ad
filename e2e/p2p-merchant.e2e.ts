/*
 * Plays the merchant's side of trading between users: applying, publishing and ending offers, and
 * saving ways to be paid. Money is checked in the sandbox's books as a difference from the balance
 * read at the start, so the tests don't depend on what a user owns. States that are hard to reach
 * are made by changing answers on their way to the page or by holding them back. A status changed
 * on the server is put back at the end, because the sandbox serves further tests.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, lin, newcomer, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

test('a new merchant sets the deposit aside once, and publishes an offer at the typed price', async () => {
  const before = app.balance(lin.email)
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/merchant/apply' })
  await page.getByText('500 USDT').waitFor()
  await tap(page.getByRole('button', { name: 'Apply now' }))
  const dialog = page.getByRole('dialog')
  await tap(dialog.getByText('I agree to the merchant agreement'))
  // Two taps in a row must freeze one deposit, which the difference of 500 below confirms.
  await tapTwice(dialog.getByRole('button', { name: 'Confirm freeze' }))
  await page.getByText('Your application is under review').waitFor()
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(500)
  // The approval comes without a step from the test, so this waits until the page has noticed it.
  await page.getByRole('heading', { name: 'You are now a P2P merchant' }).waitFor()
  await tap(page.getByRole('button', { name: 'Post an offer', exact: true }))

  await tap(page.getByRole('button', { name: 'Post an offer to sell' }))
  await page.getByLabel('Sell rate').fill('7.55')
  await page.getByLabel('Total sell').fill('100')
  await tap(page.getByRole('checkbox', { name: 'Bank card payment' }))
  await tap(page.getByRole('button', { name: 'Publish the offer' }))
  await page.getByText('sell 100 USDT at 7.55 CNY').waitFor()
  await tap(page.getByRole('button', { name: /Send|Get/ }))
  await page.getByLabel(/code/).fill((await app.mailedCode(lin.email)) ?? '')
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  await page.getByRole('heading', { name: 'Your offer to sell is on the market' }).waitFor()
  // The 500 of the deposit and the 100 USDT that are on offer.
  expect(before.minus(app.balance(lin.email)).toNumber()).toBe(600)

  const mara = await app.open({ as: friend, at: '/pagesA/project/C2C/index' })
  await mara.getByText('¥7.55').waitFor()
})

test('who was refused while the platform holds the deposit applies again without a second one', async () => {
  const page = await app.open({ as: lin })
  for (const [path, record] of [
    ['**/baseInfo/userInfo', { shopStatus: 2, isBond: 1 }],
    ['**/shop/iceInfo', { iceAmount: '900000' }],
  ] as const) {
    await page.route(path, async route => {
      const answer = await (await route.fetch()).json()
      // Only the named fields are replaced; the rest of the real answer goes through, and the
      // sandbox's own record stays as it is.
      await route.fulfill({ json: { ...answer, result: { ...answer.result, ...record } } })
    })
  }
  await page.goto(`${app.sandbox.url}/#/pagesA/project/C2C/merchant/apply`)
  await tap(page.getByRole('button', { name: 'Apply now' }))
  await page.getByText('Your deposit of 900,000 USDT is set aside already').waitFor()
})

test('an offer that is on its way can’t be published a second time, and can be ended whatever becomes of its merchant', async () => {
  const before = app.balance(friend.email)
  const page = await app.open({ as: friend, at: '/pagesA/project/C2C/merchant/publish_sell' })
  await page.getByLabel('Sell rate').fill('7.66')
  await page.getByLabel('Total sell').fill('50')
  await tap(page.getByRole('checkbox', { name: 'Bank card payment' }))
  await tap(page.getByRole('button', { name: 'Publish the offer' }))
  await tap(page.getByRole('button', { name: /Send|Get/ }))
  await page.getByLabel(/code/).fill((await app.mailedCode(friend.email)) ?? '')
  // Set only after the code has been mailed, so that just the last step goes unanswered. The
  // server still carries it out, as the 50 USDT that leave the balance show.
  await app.client().steer('fault', { path: 'shopOrder/add', answer: 'never' })
  await tap(page.getByRole('button', { name: 'Confirm', exact: true }))
  // Going back while the request is open must not lead to the form, where the same offer could be
  // sent again.
  await tap(page.getByRole('button', { name: 'Back', exact: true }))
  await page.getByRole('heading', { name: "We don't know yet" }).waitFor()
  expect(before.minus(app.balance(friend.email)).toNumber()).toBe(50)

  // The merchant's status changes while the offer stands, and ending it has to work all the same.
  await app.client().steer('p2p-trader', { user: friend.email, status: -1 })
  await tap(page.getByRole('button', { name: 'See my records' }))
  const offer = page.getByRole('article').filter({ hasText: '7.66' })
  await offer.waitFor()
  await tap(offer.getByRole('button', { name: 'End offer' }))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'End offer' }))
  await offer.getByText('Cancelled').waitFor()
  // The whole 50 USDT are back, so nothing was kept for the offer.
  expect(app.balance(friend.email).eq(before)).toBe(true)
  await app.client().steer('p2p-trader', { user: friend.email, status: 1 })
})

test('nothing typed for one way of payment is saved for another', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/progress/add' })
  await page.getByLabel('WeChat account').fill('lin-wechat')
  await tap(page.getByLabel('Payment methods'))
  await tap(page.getByRole('radio', { name: 'Alipay' }))
  expect(await page.getByLabel('Alipay account').inputValue()).toBe('')
})

/** A photograph with a note of the camera's in it, as those with the place are. */
async function photograph(page: Page, note: string): Promise<Buffer> {
  // The picture is drawn in the page, because the canvas there can write a real JPEG. The part
  // after the comma is its content in base64.
  const address = await page.evaluate(() => {
    const canvas = document.createElement('canvas')
    canvas.getContext('2d')?.fillRect(0, 0, 50, 50)
    return canvas.toDataURL('image/jpeg')
  })
  const file = Buffer.from(address.split(',')[1] ?? '', 'base64')
  // The two dots keep the place for the length, which is written over them and counts itself: for
  // "At home" it is 2 + 4 + 2 + 7 = 15.
  const part = Buffer.from(`..Exif\0\0${note}`)
  part.writeUInt16BE(part.length)
  // The note's segment goes right behind the two bytes that begin a JPEG, under the marker that
  // Exif data uses.
  return Buffer.concat([file.subarray(0, 2), Buffer.from([0xff, 0xe1]), part, file.subarray(2)])
}

test('a picture that is on its way for one account keeps no other from being saved', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/C2C/progress/add' })
  let sent: Buffer | null = null
  // The request is noted but neither answered nor passed on, so the upload stays on its way for
  // the rest of the test.
  await page.route('**/oss/**', route => void (sent = route.request().postDataBuffer()))
  // Waiting begins before the tap and ends after it, or the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await tap(page.getByRole('button', { name: /WeChat payment QR code/ }))
  await (
    await chooser
  ).setFiles({ name: 'code.jpg', mimeType: 'image/jpeg', buffer: await photograph(page, 'At home') })
  await tap(page.getByLabel('Payment methods'))
  await tap(page.getByRole('radio', { name: 'Bank card' }))
  await tap(page.getByRole('checkbox'))
  await tap(page.getByRole('button', { name: 'Save', exact: true }))
  await page.getByRole('heading', { name: 'Check your payment details' }).waitFor()
  // The first value proves that a picture was sent at all; without it, the missing note would mean
  // nothing.
  expect([String(sent).includes('image/jpeg'), String(sent).includes('At home')], 'where it was taken').toEqual([
    true,
    false,
  ])
})

// These pages normally follow a finished step. Opened by a newcomer who has taken none, they have
// to show how things stand, such as the way to a first offer.
test.each([
  ['order/appeal-success', 'tab', 'Unfinished'],
  ['merchant/publish-success', 'button', 'Post an offer to sell'],
  ['ban/index', 'button', 'Post an offer to sell'],
  ['merchant/apply-success', 'heading', "You aren't a merchant"],
] as const)('a link to %s tells of nothing that has not happened', async (path, role, name) => {
  const page = await app.open({ as: newcomer, at: `/pagesA/project/C2C/${path}` })
  await page.getByRole(role, { name }).waitFor()
})
