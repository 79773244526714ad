import { onExpiredLogin } from '@/api'
import { emit } from '@/host/events'
import { pages } from '@/host/pages'
import { storage } from '@/host/storage'
import { useSession } from './session'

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
