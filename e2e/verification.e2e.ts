/*
 * Takes two users of the sandbox through identity verification in a browser and checks what the
 * pages show at each stage. The tests share one app and reach their states by steering the
 * sandbox, moving its clock or holding back answers. The first carries the newcomer to a verified
 * name, so the second, which uses the same user, resets the sandbox before it begins. Several
 * checks concern answers that arrive late, and there the order of waiting, releasing and looking
 * decides whether the test proves anything.
 */
import type { Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { friend, newcomer, nextAnswer, settle, tap, useApp } from './harness.ts'

const app = useApp()

/**
 * Held in memory, so that the file chooser can be answered without a file on disk.
 */
const photograph = {
  name: 'passport.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
}

const press = (page: Page, name: string) => tap(page.getByRole('button', { name, exact: true }))
/**
 * A text may stand on the page more than once, and Playwright refuses to wait on a locator that
 * matches several elements, hence the first.
 */
const see = (page: Page, text: string) => page.getByText(text, { exact: true }).first().waitFor()

/**
 * Returns as soon as the preview is shown, which may be before the upload is answered. The first
 * test needs that early moment; addPhotograph waits on until the upload is reported.
 */
async function choosePhotograph(page: Page, of: string): Promise<void> {
  // The wait has to start before the press, or the event could pass unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await press(page, `Add a picture: ${of}`)
  await (await chooser).setFiles(photograph)
  await page.getByAltText(of).waitFor()
}

async function addPhotograph(page: Page, of: string): Promise<void> {
  await choosePhotograph(page, of)
  await see(page, 'Uploaded')
}

async function enterDate(page: Page, group: string, digits: string): Promise<void> {
  // Tapping the year is enough: the digits are typed in one go, and the fields have to hand the
  // focus on. '19900229' fills 1990, then 02, then 29.
  await tap(page.getByRole('group', { name: group }).getByLabel('Year'))
  await page.keyboard.type(digits)
}

/** Ends the check on the stand-in's page, which runs in a frame. */
async function endCheck(page: Page, outcome: string): Promise<void> {
  await tap(page.frameLocator('iframe').getByRole('button', { name: outcome, exact: true }))
}

test('from the country to the verified name', async () => {
  const page = await app.open({ as: newcomer, at: '/pagesA/project/user/realNameHigh' })
  await press(page, 'Start verification')
  await tap(page.getByLabel('Country/Region of residence'))
  await page.getByRole('searchbox').fill('fra')
  await tap(page.getByRole('radio', { name: 'France' }))
  await press(page, 'Continue')

  // Who leaves the page leaves the photograph too, and isn't told that it is there.
  let letGo = () => {}
  // The upload hangs on this promise until letGo is called.
  const left = new Promise<void>(resolve => (letGo = resolve))
  // Holds one upload; the later one for the same picture goes straight through.
  await page.route('**/uploadImage', async route => (await left, route.continue()), { times: 1 })
  const answer = nextAnswer(page, 'uploadImage')
  await choosePhotograph(page, 'Passport info page')
  await tap(page.getByRole('button', { name: 'Back' }).last())
  // The page has to be gone before the upload is released, or its answer would still reach the
  // page that asked.
  await page.getByText('Passport info page').waitFor({ state: 'detached' })
  letGo()
  await answer
  await settle(page)
  // count() looks once and doesn't wait, so the answer must have come and the page settled before
  // a zero means anything.
  expect(await page.getByText('Uploaded').count()).toBe(0)
  await press(page, 'Continue')

  await addPhotograph(page, 'Passport info page')
  await press(page, 'Continue')

  await page.getByLabel('First name').fill('Zoë')
  await page.getByLabel('Last name').fill("O'Brien")
  await page.getByLabel('Passport').fill('12 AB 34567')
  // 1990 is no leap year, so 29 February is refused; changing the day to 28 below makes the date
  // valid.
  await enterDate(page, 'Date of birth', '19900229')
  await enterDate(page, 'Document valid until', '20400131')
  await press(page, 'Submit')
  await see(page, "This day doesn't exist")
  await page.getByRole('group', { name: 'Date of birth' }).getByLabel('Day').fill('28')
  await press(page, 'Submit')

  await see(page, 'Basic verification in progress')
  // What was typed in must not stay behind in the browser once it is submitted.
  expect(await page.evaluate(() => localStorage.getItem('realNameInfo'))).toBeNull()
  // Ten seconds on the sandbox's clock finish the review, and the reload fetches the result.
  await app.client().steer('clock', { move: 10_000 })
  await page.reload()
  await see(page, "Zoë O'Brien")
  await see(page, 'Basic verified')
})

test('what was read from an earlier photograph doesn’t stand beside a later one', async () => {
  await app.client().steer('reset')
  const page = await app.open({
    as: newcomer,
    at: '/pagesA/project/user/realName',
    // The page's clock has to be replaced before the page opens, so that its timers can be moved
    // on by hand later.
    prepare: page => page.clock.install(),
  })
  await tap(page.getByLabel('Country/Region of residence'))
  await page.getByRole('searchbox').fill('china')
  await tap(page.getByRole('radio', { name: 'China', exact: true }))
  await press(page, 'Continue')
  await addPhotograph(page, 'ID card front')
  await addPhotograph(page, 'ID card back')
  const asked: Route[] = []
  // Requests are collected and left unanswered, so that the test chooses when each one gets its
  // answer.
  await page.route('**/infoReback', route => void asked.push(route))
  await press(page, 'Continue')
  // The first request is still open when ten seconds pass for the page; the next press has to send
  // a second one beside it.
  await page.clock.fastForward(10_000)
  await press(page, 'Continue')
  await expect.poll(() => asked.length).toBe(2)
  const earlier = { name: '李四', idNumber: '11010519491231002X' }
  // The earlier request succeeds late and the later one is refused, so the field must stay empty:
  // the number belongs to the earlier request.
  await asked[0]?.fulfill({ json: { code: 200, msg: '', result: earlier } })
  await settle(page)
  await asked[1]?.fulfill({ json: { code: 400, msg: 'This card can’t be read' } })
  expect(await page.getByLabel('ID number').inputValue()).toBe('')
})

test('the check at the provider ends in a final no, and in a pass after another try', async () => {
  // Sets the stage directly, so that the test starts at the advanced check without going through
  // the basic one.
  await app.client().steer('verification', { user: friend.email, status: 'PASS', applyForCf: 1, kyc: 0 })
  const page = await app.open({ as: friend, at: '/pagesA/project/user/realNameHigh' })
  await press(page, 'Advanced verification')
  await endCheck(page, 'Reject for good')
  await page.frameLocator('iframe').getByText('refused for good').waitFor()
  await press(page, 'Back')

  await press(page, 'Retry authentication')
  await endCheck(page, 'Pass')
  await page.waitForFunction(() => document.title.startsWith('Home'))
  // A pass leads to the home page by itself, so the test has to go back to see the new state.
  await page.goto(`${app.sandbox.url}/#/pagesA/project/user/realNameHigh`)
  await see(page, 'Fully verified')
})
