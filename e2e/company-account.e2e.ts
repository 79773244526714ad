/*
 * Takes a company through its application for bank accounts, from its details and signature to the
 * person behind it and the bank's decision. Reloads, refused uploads and lost answers are put in
 * its way, and the test checks that what was typed survives them and that the company's
 * application is sent once. Steps 3 to 6 begin with drafts that `leaveAnswers` writes to
 * localStorage before the app starts. The page does the work, while the client pays the fee,
 * causes faults and asks for the status.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { BankApplicationStatus } from '../src/store/records.ts'
import { friend, tap, tapTwice, useApp } from './harness.ts'

const app = useApp()

/**
 * Where several buttons share a name, the last one in the document is pressed.
 */
const press = async (page: Page, name: string) => {
  await tap(page.getByRole('button', { name, exact: true }).last())
}

/** Types into fields, and chooses in those that open a list. */
async function fill(page: Page, answers: Record<string, string>): Promise<void> {
  for (const [label, answer] of Object.entries(answers)) {
    const field = page.getByLabel(label, { exact: true })
    // The element itself decides: inputs and text areas are typed into, while anything else is
    // taken for a button that opens a list of choices.
    if (await field.evaluate(element => element.matches('input, textarea'))) {
      await field.fill(answer)
      continue
    }
    await tap(field)
    await tap(page.getByRole('dialog').getByRole('radio', { name: answer }))
    // The list must be gone before the next field, or it could cover that field and be mistaken
    // for its list.
    await page.getByRole('dialog').waitFor({ state: 'detached' })
  }
}

async function sign(page: Page): Promise<void> {
  await tap(page.getByLabel('Signature of the authorized representative'))
  const paper = page.getByRole('dialog').locator('canvas')
  // Hovering puts the mouse in the middle of the canvas, so the stroke begins on the paper. The
  // move then ends at 200, 600 in the viewport, and its five steps give the drawing points in
  // between.
  await paper.hover()
  await page.mouse.down()
  await page.mouse.move(200, 600, { steps: 5 })
  await page.mouse.up()
  await tap(page.getByRole('dialog').getByRole('button', { name: 'Confirm' }))
}

/**
 * Refuses just the next upload: after one use the route is spent and uploads reach the sandbox
 * again. The refusal stands in the body's code, while the HTTP status stays 200.
 */
const refuseUpload = (page: Page) =>
  page.route('**/oss/uploadFile', route => route.fulfill({ json: { code: 500, msg: 'The store is full' } }), {
    times: 1,
  })

async function addPhoto(page: Page): Promise<void> {
  // Listening starts before the button is pressed, since a chooser that opened earlier would go
  // unnoticed. The picture is a screenshot, which gives real PNG data without a file on disk.
  const chooser = page.waitForEvent('filechooser')
  await press(page, 'Add a picture: Photo of the identity document')
  await (await chooser).setFiles({ name: 'passport.png', mimeType: 'image/png', buffer: await page.screenshot() })
}

/** What was filled in another day. */
const [range, amount, count] = ['TEN_TO_100K', 'ONE_TO_100K', 'FIVE_TO_10']
/**
 * The person in step 6 belongs to application "1" and must not turn up in the new one; a check
 * further down expects an empty first name.
 */
