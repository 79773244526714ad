/*
 * Plays the opening of a bank account in a browser: choosing currencies, paying the fee, filling
 * in the form, handing in pictures and waiting for the bank's decision. The page does what a
 * person does, while a client signed in as the same user steers the sandbox from behind, with
 * deposits, verifications, faults and the bank's answer. Whether a fee was taken is judged by the
 * user's balance and not by what the page says: 30 USDT for one account, 45 for two. Each test
 * after the first begins with a reset, because its user may have money or applications left from
 * before.
 */
import type { Page } from 'playwright-core'
import { expect, test, vi } from 'vitest'
import type { BankAccount } from '../src/money/bank/records.ts'
import { friend, newcomer, nextAnswer, settle, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()
const fees = '/pagesA/project/fiatDAW/payOpenPrice?currency='

/**
 * Takes the last match in the document, since a button of the same name may also stand further up,
 * for example beneath a dialog.
 */
async function press(page: Page, name: string): Promise<void> {
  await tap(page.getByRole('button', { name, exact: true }).last())
}

/**
 * Opens the field's list and waits for the answer to appear before it taps, as the list comes up
 * after the first tap.
 */
async function choose(page: Page, field: string, answer: string): Promise<void> {
  await tap(page.getByLabel(field, { exact: true }))
  const option = page.getByRole('radio', { name: answer, exact: true })
  await option.waitFor()
  await tap(option)
}

/** Answers each question with the first answer that there is. */
async function answerAll(page: Page, field: string): Promise<void> {
  await tap(page.getByLabel(field))
  const sheet = page.getByRole('dialog', { name: field })
  for (let isLast = false; !isLast;) {
    // Read before the answer is given, so the round that finds "Done" still answers its question
    // and then ends the loop.
    isLast = await sheet.getByRole('button', { name: 'Done' }).isVisible()
    const question = await sheet.getByRole('heading', { level: 3 }).textContent()
    await tap(sheet.getByRole('radio').first())
    await tap(sheet.getByRole('button', { name: isLast ? 'Done' : 'Next' }))
    // Until the old question is gone, the next round would read it again and answer it a second
    // time. After "Done" the same wait sees the sheet close.
    await sheet.getByRole('heading', { level: 3, name: question ?? '' }).waitFor({ state: 'hidden' })
  }
}

async function photograph(page: Page, name: string): Promise<void> {
  // Both start together: the file chooser opens because of the tap, and a wait begun afterwards
  // could miss it.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    tap(page.getByRole('button', { name: `Add a picture: ${name}` })),
  ])
  // A screenshot of the page is a real PNG, so the form can read it as a picture.
  await chooser.setFiles({ name: 'photo.png', mimeType: 'image/png', buffer: await page.screenshot() })
  // The picture counts as added once it can be removed, and callers go on to send it right after
  // this.
  await page.getByRole('button', { name: 'Remove this picture' }).waitFor()
}

