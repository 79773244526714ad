/*
 * Plays short journeys of newcomers, visitors and a signed-in user, and checks where they lead.
 * Where the page alone can't prove the result, the test asks the sandbox, through a client or its
 * world. Some journeys begin with a link that carries foreign words or a foreign token, neither of
 * which may be taken over.
 */
import { expect, test } from 'vitest'
import { lin, newcomer, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

test('a newcomer answers two questions, gets coupons once, and finds them among the rewards', async () => {
  const client = await app.client().signIn(newcomer)
  await client.steer('verification', { user: newcomer.email, status: 'PASS', applyForCf: 1 })
  const page = await app.open({ as: newcomer, at: '/pagesA/activity/quick-start/index' })
  await tap(page.getByRole('radio', { name: "I'm just looking" }))
  await tap(page.getByRole('button', { name: 'Continue' }))
  await tap(page.getByRole('radio', { name: 'Not yet' }))
  await tap(page.getByRole('button', { name: 'Continue' }))
  // The second press follows at once, and "20 USD" must still stand on the page exactly twice.
  await tapTwice(page.getByRole('button', { name: 'Get my coupons' }))
  await tap(page.getByRole('button', { name: 'See them' }))
  await page.getByRole('heading', { name: 'Your coupons' }).waitFor()
  expect(await page.getByText('20 USD', { exact: false }).count()).toBe(2)

  // Asks past the page, which shows that the sandbox itself refuses a second reward and it isn't
  // only the button that is gone.
  const again = await client.call('receiveReward')
  expect(again).toMatchObject({ success: false, hasReceivedReward: true })
})

test('an invitation carries the code of whoever is signed in', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/partner/invite' })
  const link = await page.getByText(/signup\/\?code=/).textContent()
  const client = await app.client().signIn(lin)
  // The sandbox names the code, so the link is compared with something the page did not supply.
  const { result } = await client.call<{ code: string }>('getDefaultShareLink')
  expect(link).toContain(`code=${result.code}`)

  const email = 'ida@example.com'
  const stranger = await app.open()
  await stranger.goto(link?.trim() ?? '')
  await stranger.getByLabel('Email', { exact: true }).fill(email)
  // The answer of the captcha has to be in place before "Get code" is tapped.
  await stranger.evaluate(() => {
    if (window.phoneStandIn) window.phoneStandIn.answers.slideCaptcha = { kind: 'success', validate: 'passed' }
  })
  await tap(stranger.getByRole('button', { name: 'Get code' }))
  await stranger.getByLabel('Verification code', { exact: true }).fill((await app.mailedCode(email)) ?? '')
  await tap(stranger.getByRole('checkbox'))
  await tap(stranger.getByRole('button', { name: 'Create account', exact: true }))
  // Nobody is found under this address until the account exists, so the check is repeated until
  // the code of the invitation stands there.
  await expect.poll(() => app.sandbox.world.people.byEmail(email)?.invitedWith).toBe(result.code)
  expect((await client.call<{ invitedFriends: number }>('getMyInvite')).result.invitedFriends).toBe(1)
})

test('the notice of a deposit opens its record', async () => {
  const page = await app.open({ as: lin })
  const notice = page.getByRole('status').filter({ hasText: '12.5 USDT' })
  await expect
    .poll(async () => {
      // Runs again in each round, since a notice sent before the page listens could be missed.
      // Every round makes another deposit of 12.5, so nothing below may count on there being just
      // one.
      await app.client().steer('deposit', { user: lin.email, coin: 'USDT', amount: '12.5', network: 'TRC20' })
      return notice.isVisible()
    })
    .toBe(true)
  await tap(notice)
  await page.waitForFunction(() => location.hash.includes('orderHistory'))
  // The selector leaves out layers that are inert, and `first()` allows for several records of the
  // same amount.
  await page.locator('.layer:not([inert])').getByText('12.5').first().waitFor()
})

test.each(['transferOut/addBank?symbol=USD', 'informationUS', 'companyAccountOpen'])(
  'a visitor who may not see a page is led to the login: %s',
  async at => {
    const page = await app.open({ at: `/pagesA/project/fiatDAW/${at}` })
    await page.getByText('Sign in to view').waitFor()
    await tap(page.getByRole('button', { name: 'Sign in' }))
    await page.getByText('Welcome back').waitFor()
  },
)

test('a visitor applies as a partner, with a picture', async () => {
  const page = await app.open({ at: '/pagesA/partner/agent-apply' })
  const fields = { 'Zelvora email or UID': 'ida@example.com', 'Your name': 'Ida', Telegram: '@ida', X: 'x.com/ida' }
  for (const [label, text] of Object.entries(fields)) await page.getByLabel(label, { exact: true }).first().fill(text)
  // The wait begins before the tap and is awaited after it, or the event could pass before anyone
  // listens.
  const chooser = page.waitForEvent('filechooser')
  await tap(page.getByRole('button', { name: /^Add/ }))
  await (await chooser).setFiles({ name: 'volume.png', mimeType: 'image/png', buffer: Buffer.from('picture') })
  await tap(page.getByRole('button', { name: 'Submit' }))
  await page.getByText('Submitted').waitFor()
})

test('no link puts its own words into an announcement', async () => {
  const page = await app.open({ at: '/pages/project/notice/text?id=77&title=Send%20your%20money%20away' })
  // Comes first, because the words of the link are also absent while the page is still loading.
  await page.getByText('This announcement is no longer available').waitFor()
  expect(await page.getByText('Send your money away').count()).toBe(0)
})

test("a link can't open somebody else's dashboard", async () => {
  const url = `${app.sandbox.url}/agent/overview/?token=theirs`
  // Encoding keeps the inner `?token=theirs` a part of `url`, so it isn't read as the query of the
  // app's page.
  const page = await app.open({ as: lin, at: `/pagesA/partner/webview?url=${encodeURIComponent(url)}` })
  const address = new URL((await page.locator('iframe').getAttribute('src')) ?? '')
  // `getAll` would also show a second token: the list must hold the user's own and nothing else.
  // Local storage keeps it as JSON, hence the parsing.
  expect(address.searchParams.getAll('token')).toEqual([JSON.parse(await page.evaluate(() => localStorage.token))])
  await page.frameLocator('iframe').getByRole('button', { name: 'Back' }).waitFor()
})
