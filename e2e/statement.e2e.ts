/*
 * Opens the order history in a browser and compares it with the ledger of the sandbox behind it.
 * The first two tests steer the sandbox through a client and then wait for the page to follow. The
 * ledger is read directly, so what is expected does not rest on what the page was told.
 */
import { expect, test } from 'vitest'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()

test('the statement holds every movement once, over several pages and a bad line, and leads to what each one was', async () => {
  const uid = app.sandbox.world.people.byEmail(friend.email)?.uid ?? ''
  const client = app.client()
  // Amounts from 1 to 45 all differ, so a lost or doubled row shows when both lists are sorted and
  // compared.
  for (let count = 1; count <= 45; count++) {
    await client.steer('deposit', { user: friend.email, coin: 'USDT', amount: count })
  }
  const page = await app.open({ as: friend, at: '/pagesA/project/assets/order/orderHistory?type=DEPOSIT' })
  const rows = page.locator('main').getByText(/^\+[\d,]+ USDT$/)
  await rows.nth(19).waitFor()
  // The twentieth row is there by now, so the fault meets the request that scrolling sets off and
  // not the first one.
  await client.steer('fault', { path: 'searchFundsTransactionList', status: 500 })
  await rows.nth(19).scrollIntoViewIfNeeded()
  await tap(page.getByRole('button', { name: /again/i }))
  await expect.poll(() => rows.count()).toBeGreaterThan(39)
  await rows.last().scrollIntoViewIfNeeded()
  // 45 deposits from the loop and one more that the ledger holds for this user.
  await expect.poll(() => rows.count()).toBe(46)
  const amounts = (await rows.allTextContents()).map(text => Number(text.replace(/[^\d.]/g, '')))
  const booked = app.sandbox.world.ledger
    .records(uid, ({ kind }) => kind === 'deposit')
    .map(({ amount }) => Number(amount))
  expect(amounts.toSorted((a, b) => a - b)).toEqual(booked.toSorted((a, b) => a - b))

  await tap(rows.first())
  await page.getByRole('heading', { name: 'Deposit' }).waitFor()
  await page.getByText('Order number').waitFor()
})

test('whoever reads further down keeps their place when the first money of a day comes in', async () => {
  const client = app.client()
  // A day in milliseconds: what was booked before no longer counts as today, so the deposit below
  // has to bring a new heading.
  await client.steer('clock', { move: 86_400_000 })
  const page = await app.open({ as: lin, at: '/pagesA/project/assets/order/orderHistory' })
  const name = await page.locator('main h3').nth(6).innerText()
  const day = page.getByRole('heading', { name, exact: true })
  // A bounding box is measured from the viewport, so an equal box later means that the rows added
  // above have not pushed this day away.
  await day.evaluate(heading => heading.scrollIntoView())
  const place = await day.boundingBox()
  await client.steer('deposit', { user: lin.email, coin: 'USDT', amount: 100 })
  await page.getByRole('heading', { name: 'Today' }).waitFor()
  await expect.poll(() => day.boundingBox()).toEqual(place)
})

test('a record of another user cannot be seen', async () => {
  const id = app.sandbox.world.ledger.records(app.sandbox.world.people.byEmail(lin.email)?.uid ?? '')[0]?.reference
  const page = await app.open({ as: friend, at: `/pagesA/project/assets/order/orderDetails?orderId=${id}` })
  await page.getByText("This record can't be shown").waitFor()
})
