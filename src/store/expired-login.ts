import { onExpiredLogin } from '@/api'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { router } from '@/router/router'
import { useSession } from './session'
import { expireSession } from './session-life'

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
  // Whoever was asked for money, or buys a card, needs no login.
  'pagesA/project/fiatDAW/receivePay',
  'pagesA/project/zelvocard/',
]

const isPublic = ({ path }: { path: string }) => publicPages.some(page => path.includes(page))

let askedAt = Number.NEGATIVE_INFINITY

/** An expired login opens the sign-in page, once for many answers that come together. */
function askToSignIn(): void {
  const top = pages.top()
  if (top && isPublic(top)) return
  if (Date.now() - askedAt < 3000) return
  askedAt = Date.now()
  if (storage.get('__register__') !== '__register__') router.push({ name: 'login' })
  else if (router.push({ name: 'register' })) storage.remove('__register__')
}

/** Whoever holds a phone that was signed out from elsewhere finds no page of its owner on the way back either. */
export function followExpiredLogin(): void {
  onExpiredLogin(() => {
    const { isLogin } = useSession()
    expireSession()
    askToSignIn()
    // A visitor's pages hold nobody's records, but perhaps what the visitor has written.
    if (isLogin) pages.closeBeneath(page => !isPublic(page))
  })
}