test('a person pays for two accounts, fills in the form with a break, hands in documents and has them', async () => {
  const client = await app.client().signIn(friend)
  // Names the documents that the bank will ask for later on, of which the test hands in the first
  // and skips the second.
  await client.steer('bank-documents', { user: friend.email, documents: ['BANK_STATEMENT', 'UTILITY_BILL'] })
  const page = await app.open({ as: friend, at: '/pages/project/index/index?switchTabbarTab=bank' })
  await tap(page.getByRole('button', { name: 'Open a bank account' }))
  await tap(page.getByRole('dialog').getByRole('button').last())
  await tap(page.getByRole('checkbox', { name: /Euro/ }))
  await tap(page.getByRole('button', { name: 'Confirm and pay' }))
  await page.getByText('Business inquiries').scrollIntoViewIfNeeded()
  await press(page, 'Agree')
  // Taken before the payment, as the fee is checked by the difference.
  const before = app.balance(friend.email)
  await tap(page.getByRole('radio', { name: /USDT/ }))
  // A double tap must pay once: the balance falls by 45 and not by 90.
  await tapTwice(page.getByRole('button', { name: 'Agree and pay $45' }))

  // The form opens after the payment, so once this field can be filled the balance is ready to be
  // compared.
  await page.getByLabel('Tax identification number').fill('S1234567D')
  // With a precision of 0 the difference may be off by less than 0.5, so 44.6 would pass and 44.4
  // would not.
  expect(Number(before.minus(app.balance(friend.email)))).toBeCloseTo(45, 0)
  await choose(page, 'Employment', 'Employed')
  await page.getByLabel('What your employer does').fill('Books')
  await page.getByLabel('Your position').fill('Editor')
  await answerAll(page, 'Investment profile')
  // This is the break: what was filled in above isn't typed again, so the application can go out
  // only if the draft brings it back.
  await page.reload()
  await answerAll(page, 'Business and payments')
  await choose(page, 'Identity document', 'Passport')
  for (const [field, text] of [
    ['Phone number', '13800138000'],
    ['Email', friend.email],
    ['Year', '1990'],
    ['Month', '3'],
    ['Day', '7'],
    ['Last name', 'Lind'],
    ['First name', 'Mara'],
    ['City', 'Singapore'],
    ['Street address', '1 Raffles Place'],
  ] as const) {
    await page.getByLabel(field, { exact: true }).fill(text)
  }
  await choose(page, 'Country or region', 'Singapore')
  await page.getByLabel('State or province').fill('Singapore')
  // The post code is still empty here, so the form has to stay and ask for it; the second
  // "Continue" goes through.
  await press(page, 'Continue')
  await page.getByText('Enter the post code').waitFor()
  await page.getByLabel('Post code').fill('048616')
  await press(page, 'Continue')

  await photograph(page, 'Page with your photo')
  await tapTwice(page.getByRole('button', { name: 'Send the application' }))
  await page.getByText('Your application has arrived').waitFor()
  await press(page, 'Add documents now')
  await photograph(page, 'Bank statement')
  await press(page, 'Next')
  await press(page, 'Skip')
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Skip' }))
  await page.getByText('Your application is being reviewed').waitFor()
  // The page isn't loaded again after the decision, so it has to find out by itself that the
  // account is open.
  await client.steer('bank-decision', { user: friend.email, passes: true })
  await page.getByText('Your account is open').waitFor()
  const { result: accounts } = await client.call<BankAccount[]>('getAccountInfo')
  // The test ticked the Euro alone; the dollar account comes with it, and the order of the two
  // counts as well.
  expect(accounts.map(({ coin }) => coin)).toEqual(['USD', 'EUR'])
}, 120_000)

/** What was filled in another day. */
const person = {
  taxId: 'S1234567D',
  employmentStatus: 'EMPLOYEE',
  occupationDesc: 'Books',
  jobTitle: 'Editor',
  investmentProfile: 'completed',
  professionInfo: 'completed',
  documentType: '1',
  phoneDialCode: '+65',
  phoneNumber: '81234567',
  email: friend.email,
  dateOfBirth: '1990-03-07',
  lastName: 'Lind',
  firstName: 'Mara',
  country: 'SG',
  city: 'Singapore',
  address: '1 Raffles Place',
  state: 'Singapore',
  postCode: '048616',
}

