/*
 * Covers registration, sign-in, password recovery and sign-out, with lost answers and expired or
 * used codes among them. The helpers drive the page, while codes come from the sandbox's inbox in
 * the same process. Faults are set right before the tap whose answer is to be lost. Several tests
 * end by looking into the browser's storage, where nothing of a password or an earlier user may
 * remain.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, lin, tap, useApp } from './harness.ts'

const app = useApp()

/** While one page moves over another, both are there: the later one is meant. */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last()
/**
 * Matches the label exactly, so that Password doesn't also find a longer label.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true }).last()
const entered = (page: Page, label: string) => field(page, label).inputValue()
/**
 * Gives the raw string or null. The app stores JSON, so tests compare with JSON.stringify of the
 * value.
 */
const stored = (page: Page, key: string) => page.evaluate(name => localStorage.getItem(name), key)
const atHome = (page: Page) => page.waitForFunction(() => location.hash.includes('pages/project/index/index'))

/** Asks for a code and reads it in the sandbox's inbox. The slide check passes by itself. */
async function askForCode(page: Page, email: string): Promise<string> {
  // The slide check's answer has to be in place before the button is tapped, as the tap sets off
  // the check.
  await page.evaluate(() => {
    if (window.phoneStandIn) window.phoneStandIn.answers.slideCaptcha = { kind: 'success', validate: 'passed' }
  })
  await tap(button(page, 'Get code'))
  // The timer starts once the code is sent, so the inbox is read only after it shows.
  await page.getByRole('timer').waitFor()
  return app.sandbox.world.inbox.of(email)[0]?.code ?? ''
}

/**
 * Goes by way of the device page and ends at the login form, where signIn can begin.
 */
async function signOut(page: Page): Promise<void> {
  await page.evaluate(() => (location.hash = '/pagesA/project/user/device'))
  await tap(page.getByRole('button', { name: 'Sign out' }).first())
  await tap(button(page, 'Confirm'))
  await page.getByText('Welcome back').waitFor()
}

/**
 * Expects to stand on the login page, and returns only when home is reached.
 */
async function signIn(page: Page, email: string, password: string): Promise<void> {
  await tap(page.getByRole('radio', { name: 'Use password' }))
  await field(page, 'Email').fill(email)
  await field(page, 'Password').fill(password)
  await tap(page.getByRole('checkbox'))
  await field(page, 'Password').press('Enter')
  await atHome(page)
}

/**
 * Gives a code that is sure to differ: 000000, or 111111 if that is the right one.
 */
const wrong = (code: string) => (code === '000000' ? '111111' : '000000')

test('a new user registers with a code; a wrong one keeps what was typed', async () => {
  const email = 'ada@gmail.com'
  const page = await app.open({ at: '/pages/project/login/register?code=LIN8' })
  // Typed key by key, as a person would. The blank is dropped, and gm is enough for the page to
  // offer the whole gmail.com address as a button.
  await field(page, 'Email').pressSequentially('a da@gm')
  await tap(button(page, email))
  const code = await askForCode(page, email)
  await tap(page.getByRole('checkbox'))

  await field(page, 'Verification code').fill(wrong(code))
  await tap(button(page, 'Create account'))
  await page.getByText('The code is wrong').waitFor()
  expect(await entered(page, 'Email')).toBe(email)
  // The wrong code stays in the field as well, for the user to correct.
  expect(await entered(page, 'Verification code')).toBe(wrong(code))

  await field(page, 'Verification code').fill(code)
  await field(page, 'Verification code').press('Enter')
  await page.getByText('Join our Telegram community').waitFor()
  const user = app.sandbox.world.people.byEmail(email)
  expect(user?.invitedWith).toBe('LIN8')
  // The stored user is the one that the sandbox has just created.
  expect(await stored(page, 'uid')).toBe(JSON.stringify(user?.uid))
  await tap(button(page, 'Close'))
  await atHome(page)
})

test('who registered without hearing of it is led to sign in', async () => {
  const email = 'hedy@example.com'
  const page = await app.open({ at: '/pages/project/login/register' })
  await field(page, 'Email').fill(email)
  await field(page, 'Verification code').fill(await askForCode(page, email))
  await tap(page.getByRole('checkbox'))
  // Set only now, after the code was fetched. The account is created, but the page never hears of
  // it.
  await app.client().steer('fault', { path: 'doRegister', answer: 'drop' })
  await tap(button(page, 'Create account'))
  await page.getByText('No connection').waitFor()
  // The second try meets an address that is registered already, and the dialog offers the sign-in
  // instead.
  await tap(button(page, 'Create account'))
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Sign in' }))
  await page.getByText('Welcome back').waitFor()
  // The address goes along to the login page and needn't be typed again.
  expect(await entered(page, 'Email')).toBe(email)
})

