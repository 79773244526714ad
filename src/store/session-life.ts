import { onExpiredLogin } from '@/api'
import { forgetCiphertext } from '@/api/encrypt'
import { emit } from '@/host/events'
import { createHook } from '@/host/hooks'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { useContract } from './contract'
import { useLimits } from './limits'
import { useNotice } from './notice'
import { useSession } from './session'
import { useStock } from './stock'

const lastUserKey = 'lastUid'

/** What belongs to the login and goes with it; half-filled applications stay for their owner. */
const sessionKeys = [
  'token',
  'uid',
  'ZELVO_USER_INFO',
  'user',
  'inviteCode',
  'forgetInfo',
  'banxaUrl',
  'pendingCustomTargetPrice',
  'QX_ADVANCE_AUTH_TARGET_PAGE',
  'QX_ADVANCE_AUTH_LEAVE',
  'QX_OPEN_BANK_ACCOUNT_DELAY',
  'QX_AddC2cPayType',
  'ZELVO_C2C_ContactInformation',
  'ZELVO_SWITCH_TABBAR_PENDING',
  'currencyExchangeJumpParams',
  'stockJumpParams',
  'bankJumpParams',
]

/** What belongs to the phone and not to a user. */
const phoneKeys = [
  '__language__',
  'ZELVO_LANG_SETTING',
  'ZELVO_THEME_SETTING',
  'ZELVO_VIBRATION_SETTING',
  'ZELVO_ASSETS_MASK',
  'ZELVO_CHANNEL_ID',
  'kline_period_value',
  'currentContract',
  'currentStock',
  'currentStockName',
  'currentStockMarket',
  'deviceToken',
  'deviceId',
  'faceIdBound',
  '__register__',
]
const phoneKeyPatterns = [/guide/i, /kline|chart/i, /market_?cache|ticker/i]

const belongsToPhone = (key: string) => phoneKeys.includes(key) || phoneKeyPatterns.some(pattern => pattern.test(key))

/** Called when a login ends or another begins, so that records in memory go too. */
export const sessionEnd = createHook()

/** What trading screens and notices showed of the user's. */
function forgetHoldings(): void {
  const contract = useContract()
  contract.changeUser_position({})
  contract.changeContractExperienceGoldReminder({})
  const stock = useStock()
  stock.SET_TOTAL_NUM(0)
  stock.SET_HOLD_NUM(0)
  stock.setStockLimits({ maxBuyUsdAmount: 0, maxSellUsdAmount: 0 })
  stock.changeStockorder({})
  stock.changeStockclosepositionfilled({})
  useNotice().setGlobalNoticePopup(false)
}

function forgetUser(): void {
  const session = useSession()
  sessionEnd.call()
  session.forgetFetchedUser()
  session.resetUserInfo()
  session.setAgentStatus({ isAgent: false, status: null })
  session.setC2CPayInfo({})
  session.changeMsgBoolean(false)
  useLimits().$reset()
  forgetHoldings()
  forgetCiphertext()
}

/** For signing out, closing the account and removing this phone from the signed-in ones. */
export function endSession(): void {
  storage.remove(...sessionKeys)
  forgetUser()
  useSession().changeIsLogin(false)
  emit('update_login_status', { isLogin: false })
}

export interface TokenPayload {
  uid?: string | number
  exp?: number
}

export function readToken(token: string): TokenPayload | undefined {
  try {
    const part = token.split('.')[1]?.replaceAll('-', '+').replaceAll('_', '/') ?? ''
    const bytes = Uint8Array.from(atob(part), character => character.codePointAt(0) ?? 0)
    const payload: unknown = JSON.parse(new TextDecoder().decode(bytes))
    return typeof payload === 'object' && payload !== null ? payload : undefined
  } catch {
    return undefined
  }
}

/** Every way of signing in ends here. Nothing of another user's stays on the phone. */
export function startSession(token: string): void {
  const uid = String(readToken(token)?.uid ?? '')
  if (uid !== storage.get(lastUserKey)) {
    storage.remove(...storage.keys().filter(key => !belongsToPhone(key)))
    storage.set(lastUserKey, uid)
  }
  forgetUser()
  storage.set('uid', uid)
  useSession().tokenStorage(token)
  useSession().changeIsLogin(true)
  emit('update_login_status', { isLogin: true })
}

/** Tells whether a login is stored that has not run out. */
export function checkLogin(): boolean {
  const payload = readToken(storage.get<string>('token') ?? '')
  if (!payload) return false
  if (payload.uid !== undefined) storage.set('uid', String(payload.uid))
  return payload.exp === undefined || Date.now() / 1000 <= payload.exp
}

const publicPages = [
  'pages/project/startup/index',
  'pages/project/index/index',
  'pages/project/market/index',
  'pagesA/project/trade/index',
  'pagesA/project/us/index',
  'pages/project/personal/index',
  'pages/project/login/login',
  'pages/project/login/register',
  'pagesA/partner/invite',
  'pagesA/partner/agent',
  'pagesA/partner/kol',
  'pagesA/activity/',
]

let askedAt = Number.NEGATIVE_INFINITY

/** An expired login opens the sign-in page, once for many answers that come together. */
function askToSignIn(): void {
  const path = pages.top()?.path
  if (path && publicPages.some(page => path.includes(page))) return
  if (Date.now() - askedAt < 3000) return
  askedAt = Date.now()
  if (storage.get('__register__') !== '__register__') pages.open('/pages/project/login/login')
  else if (pages.open('/pages/project/login/register')) storage.remove('__register__')
}

/** The same user can sign in again and go on, so everything but the login stays. */
export function followExpiredLogin(): void {
  onExpiredLogin(() => {
    storage.remove('token', 'ZELVO_USER_INFO')
    useSession().changeIsLogin(false)
    emit('update_login_status', { isLogin: false })
    askToSignIn()
  })
}