const earlierAnswers = {
  step6: { applicationId: '1', personList: [{ firstName: 'Somebody', lastName: 'Else' }] },
  step3: {
    phoneDialCode: '+1',
    phoneNumber: '4165550100',
    email: 'office@aurora.example',
    websiteAddress: 'aurora.example',
    dateOfIncorporation: '2020-01-31',
    registrationAddressState: 'Ontario',
  },
  step4: {
    fundingSource: 'COMPANY_CAPITAL',
    fundingDescription: 'Paid in by its owners',
    totalAssets: range,
    fiatValue: range,
    monthlyDeposit: amount,
    monthlyDepositCount: count,
    monthlyWithdrawal: amount,
    monthlyWithdrawalCount: count,
    cryptoValue: range,
    cryptoMonthlyDeposit: amount,
    cryptoMonthlyDepositCount: count,
    cryptoMonthlyWithdrawal: amount,
    cryptoMonthlyWithdrawalCount: count,
  },
  step5: {
    businessJurisdictions: 'CA',
    fundsSendReceiveJurisdictions: 'DE',
    businessActivities: 'NONE',
    vendorsAndCounterparties: 'CUSTOMERS',
    supervisedStatus: 'NOT_REQUIRED',
    complexOwnershipStructure: 'no',
    businessNatureDescription: 'Trades shares for its owners',
  },
}
function leaveAnswers([uid, answers]: readonly [string | undefined, Record<string, object>]): void {
  // An init script runs in each frame and on each load. Frames inside the page are skipped, and
  // the mark in sessionStorage outlives reloads, so the drafts are written once and don't
  // overwrite what was typed since.
  if (window !== top || sessionStorage.getItem('left')) return
  sessionStorage.setItem('left', 'yes')
  for (const [step, form] of Object.entries(answers)) {
    // The user's id ends the key, as in `draft:company_account_step3_data:` and then the id, so
    // the drafts belong to this user.
    localStorage.setItem(`draft:company_account_${step}_data:${uid}`, JSON.stringify(form))
  }
}

