/*
 * Tests what a user can change about the safety of an account: authenticator, face, address,
 * password and signed-in devices. Most changes pass a check by mailed code first, which the
 * helpers choose, read from the sandbox's inbox and enter. Tests count the mails to prove that one
 * check was enough, and move the sandbox's clock to make a check expire. Users are added straight
 * to the sandbox, each with an address of its own, so that the counts stay clear.
 */
import { Secret, TOTP } from 'otpauth'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { Client } from '../sandbox/client.ts'
import type { User } from '../sandbox/frame/people.ts'
import { tap, useApp } from './harness.ts'

const app = useApp()
const security = '/pagesA/project/user/security'

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last()
/**
 * Waits until the route contains the given part; a short part would match several pages.
 */
const at = (page: Page, name: string) => page.waitForFunction(part => location.hash.includes(part), name)
/**
 * The first entry is the newest mail. Without any the result is an empty string, so callers wait
 * for the page to say that a code was sent.
 */
const mailed = (email: string) => app.sandbox.world.inbox.of(email)[0]?.code ?? ''

const password = 'old-password-1'
function addUser(email: string): User {
  // Returns the sandbox's own record, on which later tests see a new address or password appear.
  return app.sandbox.world.people.add({ email, password })
}

/**
 * Types into the last text box, that of the topmost page, and submits with Enter.
 */
async function enterCode(page: Page, digits: string): Promise<void> {
  await page.getByRole('textbox').last().fill(digits)
  await page.getByRole('textbox').last().press('Enter')
}

/** Passes the check by a code that goes to the user's address. */
async function passEmailCheck(page: Page, email: string): Promise<void> {
  // The page beneath may still be seen, and speak of a code too.
  const top = page.locator('.layer:not([inert])')
  await top.getByRole('heading', { name: 'Email verification' }).waitFor()
  // Only now is the mail sure to be there; read earlier, the inbox might give an older code or
  // none.
  await top.getByText(/^Code sent/).waitFor()
  await enterCode(page, mailed(email))
}

/** Passes the security check by the way that everybody has. */
async function chooseEmail(page: Page, email: string): Promise<void> {
  await tap(page.getByRole('radio', { name: 'Email verification' }))
  await tap(button(page, 'Confirm'))
  await passEmailCheck(page, email)
}

/** The code that an authenticator app would show for the secret that the user copies on the page. */
async function copySecret(page: Page): Promise<() => string> {
  await tap(button(page, 'Copy'))
  const secret = await page.evaluate(
    () => window.phoneStandIn?.calls.findLast(({ service }) => service === 'copyText')?.details as string,
  )
  // The codes follow the sandbox's clock, which tests can move, and not the real one. A function
  // is returned because a code is valid for a short time only, so each use makes a fresh one.
  const generator = new TOTP({ secret: Secret.fromBase32(secret) })
  return () => generator.generate({ timestamp: app.sandbox.world.clock.now() })
}

test('an authenticator is bound after one check, replaced by another and then passes a check', async () => {
  const email = 'tess@example.com'
  addUser(email)
  const page = await app.open({ as: { email, password }, at: '/pagesA/project/user/userInfo' })
  await tap(page.getByRole('radio', { name: 'Security' }))
  await tap(button(page, 'Google authentication'))
  await tap(button(page, 'Next'))
  await chooseEmail(page, email)
  const code = await copySecret(page)
  await tap(button(page, 'Next'))
  // A wrong code on purpose; if the right one happens to be 000000, the other is taken.
  await enterCode(page, code() === '000000' ? '111111' : '000000')
  await page.getByText('Verification failed. Try again.').waitFor()
  await enterCode(page, code())
  await page.getByText('Authenticator linked').waitFor()
  await at(page, 'user/userInfo')
  // The wrong try cost no second check: one mail was enough for the whole binding.
  expect(app.sandbox.world.inbox.of(email)).toHaveLength(1)

  // A link that begins the binding anew leads to where a check is asked for.
  await page.evaluate(path => (location.hash = path), `${security}/googleStep?type=updateGoogle`)
  await at(page, 'security/index')
  await tap(button(page, 'Google authentication Linked'))
  await tap(button(page, 'Edit Google Authenticator app'))
  // The warnings have to be ticked before Continue can be used.
  for (const box of await page.getByRole('checkbox').all()) await tap(box)
  await tap(button(page, 'Continue'))
  await chooseEmail(page, email)
  await at(page, 'security/googleStep')
  const newCode = await copySecret(page)
  await tap(button(page, 'Next'))
  // During a replacement the old app's code is the likely mix-up, and it gets a message of its
  // own.
  await enterCode(page, code())
  await page.getByText('This code is from the authenticator you want to replace').waitFor()
  await enterCode(page, newCode())
  await page.getByText('Change saved').waitFor()
  await at(page, 'security/googleIndex')

  await page.evaluate(path => (location.hash = path), `${security}/index`)
  await tap(button(page, 'Password Set'))
  // The new authenticator now serves as the check for another change, with no mail at all.
  await tap(page.getByRole('radio', { name: 'Google Authenticator' }))
  await tap(button(page, 'Confirm'))
  await enterCode(page, newCode())
  await at(page, 'security/passwordUpdata')
})