test.each(['texts', 'numbers', 'least'])(
  'however the platform puts its answers, the accounts that were chosen are paid for and applied for: %s',
  async manner => {
    // The test above and each round of this one leave the same user with open accounts, so every
    // round starts afresh.
    await app.client().steer('reset')
    await app.client().steer('manner', { name: manner })
    const uid = app.sandbox.world.people.byEmail(friend.email)?.uid
    const page = await app.open({
      as: friend,
      at: `${fees}USD,EUR`,
      // The draft is in place before the app's own scripts run, so the app finds a filled form
      // when it starts. Such a script runs in frames too, and the comparison with top keeps it to
      // the page itself.
      prepare: page =>
        page.addInitScript(([key, form]) => window === top && localStorage.setItem(key, form), [
          `draft:fiatDAW_formData:${uid}`,
          JSON.stringify(person),
        ] as const),
    })
    // All that is told of an application is one of its currencies, and that late.
    await page.route('**/applicationStatus', async route => {
      // The sandbox gives its real answer first, and just the currency in it is replaced. That
      // both accounts are named further down can therefore not come from this answer.
      const reply = await route.fetch()
      const { result, ...answer } = (await reply.json()) as { result: object }
      await route.fulfill({ json: { ...answer, result: { ...result, asset: 'USD' } } })
    })
    await tap(page.getByRole('radio', { name: /USDT/ }))
    await press(page, 'Agree and pay $45')
    await press(page, 'Continue')
    await page.getByText('accounts in: USD, EUR').waitFor()
    const chooser = page.waitForEvent('filechooser')
    await tap(page.getByRole('button', { name: 'Add a picture: Page with your photo' }))
    // A text file has to be turned down with a message, and the same field must still take a real
    // picture afterwards.
    await (await chooser).setFiles({ name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('no picture') })
    await page.getByText("This file can't be read as a picture").waitFor()
    await photograph(page, 'Page with your photo')
    await press(page, 'Send the application')
    await page.getByText('Your application is being reviewed').waitFor()
    await app.client().steer('bank-decision', { user: friend.email, passes: true })
    await page.getByText('Your account is open').waitFor()
    // The manner holds for the whole sandbox, so it is put back before the test reads the accounts
    // with its own client.
    await app.client().steer('manner', { name: 'usual' })
    const client = await app.client().signIn(friend)
    const { result: accounts } = await client.call<BankAccount[]>('getAccountInfo')
    expect(accounts.map(({ coin }) => coin)).toEqual(['USD', 'EUR'])
  },
)

const user = newcomer.email
/** Somebody verified, with 100 USDT, who has nothing to do with earlier tests. */
async function prepareApplicant() {
  // The reset comes first, since it would undo the verification and the deposit if it came after
  // them.
  await app.client().steer('reset')
  const client = await app.client().signIn(newcomer)
  await client.steer('verification', { user, status: 'PASS', kyc: 1 })
  await client.steer('deposit', { user, coin: 'USDT', amount: 100 })
  return client
}

test('a fee is not paid twice by two ways, and counts as paid before the status says so', async () => {
  const client = await prepareApplicant()
  const page = await app.open({ as: newcomer, at: `${fees}USD,EUR` })
  await tap(page.getByRole('radio', { name: /WeChat/ }))
  await press(page, 'Agree and pay $45')
  await page.getByText('The QR code will expire in').waitFor()
  // Closing the QR code doesn't call the payment off: after the reload a second way to pay must
  // first raise the question about WeChat.
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Close' }))
  await page.reload()
  await tap(page.getByRole('radio', { name: /USDT/ }))
  await press(page, 'Agree and pay $45')
  await page.getByText('Have you paid with WeChat?').waitFor()
  await press(page, 'Cancel')
  // Cancelling that question takes nothing, so the deposit of 100 is still whole.
  expect(Number(app.balance(user))).toBe(100)

  // From here on the check of the fee keeps answering 0, even after the WeChat payment on the next
  // line. The form must open all the same, and a balance of 100 shows that no USDT was taken on
  // top.
  await page.route('**/checkApplicationCommission', route => route.fulfill({ json: { code: 200, msg: '', result: 0 } }))
  await client.steer('wechat-payment', { user })
  await press(page, 'Agree and pay $45')
  await page.getByLabel('Tax identification number').waitFor()
  expect(Number(app.balance(user))).toBe(100)
})

