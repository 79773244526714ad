import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { pages } from '@/host/pages'
import { rememberSentFile } from '@/host/sent-files'
import { storage } from '@/host/storage'
import { defineRoutes } from '@/router/router'
import { followExpiredLogin } from './expired-login'
import { usePricing } from './pricing'
import { useSession } from './session'
import { endSession, expireSession, startSession } from './session-life'

const tokenOf = (uid: string, mark = '') => `head.${btoa(JSON.stringify({ uid, exp: 4_000_000_000 }))}.${mark}`

const home = 'pages/project/index/index'
const login = 'pages/project/login/login'
const form = 'pagesA/project/assets/withdraw'

/** Requests wait here until the test answers them. */
let waiting: ((reply: Response) => void)[]
const settle = () => new Promise(resolve => setTimeout(resolve))
const answer = async (reply: Response) => {
  await settle()
  waiting.shift()?.(reply)
  await settle()
}

beforeEach(() => {
  setActivePinia(createPinia())
  waiting = []
  vi.stubGlobal('fetch', () => new Promise<Response>(resolve => waiting.push(resolve)))
  const page = async () => ({ default: {} })
  defineRoutes(
    [home, login, form].map(path => ({ path, component: page, ...(path === login && { name: 'login', title: '' }) })),
    home,
  )
  pages.relaunch(home)
  followExpiredLogin()
})
afterEach(() => vi.unstubAllGlobals())

const leftBehind = {
  inviteCode: 'ABC',
  'draft:application': { taxId: 'S1234567D' },
  company_account_data: { name: 'Lin & Co' },
  slippage_setting: 5,
  ZELVO_GUIDE_HOME: 1,
  currentContract: { symbol: 'ETH-USDT' },
}

test.each([
  ['a sign-out', () => endSession(), ['company_account_data', 'slippage_setting']],
  ['the closing of the account', () => endSession({ isAccountClosed: true }), []],
  [
    'the same user again',
    () => (endSession(), startSession(tokenOf('lin'))),
    ['company_account_data', 'slippage_setting'],
  ],
  ['another user', () => startSession(tokenOf('mia')), []],
])(
  'after %s the phone keeps what is its own, lesser drafts for their owner, and nobody’s tax number',
  (_, happen, personal) => {
    startSession(tokenOf('lin'))
    for (const [key, value] of Object.entries(leftBehind)) storage.set(key, value)
    happen()
    const left = Object.keys(leftBehind).filter(key => storage.get(key) !== undefined)
    expect(left).toEqual([...personal, 'ZELVO_GUIDE_HOME', 'currentContract'])
  },
)

const [passport, other] = ['https://platform.example/files/passport.png', 'https://example.com/help']
const halfFilled = { country: 'France', documentFrontUrl: passport, pages: [{ passport }, passport, other] }
test.each([
  ['after a sign-out stays without its photographs', () => endSession(), { country: 'France', pages: [{}, other] }],
  ['stays whole when the login runs out', () => expireSession(), halfFilled],
  ['is gone when somebody else signs in', () => (expireSession(), startSession(tokenOf('mia'))), undefined],
])('a half-filled application %s', (_, leave, left) => {
  startSession(tokenOf('lin'))
  rememberSentFile(passport)
  storage.set('realNameInfo', halfFilled)
  leave()
  expect(storage.get('realNameInfo')).toEqual(left)
  expect(JSON.stringify(localStorage).includes(passport)).toBe(left === halfFilled)
})

test('pages that were opened before the sign-in are gone, and back leads to the first page', () => {
  pages.open(form)
  pages.open(login)
  startSession(tokenOf('lin'))
  expect(pages.stack.map(page => page.path)).toEqual([login])
  pages.back()
  expect(pages.stack.map(page => page.path)).toEqual([home])
})

test('answers to the last login neither reach the present user nor end the login', async () => {
  startSession(tokenOf('lin'))
  const record = useSession().getUserInfo()
  const verification = useSession().getUserAuthInfo()
  void usePricing().savePricingCoin('HKD')
  await settle()
  endSession()
  startSession(tokenOf('mia'))
  await answer(Response.json({ code: 200, result: { uid: 'lin', email: 'lin@example.com' } }))
  await answer(new Response('', { status: 401 }))
  await answer(Response.json({ code: 200 }))
  expect([await record, await verification]).toEqual([{}, undefined])
  expect(useSession().userInfo).toEqual({ name: '' })
  expect(useSession().isLogin).toBe(true)
  expect(storage.get('token')).toBe(tokenOf('mia'))
})

test('an expired login asks to sign in once, shows nothing of its owner on the way back, and keeps his drafts', async () => {
  startSession(tokenOf('lin'))
  useSession().setUserInfo({ email: 'lin@example.com' })
  storage.set('draft:application', { taxId: 'S1234567D' })
  pages.open(home)
  pages.open(form)
  void useSession().getUserInfo()
  void useSession().getUserAuthInfo()
  await answer(new Response('', { status: 401 }))
  await answer(new Response('', { status: 401 }))
  expect(pages.stack.map(page => page.path)).toEqual([home, home, login])
  expect(useSession().isLogin).toBe(false)
  expect(useSession().userInfo).toEqual({ name: '' })
  expect(['token', 'uid', 'draft:application'].map(key => storage.get(key) !== undefined)).toEqual([false, true, true])
})

test('on a page for everybody an expired login only signs out', async () => {
  startSession(tokenOf('lin'))
  void useSession().getUserInfo()
  await answer(new Response('', { status: 401 }))
  expect(pages.stack).toHaveLength(1)
  expect(useSession().isLogin).toBe(false)
})

test('of two questions about the verification the later one counts, and an early answer is better than none', async () => {
  startSession(tokenOf('lin'))
  const session = useSession()
  const asks = [session.getUserAuthInfo(), session.getUserAuthInfo(), session.getUserAuthInfo()]
  const [first, second, third] = waiting.splice(0)
  second!(Response.json({ code: 200, result: { status: 'PASS' } }))
  await asks[1]
  expect([session.isAuthKnown, session.userAuthInfo.status]).toEqual([true, 'PASS'])
  first!(Response.json({ code: 200, result: { status: 'INIT' } }))
  third!(new Response('', { status: 500 }))
  await Promise.all(asks)
  expect(session.userAuthInfo.status).toBe('PASS')
})

test('what the platform leaves out of the user’s record isn’t set any more', async () => {
  startSession(tokenOf('lin'))
  const session = useSession()
  session.setUserInfo({ uid: 'lin', tradePassSet: true, ipInGeoBlockArea: true, limitContractLeverage: true })
  expect(session.serviceLimited).toBe(true)
  void session.getUserInfo()
  await answer(Response.json({ code: 200, result: { uid: 'lin', tradePassSet: true } }))
  expect([session.serviceLimited, session.userInfo.tradePassSet]).toEqual([false, true])
})

test('a user record asked for before a change doesn’t undo it', async () => {
  startSession(tokenOf('lin'))
  void useSession().getUserInfo()
  const saved = usePricing().savePricingCoin('USD')
  const asked = waiting.shift()!
  await answer(Response.json({ code: 200 }))
  await saved
  asked(Response.json({ code: 200, result: { coinLike: 'HKD' } }))
  await settle()
  expect(useSession().coinLike).toBe('USD')
})