/** The phone knows its owner by the face, and the slide check passes. */
const playPhone = (page: Page) =>
  page.evaluate(() => {
    // These answers live on the page's window, so this is called after the page has opened and
    // before the app asks for them.
    const slideCaptcha = { kind: 'success', validate: 'passed' }
    if (window.phoneStandIn) Object.assign(window.phoneStandIn.answers, { checkFace: true, slideCaptcha })
  })

test('a first face is bound from the personal settings after one check', async () => {
  const email = 'fay@example.com'
  addUser(email)
  const page = await app.open({ as: { email, password }, phone: 'ios', at: '/pagesA/project/user/userInfo' })
  await playPhone(page)
  await tap(page.getByRole('radio', { name: 'Security' }))
  await tap(button(page, 'Face ID'))
  await tap(button(page, 'Turn on'))
  await chooseEmail(page, email)
  await page.getByText('Face ID sign-in is on').waitFor()
  await at(page, 'user/userInfo')
  expect(app.sandbox.world.inbox.of(email)).toHaveLength(1)
})

// By password, the sign-in sends no mail, and the face then needs a check. By code, the mailed
// code has proved the address already, and no check follows. Either way the count at the end is
// one.
test.each(['password', 'code'])('who signs in on an iPhone by %s binds a face with one mailed code', async way => {
  const email = `${way}@example.com`
  addUser(email)
  const page = await app.open({ phone: 'ios', at: '/pages/project/login/login' })
  await playPhone(page)
  if (way === 'password') await tap(page.getByRole('radio', { name: 'Use password' }))
  await page.getByLabel('Email', { exact: true }).fill(email)
  if (way === 'password') await page.getByLabel('Password', { exact: true }).fill(password)
  else {
    await tap(button(page, 'Get code'))
    await page.getByRole('timer').waitFor()
    await page.getByLabel('Verification code').fill(mailed(email))
  }
  await tap(page.getByRole('checkbox'))
  await tap(button(page, 'Sign in'))
  await tap(button(page, 'Turn on Face ID'))
  // Only the password way is asked for a check here; waiting for one after a code would hang.
  if (way === 'password') await chooseEmail(page, email)
  await page.getByText('Face ID sign-in is on').waitFor()
  await at(page, 'pages/project/index/index')
  expect(app.sandbox.world.inbox.of(email)).toHaveLength(1)
})