test('a fee is paid by verified people alone, not twice when no answer comes, and comes back when the bank refuses', async () => {
  await app.client().steer('reset')
  const client = await app.client().signIn(newcomer)
  await client.steer('deposit', { user, coin: 'USDT', amount: 100 })
  // Waits until the deposit has arrived, because the checks below count from 100.
  await vi.waitUntil(() => app.balance(user).gte(100))
  const page = await app.open({ as: newcomer, at: `${fees}USD` })
  await tap(page.getByRole('radio', { name: /USDT/ }))
  await press(page, 'Agree and pay $30')
  // Without verification the attempt ends in this dialog, and the balance stays at 100.
  await tap(page.getByRole('dialog', { name: 'Verify your identity first' }).getByRole('button', { name: 'Close' }))
  expect(Number(app.balance(user))).toBe(100)
  await client.steer('verification', { user, status: 'PASS', kyc: 1 })
  // The fee is taken, but the page never hears of it. The wait for a balance below 100 makes sure
  // that the payment has happened before the page is loaded again.
  await client.steer('fault', { path: 'openApplicationCommission', answer: 'never', count: 1 })
  await press(page, 'Agree and pay $30')
  await vi.waitUntil(() => app.balance(user).lt(100))
  await page.reload()
  await page.getByLabel('Tax identification number').waitFor()
  expect(await page.getByText('may have been paid').count(), 'over a form that is open because it was').toBe(0)
  // 100 less one fee of 30 leaves 70; a second payment would leave 40.
  expect(Number(app.balance(user))).toBeCloseTo(70, 0)

  // The client applies directly, as the form itself doesn't matter here; the bank can then refuse
  // the application.
  await (await app.client().signIn(newcomer)).call('applyOpenApplication', { assetTypeId: 'USD', extraInfo: {} })
  await client.steer('bank-decision', { user, passes: false })
  await page.goto(`${app.sandbox.url}/#/pagesA/project/fiatDAW/openAccountSuccess`)
  await tap(page.getByRole('button', { name: 'Apply again' }))
  await page.getByRole('button', { name: 'Open a bank account' }).waitFor()
  // The refused fee is back in full: 70 and 30 make 100.
  expect(Number(app.balance(user))).toBe(100)
})

test('a fee that a gateway gave up on may still be taken for a minute, and is unpaid only after that', async () => {
  const client = await prepareApplicant()
  // The page's timers are put in the test's hands before the app starts, so a minute can be
  // skipped. The sandbox isn't touched by this.
  const page = await app.open({ as: newcomer, at: `${fees}USD`, prepare: page => page.clock.install() })
  const unpaid = page.getByText("The fee wasn't paid")
  async function payInVain(): Promise<void> {
    // The 504 is given in the browser, so this payment never reaches the sandbox and costs
    // nothing. It holds for one request, and later ones pass.
    await page.route('**/openApplicationCommission', route => route.fulfill({ status: 504 }), { times: 1 })
    await tap(page.getByRole('radio', { name: /USDT/ }))
    await press(page, 'Agree and pay $30')
    await page.getByText('the fee may have been paid').waitFor()
    // The jump in time sets off the check, so the wait for its answer has to begin before the
    // jump.
    const answer = nextAnswer(page, 'checkApplicationCommission')
    await page.clock.fastForward(8000)
    await answer
    // That a message is absent means something only after the answer has come and the page has
    // dealt with it.
    await settle(page)
    expect(await unpaid.count()).toBe(0)
  }
  await payInVain()
  // 8 and 60 seconds make 68 since the attempt, which is past the minute, so now the fee is called
  // unpaid.
  await page.clock.fastForward(60_000)
  await unpaid.waitFor()
  await page.clock.fastForward(4000)
  await unpaid.waitFor({ state: 'detached' })
  // A new attempt starts a new minute, which the reload below falls into.
  await payInVain()
  // Nor does the app forget it when it is started anew.
  await page.reload()
  await page.clock.fastForward(10_000)
  await press(page, 'Got it')
  await tap(page.getByRole('radio', { name: /USDT/ }))
  // Both faked answers are used up, so a payment sent now would reach the sandbox. The balance of
  // 100 shows that the app holds it back while the earlier one is in doubt.
  await press(page, 'Agree and pay $30')
  await page.getByText('the fee may have been paid').waitFor()
  expect(Number(app.balance(user))).toBe(100)
  // Stands for the earlier payment going through late after all. The page hears of it 8 + 10 + 30
  // = 48 seconds after the attempt, still within the minute, and opens the form.
  await client.call('openApplicationCommission', { coin: 'USDT', amount: 30, asset: 'USD', isCompany: 0 })
  await page.clock.fastForward(30_000)
  await page.getByLabel('Tax identification number').waitFor()
  expect(Number(app.balance(user))).toBeCloseTo(70, 0)
})