test('a pasted code signs in, and once its answer was lost the user hears that it is used up', async () => {
  const page = await app.open({ at: '/pages/project/login/login' })
  await field(page, 'Email').fill(friend.email)
  const code = await askForCode(page, friend.email)
  await field(page, 'Verification code').focus()
  // Arrives in one piece, like a paste, with a blank in front and one in the middle. Six digits
  // must remain, as the check below shows.
  await page.keyboard.insertText(` ${code.slice(0, 3)} ${code.slice(3)}`)
  await tap(page.getByRole('checkbox'))
  expect(await entered(page, 'Verification code')).toBe(code)
  await app.client().steer('fault', { path: 'doLogin', answer: 'drop' })
  await tap(button(page, 'Sign in'))
  await page.getByText('No connection').waitFor()
  // The lost request has used up the code, so the same one is refused now, with a message that
  // says why.
  await tap(button(page, 'Sign in'))
  await page.getByText('a code works only once').waitFor()
})

test('a forgotten password is recovered, and the new one signs in', async () => {
  const email = 'grace@example.com'
  app.sandbox.world.people.add({ email, password: 'forgotten-1' })
  const page = await app.open({ at: '/pages/project/login/login' })
  await field(page, 'Email').fill(email)
  await tap(button(page, 'Forgot password?'))
  await page.getByText('Recover password').waitFor()

  const expired = await askForCode(page, email)
  // Eleven minutes on, the code just mailed has expired.
  app.sandbox.world.clock.move(11 * 60_000)
  await field(page, 'Verification code').fill(expired)
  await tap(button(page, 'Continue'))
  await page.getByText('This code has expired. Ask for a new one').waitFor()
  expect(await entered(page, 'Email')).toBe(email)

  await tap(button(page, 'Send again'))
  await page.getByRole('timer').waitFor()
  // The first entry is the newest mail, so this is the new code and not the expired one.
  await field(page, 'Verification code').fill(app.sandbox.world.inbox.of(email)[0]?.code ?? '')
  await field(page, 'Verification code').press('Enter')
  // At 8 characters the length is within bounds, so something else is missing: with a digit added,
  // remember2 is accepted below.
  await field(page, 'Password').fill('remember')
  expect(await button(page, 'Submit').isDisabled()).toBe(true)
  // Cut to what is allowed, a pasted password would be set as one that its owner doesn't know.
  await field(page, 'Password').fill('')
  // 19 characters, above the limit of 12, must stay whole in the field and be refused.
  await page.keyboard.insertText('remember-2-remember')
  await page.getByText('8 to 12 characters').waitFor()
  expect(await button(page, 'Submit').isDisabled()).toBe(true)
  await field(page, 'Password').fill('remember2')
  await tap(button(page, 'Submit'))
  await tap(button(page, 'Got it'))
  await atHome(page)
  // The new password signs the user in but must not be left in the browser's storage.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain('remember2')

  await signOut(page)
  expect(await stored(page, 'token')).toBeNull()
  // Proves that the sandbox really took the new password, and not just that the page said so.
  await signIn(page, email, 'remember2')
})

test('who never heard of the new password is led back to where another code is to be had', async () => {
  const email = 'alan@example.com'
  app.sandbox.world.people.add({ email, password: 'forgotten-1' })
  const page = await app.open({ at: '/pages/project/login/forget' })
  await field(page, 'Email').fill(email)
  await field(page, 'Verification code').fill(await askForCode(page, email))
  await tap(button(page, 'Continue'))
  await field(page, 'Password').fill('remember2')
  // The password does change, but the page can't know it.
  await app.client().steer('fault', { path: 'forgotPassByEmail', answer: 'drop' })
  await tap(button(page, 'Submit'))
  await page.getByText('your password may have changed').waitFor()
  // The code was used up by the lost request, so a second try leads back to the first step, with
  // the warning still in view.
  await tap(button(page, 'Submit'))
  await page.getByText('Recover password').waitFor()
  await page.getByText('your password may have changed').waitFor()
  await field(page, 'Verification code').waitFor()
  // Signs in past the page, to show that the change had taken place.
  await app.client().signIn({ email, password: 'remember2' })
})

test('the next user sees nothing of the last one', async () => {
  const page = await app.open({ as: lin })
  // Plants a leftover, as a half-finished withdrawal might leave one, for the sign-out to clear.
  await page.evaluate(() => localStorage.setItem('withdraw', '{"amount":"250"}'))
  await signOut(page)
  await signIn(page, friend.email, friend.password)
  const uid = app.sandbox.world.people.byEmail(friend.email)?.uid
  expect(await stored(page, 'uid')).toBe(JSON.stringify(uid))
  expect(await stored(page, 'withdraw')).toBeNull()
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(lin.email)
})

test('tabs share one login: where one signs out, the other shows nothing of the user any more', async () => {
  const page = await app.open({ as: lin, at: '/pagesA/project/user/userInfo' })
  await page.getByText(lin.email).first().waitFor()
  // A page of the same context shares its storage with the first, as two tabs of one browser do.
  const other = await page.context().newPage()
  await other.goto(page.url())
  await signOut(other)
  // The first tab wasn't touched, so it must have followed the other's sign-out by itself.
  await page.getByText('Welcome back').waitFor()
  expect(await page.getByText(lin.email).count()).toBe(0)
})