test('the account moves to another e-mail address, and a wrong code loses nothing', async () => {
  const [email, other] = ['otto@example.com', 'otto@example.org']
  const user = addUser(email)
  const page = await app.open({ as: { email, password }, at: `${security}/email` })
  await tap(button(page, 'Change email'))
  expect(await button(page, 'Continue').isDisabled()).toBe(true)
  for (const box of await page.getByRole('checkbox').all()) await tap(box)
  await tap(button(page, 'Continue'))
  await passEmailCheck(page, email)

  // The check grows old meanwhile: another one follows, and goes on with what was typed.
  await page.getByLabel('New email').waitFor()
  // Moves the clock by 11 minutes, enough for the check just passed to expire.
  app.sandbox.world.clock.move(11 * 60_000)
  // The blanks around the address must be dropped: the last line compares with the bare one.
  await page.getByLabel('New email').fill(` ${other} `)
  await tap(button(page, 'Get code'))
  await page.getByText(/^Code sent/).waitFor()
  // This code went to the new address, so the check's mail to the old one doesn't replace it.
  const code = mailed(other)
  await enterCode(page, code === '000000' ? '111111' : '000000')
  // The old check no longer counts, so a new one comes first. After it the wrong code is tried by
  // itself, and its refusal shows that the typed digits were kept.
  await passEmailCheck(page, email)
  await page.getByText('The code is wrong').waitFor()
  await enterCode(page, code)
  await tap(button(page, 'OK'))
  await page.getByText(other).waitFor()
  expect(user.email).toBe(other)
})

test('the login password changes after a check only, which is begun anew after a reload', async () => {
  const email = 'pia@example.com'
  const user = addUser(email)
  const page = await app.open({ as: { email, password }, at: `${security}/passwordUpdata` })
  await tap(button(page, 'Password Set'))
  await chooseEmail(page, email)
  await page.getByLabel('New password').waitFor()
  // The check grows old meanwhile: another one follows.
  app.sandbox.world.clock.move(11 * 60_000)
  // Fills in the new password, submits it and goes on until the second check has sent its code. It
  // stops there, so the test can either reload or finish.
  const enter = async () => {
    await page.getByLabel('New password').fill('new-password-2')
    await page.getByLabel('Confirm password').fill('new-password-2')
    await tap(button(page, 'Submit'))
    await tap(page.getByRole('radio', { name: 'Email verification' }))
    await tap(button(page, 'Confirm'))
    await page.getByText(/^Code sent/).waitFor()
  }
  await enter()
  await page.reload()
  await page.getByText('Start this check again').waitFor()
  // Nothing has changed yet, and two mails have gone out: one for the first check, one for the
  // check after submitting.
  expect([user.password, app.sandbox.world.inbox.of(email).length]).toEqual([password, 2])

  await tap(button(page, 'Start again'))
  await enter()
  // Starting again has sent another mail, and the newest code is the one that counts.
  await enterCode(page, mailed(email))
  await page.getByText('Password changed').waitFor()
  expect(user.password).toBe('new-password-2')
})

test('another device is signed out, and its next request leads it to the sign-in', async () => {
  const email = 'dora@example.com'
  addUser(email)
  // A second device without a browser: it signs in through the API under a name that the device
  // list shows.
  const computer = new Client(app.sandbox.url, { device: 'DEVICE_PC', model: 'Old computer' })
  const { token } = await computer.signIn({ email, password })
  const there = await app.open()
  // The app keeps its values as JSON, so the token is stored with quotes around it.
  await there.evaluate(token => localStorage.setItem('token', JSON.stringify(token)), token)
  // The added query makes this a new address and not just a new hash. The document loads again,
  // and the app finds the token as it starts.
  await there.goto(`${app.sandbox.url}/?fresh#${security}/email`)
  await there.getByText(email).waitFor()

  const here = await app.open({ as: { email, password }, at: '/pagesA/project/user/device' })
  const row = here.getByRole('listitem').filter({ hasText: 'Old computer' })
  await tap(row.getByRole('button', { name: 'Sign out' }))
  await tap(button(here, 'Confirm'))
  await row.getByRole('button', { name: 'Signed out' }).waitFor()

  // The signed-out page notices nothing until it asks for something, so it is sent to a page that
  // does.
  await there.evaluate(path => (location.hash = path), `${security}/googleIndex`)
  await at(there, 'login/login')
  // The way back in the history must not bring the account's address to light again.
  await there.goBack()
  await there.waitForFunction(() => !location.hash.includes('login/login'))
  expect(await there.getByText(email).count()).toBe(0)
  // The device that ordered the sign-out stays signed in itself.
  expect(await here.evaluate(() => location.hash)).toContain('user/device')
})