test('what was paid with WeChat for a refused application pays for no other', async () => {
  const client = await prepareApplicant()
  const page = await app.open({ as: newcomer, at: `${fees}USD` })
  await tap(page.getByRole('radio', { name: /WeChat/ }))
  await press(page, 'Agree and pay $30')
  await page.getByText('The QR code will expire in').waitFor()
  // The page leaves the fee before the payment is made, so it doesn't see it arrive.
  await page.goto(`${app.sandbox.url}/#/pages/project/index/index`)
  // The rest happens on another phone.
  await client.steer('wechat-payment', { user })
  await client.call('applyOpenApplication', { assetTypeId: 'USD', extraInfo: {} })
  await client.steer('bank-decision', { user, passes: false })

  await page.goto(`${app.sandbox.url}/#/pagesA/project/fiatDAW/openAccountSuccess`)
  await press(page, 'Apply again')
  await page.getByRole('button', { name: 'Open a bank account' }).waitFor()
  await page.goto(`${app.sandbox.url}/#${fees}USD`)
  await tap(page.getByRole('radio', { name: /USDT/ }))
  await press(page, 'Agree and pay $30')
  await page.getByLabel('Tax identification number').waitFor()
  // A balance of 70 shows that the new application was paid for in USDT; had the WeChat payment
  // counted again, it would still be 100.
  expect(Number(app.balance(user))).toBeCloseTo(70, 0)
})

test('who verifies on the way comes back to the fee of the same accounts, and a coupon that runs out blocks nothing', async () => {
  await app.client().steer('reset')
  const client = await app.client().signIn(newcomer)
  await client.steer('verification', { user, status: 'PASS', applyForCf: 1, kyc: 0 })
  await client.steer('deposit', { user, coin: 'USDT', amount: 100 })
  const page = await app.open({ as: newcomer, at: `${fees}USD,EUR` })
  await tap(page.getByRole('radio', { name: /USDT/ }))
  await press(page, 'Agree and pay $45')
  await press(page, 'Start verification')
  // The verification runs in a frame of its own, whose buttons can't be found from the page around
  // it.
  await tap(page.frameLocator('iframe').getByRole('button', { name: 'Pass' }))
  await page.getByText('USD, EUR').waitFor()

  await press(page, 'I have a coupon code')
  await page.getByRole('textbox', { name: 'Coupon code' }).fill('WELCOME10')
  // The popup has to be read first.
  await page.locator('[role=dialog] button[aria-disabled]').waitFor({ state: 'detached' })
  await press(page, 'Apply')
  await tap(page.getByRole('radio', { name: /USDT/ }))
  // The coupon takes 10 off, from 45 to 35.
  await page.getByRole('button', { name: 'Agree and pay $35' }).waitFor()
  // Somebody else uses it up.
  await page.route('**/checkCoupon', route => route.fulfill({ json: { code: 200, msg: '', result: { status: 1 } } }))
  // One payment is refused, and the route above lets the coupon's check answer differently from
  // now on. The app must drop the code, take nothing and offer the full 45 again.
  await client.steer('fault', { path: 'openApplicationCommission', code: 400, msg: 'This code is not valid', count: 1 })
  const before = app.balance(user)
  // Buttons can be held back for a moment with aria-disabled, so the test waits until none is.
  await page.locator('button[aria-disabled]').waitFor({ state: 'detached' })
  await press(page, 'Agree and pay $35')
  await page.getByText('Your coupon code is no longer valid').waitFor()
  expect(app.balance(user).eq(before)).toBe(true)
  await page.getByRole('button', { name: 'Agree and pay $45' }).waitFor()
  await page.locator('button[aria-disabled]').waitFor({ state: 'detached' })
  // This time the fee is taken and the answer is lost. The form must open anyway, with 45 gone
  // once.
  await client.steer('fault', { path: 'openApplicationCommission', answer: 'drop', count: 1 })
  await press(page, 'Agree and pay $45')
  await page.getByLabel('Tax identification number').waitFor()
  expect(Number(before.minus(app.balance(user)))).toBeCloseTo(45, 0)
})
