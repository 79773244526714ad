// @vitest-environment node
import { afterEach, beforeEach, expect, it } from 'vitest'
import { Client } from '../client.ts'
import { demo, newcomer } from '../demo.ts'
import { type Sandbox, startSandbox } from '../frame/server.ts'

let sandbox: Sandbox
let client: Client
// Each test gets its own sandbox, since the tests move the clock, steer reviews and leave
// submissions behind.
beforeEach(async () => {
  sandbox = await startSandbox()
  client = await new Client(sandbox.url).signIn(newcomer)
})
afterEach(() => sandbox.stop())

/**
 * The name, the number and the front picture are the fields kycAdd insists on.
 */
const submission = {
  name: 'Noor',
  idNumber: 'P7654321',
  documentFrontUrl: 'https://example.com/front.png',
  documentType: 1,
}
const state = async () => (await client.call('authInfo')).result

it('reviews a submission, keeps what was sent and takes no second one', async () => {
  expect((await client.call('kycAdd', submission)).code).toBe(200)
  expect(await state()).toMatchObject({ status: 'INIT', idNumber: 'P7654321' })
  // The clock hasn't been moved yet, so the first submission is still INIT and blocks this one.
  const again = await client.call('kycAdd', submission)
  expect(again.code).not.toBe(200)
  // This goes past the default review delay of 3000, so the outcome is in place; kyc stays false
  // because kycAdd grants only the basic level.
  await client.steer('clock', { move: 10_000 })
  expect(await state()).toMatchObject({ status: 'PASS', applyForCf: true, kyc: false })
})

it('lets a rejected user try again', async () => {
  await client.steer('verification', { user: newcomer.email, passes: false, message: 'The photo is blurred', after: 0 })
  await client.call('kycAdd', submission)
  // Even with a delay of 0 the outcome is left to a clock callback, hence the small step forward.
  await client.steer('clock', { move: 1 })
  expect(await state()).toMatchObject({ status: 'NO_PASS', failMessage: 'The photo is blurred' })
  expect((await client.call('kycAdd', submission)).code).toBe(200)
})

it("takes the provider's outcome for the owner of the token alone", async () => {
  const { result } = await client.call<string>('getAccToken', {
    levelName: 'id-and-liveness',
    isReset: 0,
    uid: '10086001',
  })
  const { token } = JSON.parse(result) as { token: string }
  // Anything but 'pass' is answered RED, and 'final' also adds the reject type expected below.
  await client.steer('identity-review', { token, outcome: 'final' })
  const application = (await client.call<string>('getWebHookResult', { level: 'kyc' })).result
  const info = await client.call<string>('getApplicantInfo', { applicationId: application, level: 'kyc' })
  const reviewResult = { reviewAnswer: 'RED', reviewRejectType: 'FINAL' }
  expect(JSON.parse(info.result)).toMatchObject({ review: { reviewResult } })

  // Applications are looked up among the caller's own, so the same id gives another user a 404.
  const other = await new Client(sandbox.url).signIn(demo)
  expect((await other.call('getApplicantInfo', { applicationId: application, level: 'kyc' })).code).toBe(404)
  expect((await other.call('getWebHookResult', { level: 'kyc' })).result).not.toBe(application)
})

// Options are numbered on through the questionnaire, so 5 is the first option of the second
// question. The first row scores 12; the second fails on 21, a wrong yes-or-no answer; the third
// scores 0; the fourth gives 5 to a question whose options end at 4.
it.each([
  ['sound answers', [3, 7, 11, 14, 17, 18, 20, 24], true],
  ['no idea of the risk', [4, 8, 11, 14, 17, 18, 21, 24], false],
  ['no experience at all', [1, 5, 9, 12, 15, 18, 20, 22], false],
  ['answers of other questions', [5, 5, 9, 12, 15, 18, 20, 22], false],
])('judges the questionnaire: %s', async (_, answers, go) => {
  expect((await client.call('submitUserAnswers', { answers })).result).toEqual({ go })
})