test('a company answers, signs and names its people; a reload and failed uploads cost nothing', async () => {
  const client = await app.client().signIn(friend)
  const fee = { coin: 'USDT', amount: 160, asset: 'USD,EUR', isCompany: 1 }
  // The fee is paid for USD and EUR. The page is then opened with GBP in its link, but the texts
  // and the application must keep to what was paid for.
  expect((await client.call('openApplicationCommission', fee)).code).toBe(200)
  const uid = app.sandbox.world.people.byEmail(friend.email)?.uid
  const page = await app.open({
    as: friend,
    at: '/pagesA/project/fiatDAW/companyAccountOpen?symbol=GBP',
    prepare: page => page.addInitScript(leaveAnswers, [uid, earlierAnswers] as const),
  })
  const applications: string[] = []
  page.on('request', request => {
    if (request.url().endsWith('/applyOpenApplicationCompany')) applications.push(request.postData() ?? '')
  })

  await fill(page, {
    'Company name, in English': 'Aurora Trading Ltd',
    'Legal structure': 'Limited liability company (LLC)',
    'Industry code (NAICS)': '523910',
    'Industry (NAICS description)': 'Miscellaneous Intermediation',
    'Main type of business': 'Investment & finance company',
    'What the company does, in English': 'Buys and sells shares',
  })
  await press(page, 'Next')
  await fill(page, {
    'Registration number (EIN or FEIN)': '12-3456789',
    'Tax number': '98-7654321',
    'Country of registration': 'Canada',
    'State or province of registration': 'Ontario',
  })
  // This reload falls in the middle of a step. Only the address is typed afterwards, so the name
  // and the province found in the sent application must come from the saved draft.
  await page.reload()
  await fill(page, {
    'Registered address, line 1': '1 King St',
    'Registered city': 'Toronto',
    'Registered post code': 'M5H 1A1',
  })
  await press(page, 'Next')
  await tap(page.getByText('Yes', { exact: true }))
  // From here three steps are passed with "Next" on the strength of the earlier drafts.
  await press(page, 'Next')
  await press(page, 'Next')
  await press(page, 'Next')
  await page.getByText('Company Account Docs+Aurora Trading Ltd+USD,EUR').waitFor()
  await press(page, 'I have sent them')
  await press(page, 'Sent')

  await tap(page.getByRole('checkbox'))
  await sign(page)
  await fill(page, { 'Printed name': 'Mara Lindt', 'Position in the company': 'Director' })
  await refuseUpload(page)
  // It arrives, but the answer doesn't.
  await client.steer('fault', { path: 'applyOpenApplicationCompany', answer: 'drop' })
  // The first round stops at the refused upload, before any application is sent. The second gets
  // through, and although its answer is dropped the app must go on to "Person 1".
  for (const outcome of ['The store is full', 'Person 1']) {
    await press(page, 'Submit the application')
    await page.getByText('Aurora Trading Ltd is applying for accounts in USD, EUR.').waitFor()
    await tapTwice(page.getByRole('dialog').getByRole('button', { name: 'Submit' }))
    await page.getByText(outcome).waitFor()
  }
  // Two rounds with two taps each may produce only one request.
  expect(applications).toHaveLength(1)
  expect(JSON.parse(applications[0]!)).toMatchObject({
    assetTypeId: 'USD,EUR',
    companyInfo: { companyName: 'Aurora Trading Ltd', registrationState: 'Ontario', actualBusinessCity: 'Toronto' },
  })

  expect(await page.getByLabel('First name, in English').inputValue(), 'nobody of another application').toBe('')
  // Passes the sandbox's real answer on without its number: JSON leaves out a field that is
  // undefined.
  await page.route('**/applicationStatus', async route => {
    const answer = (await (await route.fetch()).json()) as { result: object }
    await route.fulfill({ json: { ...answer, result: { ...answer.result, applicationId: undefined } } })
  })
  await page.reload()
  await page.getByText('Your application has no number yet').waitFor()
  // The route has to go before "Try again", or the page would be told once more that there is no
  // number.
  await page.unroute('**/applicationStatus')
  await press(page, 'Try again')
  await page.getByLabel('First name, in English').waitFor()
  await refuseUpload(page)
  // The first photo meets the refusal, and the second attempt shows that the same button still
  // works after it.
  await addPhoto(page)
  await page.getByText('The store is full').waitFor()
  await addPhoto(page)
  await page.getByAltText('Photo of the identity document').waitFor({ state: 'attached' })
  await page.getByLabel('Year').fill('1985')
  await page.getByLabel('Month').fill('3')
  await page.getByLabel('Day').fill('7')
  await fill(page, { Role: 'Controller', 'First name, in English': 'Mara', 'Last name, in English': 'Lindt' })
  // The photo, birth date, role and names aren't entered again after this, so submitting depends
  // on their having been kept.
  await page.reload()
  await fill(page, {
    'Status in the United States': 'Non-resident alien',
    Email: 'mara@aurora.example',
    'Country or region': 'Canada',
    'State or province': 'Ontario',
    'Street, in English': 'King St',
    'House number': '1',
    City: 'Toronto',
    'Post code': 'M5H 1A1',
    'Phone number': '4165550123',
    'Tax number': '123456789',
    'Share of the company, in percent': '100',
  })
  await client.steer('fault', { path: 'applyOpenApplicationPersonal', answer: 'drop' })
  await press(page, 'Submit')
  await page.getByRole('heading', { name: 'How did you hear about Zelvora?' }).waitFor()
  // The page got no answer to its last request, so the client asks for the status itself to see
  // that the person's details arrived.
  expect((await client.call<BankApplicationStatus>('applicationStatus')).result.status).toBe(1)
  // Nobody types all of it twice should the bank refuse; once it has opened the account, nothing is left on the phone.
  const left = () =>
    page.evaluate(() => JSON.stringify(Object.entries(localStorage).filter(([key]) => key.startsWith('draft:'))))
  expect(await left()).toContain('Aurora Trading Ltd')
  // The drafts stay after sending, but they must hold no file addresses.
  expect(await left()).not.toContain('/files/')
  await client.steer('bank-decision', { user: friend.email, passes: true })
  await page.goto(`${app.sandbox.url}/#/pagesA/project/fiatDAW/openAccountSuccess`)
  // The drafts are read once this text shows, as the page needs to learn of the decision before it
  // can remove them.
  await page.getByText('Your account is open').waitFor()
  expect(await left()).toBe('[]')
})
