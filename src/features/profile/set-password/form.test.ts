/*
 * Tests the form that sets a login password or payment PIN, with the requests, the router and the
 * page's place on the stack replaced. Much of it deals with a lost answer, after which the new
 * secret may or may not count. Timers are fake, so the pause after a success passes at once when a
 * test advances the clock.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { $api } from '@/api'
import { currentToast } from '@/host/toast'
import { router } from '@/router/router'
import { useSession } from '@/store/session'
import { useSetPasswordForm } from './form'

/**
 * Both mocks read this when they are called, not when they are created, so a test can let the user
 * leave while a request is under way.
 */
let isOnTop = true
vi.mock('@/kit/place', () => ({ usePlace: () => ({ isOnTop: () => isOnTop }), useReturn: () => async () => isOnTop }))

const reply = (result: object = {}) => ({ code: 200, msg: 'Done', result: result as never })
/**
 * By default the change succeeds and navigation does nothing but get recorded. Tests override
 * single answers with `mockResolvedValueOnce`.
 */
const spies = () => ({
  send: vi.spyOn($api, 'changePasswordByEmail').mockResolvedValue(reply()),
  push: vi.spyOn(router, 'push').mockReturnValue(true),
  back: vi.spyOn(router, 'back').mockReturnValue(),
})
let seen: ReturnType<typeof spies>

beforeEach(() => {
  vi.useFakeTimers()
  setActivePinia(createPinia())
  useSession().forgetFetchedUser()
  isOnTop = true
  seen = spies()
  vi.spyOn($api, 'getUserInfo').mockResolvedValue(reply({ email: 'lin@example.com' }))
})

/**
 * The order matters: the form looks at `isLogin` while it is set up, so signing in comes first.
 * The zero advance lets the user record arrive and fill in the address before the rest is typed.
 */
async function submit(type: string | undefined, password: string, { signedIn = true, leaves = false } = {}) {
  useSession().changeIsLogin(signedIn)
  const { form, submit } = effectScope().run(() => useSetPasswordForm(type, 'other@example.com'))!
  await vi.advanceTimersByTimeAsync(0)
  Object.assign(form, { captcha: '123456', password })
  void submit.run()
  // Changed after the run has started, as if the user left during the request.
  isOnTop = !leaves
  // Matches the 1500 ms that the form waits between its success message and leaving the page.
  await vi.advanceTimersByTimeAsync(1500)
}

// One is too short and one contains a letter. The third has six digits and is refused all the
// same, so length and digits alone aren't enough.
test.each(['12345', '123a56', '111256'])('%s is no payment PIN', async pin => {
  await submit('Pay', pin)
  expect(seen.send).not.toHaveBeenCalled()
})

test('whoever needs a PIN sets it for the own account and comes back', async () => {
  await submit(undefined, '246810')
  // The form was opened with another address and no type: the address of the record replaces the
  // first, and the missing type counts as 'pay'.
  const own = { email: 'lin@example.com', passwordType: 'pay', password: '246810', captcha: '123456' }
  expect(seen.send).toHaveBeenCalledExactlyOnceWith(own)
  expect(seen.back).toHaveBeenCalledOnce()
  expect(seen.push).not.toHaveBeenCalled()
})

test('when no answer came, a refusal of the same code doesn’t read as if the old PIN still counted', async () => {
  // Built before signing in, so setup requests no record. `isChange` is computed when first read,
  // by which time the user is signed in; read earlier, it would be true and stay so.
  const { form, submit, isChange } = effectScope().run(() => useSetPasswordForm('pay', 'lin@example.com'))!
  useSession().changeIsLogin(true)
  const wrongCode = { ...reply(), code: 13000, msg: 'The code is wrong' }
  const readAfter = async (answer: typeof wrongCode | undefined, captcha: string) => {
    seen.send.mockResolvedValueOnce(answer)
    Object.assign(form, { captcha, password: '246810' })
    await submit.run()
    return currentToast.value?.text
  }
  vi.mocked($api.getUserInfo).mockResolvedValue(reply({ uid: '7', tradePassSet: true }))
  expect(isChange.value).toBeFalsy()
  expect(await readAfter(undefined, '123456')).toBe('setPwd.unknown')
  await vi.advanceTimersByTimeAsync(0)
  expect(isChange.value, 'sent again, a first PIN pauses payments').toBe(true)
  // The code equals the one whose answer was lost, so its refusal may just mean that it was used
  // up by a change that worked.
  expect(await readAfter(wrongCode, '123456')).toBe('setPwd.unknown')
  expect(await readAfter(wrongCode, '654321')).toBe('The code is wrong')
})

test('after a lost answer a first PIN that counts already isn’t changed before its owner reads that this pauses payments', async () => {
  vi.mocked($api.getUserInfo).mockResolvedValue(reply({ uid: '7' }))
  useSession().changeIsLogin(true)
  const { form, submit } = effectScope().run(() => useSetPasswordForm('Pay', 'lin@example.com'))!
  await vi.advanceTimersByTimeAsync(0)
  // Returns how many change requests have gone out so far and the message on screen, so each step
  // shows whether a tap sent anything.
  const send = async (captcha: string) => {
    Object.assign(form, { captcha, password: '246810' })
    void submit.run()
    await vi.advanceTimersByTimeAsync(1500)
    return [seen.send.mock.calls.length, currentToast.value?.text]
  }
  vi.mocked($api.getUserInfo).mockResolvedValue(undefined)
  seen.send.mockResolvedValueOnce(undefined)
  expect(await send('123456')).toEqual([1, 'setPwd.unknown'])
  // Without a user record the form can't tell a first PIN from a change, so the count stays at 1.
  expect(await send('654321'), 'while nobody knows').toEqual([1, 'setPwd.unknown'])
  vi.mocked($api.getUserInfo).mockResolvedValue(reply({ uid: '7', tradePassSet: true }))
  // The record now shows a PIN. This tap only brings the warning, and the next one, with the same
  // code, is sent.
  expect(await send('654321')).toEqual([1, 'pin.changePauses'])
  expect(await send('654321')).toEqual([2, 'setPwd.paymentPinSet'])
})

test('on a lost line nothing takes the place of the notice that the new PIN may count', async () => {
  // The real calls are put back so that both meet the failing `fetch`, and a message from either
  // could cover the notice.
  vi.mocked($api.getUserInfo).mockRestore()
  seen.send.mockRestore()
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('Failed to fetch')))
  await submit('Pay', '246810')
  expect(currentToast.value?.text).toBe('setPwd.unknown')
  vi.unstubAllGlobals()
})

test('an address that was typed stays when a record without one arrives', async () => {
  vi.mocked($api.getUserInfo).mockResolvedValue(reply({ uid: '7' }))
  useSession().changeIsLogin(true)
  const { form, isOwnEmail } = effectScope().run(() => useSetPasswordForm('Pay'))!
  form.email = 'lin@example.com'
  await vi.advanceTimersByTimeAsync(0)
  // The record is known but holds no address, so the typed one isn't treated as the account's own.
  expect([form.email, isOwnEmail.value]).toEqual(['lin@example.com', false])
})

test('a new login password leads to the sign-in page, unless the user has left', async () => {
  await submit('login', 'New-password-1', { signedIn: false })
  expect(seen.push).toHaveBeenCalledWith({ name: 'login', params: { email: 'other@example.com' } })
  // Clears the call from the first half, which would otherwise count against the second.
  seen.push.mockClear()
  await submit('login', 'New-password-1', { leaves: true })
  expect(seen.push).not.toHaveBeenCalled()
})
